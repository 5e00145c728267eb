import { Text } from 'react-native'
import { act, openRoute, renderScreen, screen } from '@/testing'
import { type AppNavigation, rootNavigationRef, SCREENS, useAppNavigation } from '.'

let own: AppNavigation
function PlaceOrder() {
  own = useAppNavigation()
  return <Text>order</Text>
}
const order = { symbol: 'EURUSD', orderType: 'market' }
const show = () => renderScreen('PLACE_ORDER', PlaceOrder, order, ['CONTACT_US'])
const routes = () => rootNavigationRef.getRootState()?.routes.map(({ name }) => name)

test('a screen moves while it is in front, several times at one press', () => {
  show()
  act(() => {
    own.goBack()
    own.navigate(SCREENS.CONTACT_US)
  })
  expect(routes()).toEqual(['MAIN', 'CONTACT_US'])
})

test.each<[string, () => void]>([
  ['closed', () => rootNavigationRef.goBack()],
  ['covered', () => rootNavigationRef.navigate('CONTACT_US')],
])('a late answer of a %s screen opens, replaces and closes nothing', async (_, leave) => {
  show()
  act(leave)
  const before = routes()
  await act(async () => {
    await new Promise(done => setTimeout(done, 5))
    own.goBack()
    own.replace(SCREENS.AUTH)
    own.navigate(SCREENS.AUTH)
    own.popTo(SCREENS.MAIN)
  })
  expect(routes()).toEqual(before)
})

test('opening the tabs goes back to them', () => {
  show()
  act(() => own.navigate(SCREENS.MAIN))
  expect(routes()).toEqual(['MAIN'])
  expect(openRoute()?.name).toBe('MAIN')
  expect(screen.queryByText('order')).toBeNull()
})
