/*
 * Opens an order form on a real stack and calls its two handles from outside, as a late answer
 * would. `own` drops what is asked while the form isn't in front, `flow` keeps it until the form
 * has the focus again. The names of the root routes show what came of it.
 */
import { Text } from 'react-native'
import { endLogin } from '@/core/state/login'
import { act, openRoute, renderScreen, screen } from '@/testing'
import { type AppNavigation, rootNavigationRef, SCREENS, useAppNavigation, useFlowNavigation } from '.'

/**
 * Set at each render of the form, and still callable after it has closed.
 */
let own: AppNavigation
let flow: AppNavigation
function PlaceOrder() {
  own = useAppNavigation()
  flow = useFlowNavigation()
  return <Text>order</Text>
}
const order = { symbol: 'EURUSD', orderType: 'market' }
const show = () => renderScreen('PLACE_ORDER', PlaceOrder, order, ['CONTACT_US'])
const routes = () => rootNavigationRef.getRootState()?.routes.map(({ name }) => name)

test('a screen moves while it is in front, several times at one press', () => {
  show()
  act(() => {
    own.goBack()
    // The form has already lost the front here. The move passes because the first one keeps the
    // handle open until a timer of 0 ms runs.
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

// In each row the form asks for AUTH while CONTACT_US covers it. Only a form that gets the focus
// back under the same login makes the move.
test.each<[string, () => void, string[]]>([
  ['is made when the form is in front again', () => rootNavigationRef.goBack(), ['MAIN', 'AUTH']],
  ['is dropped when the form is left', () => rootNavigationRef.navigate('MAIN', undefined, { pop: true }), ['MAIN']],
  ['is dropped after a log-out', () => [endLogin(), rootNavigationRef.goBack()], ['MAIN', 'PLACE_ORDER']],
])('the move of a covered form %s', (_, next, expected) => {
  show()
  act(() => rootNavigationRef.navigate('CONTACT_US'))
  act(() => flow.replace(SCREENS.AUTH))
  expect(routes()).toEqual(['MAIN', 'PLACE_ORDER', 'CONTACT_US'])
  act(() => void next())
  expect(routes()).toEqual(expected)
})

test('opening the tabs goes back to them', () => {
  show()
  // MAIN is already at the bottom, so the form above it closes and no second MAIN is added.
  act(() => own.navigate(SCREENS.MAIN))
  expect(routes()).toEqual(['MAIN'])
  expect(openRoute()?.name).toBe('MAIN')
  expect(screen.queryByText('order')).toBeNull()
})
