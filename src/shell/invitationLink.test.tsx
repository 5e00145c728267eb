/*
 * Checks where an invitation link leads, by sending links to the listener hook inside a small
 * navigator with empty screens. Linking is replaced by a set of handlers, so send reaches the hook
 * as the system would. The tests then look at three outcomes: the open routes, the stored token
 * and the toast. Login, accounts and the version check's answer are set beforehand or held back,
 * to show what a link waits for.
 */
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { render } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { Linking } from 'react-native'
import { LiveAcRegStatus } from '@/core/constants'
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, authStore, emptyAccountStage } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData } from '@/core/storage'
import { toastStore } from '@/core/toast'
import { ManualVerify } from '@/onboarding/manualVerify/ManualVerify'
import { act, backEnd, press, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { AlertPopUp, CustomToast } from '@/ui'
import { useAssociateLinkListener } from './invitationLink'

const Stack = createNativeStackNavigator()
const Nothing = () => null
/**
 * A hook needs a component to run in; this one draws nothing and sits inside the navigation
 * container.
 */
function Links({ isOpen }: { isOpen: boolean }) {
  useAssociateLinkListener(isOpen)
  return null
}
/**
 * Builds the tree anew for render and rerender alike, so that a test can turn isOpen on later. The
 * wizard is empty unless a test needs the real one.
 */
const app = (isOpen: boolean, Wizard: ComponentType = Nothing) => (
  <CustomToast>
    <NavigationContainer ref={rootNavigationRef}>
      <Links isOpen={isOpen} />
      <Stack.Navigator>
        {['MAIN', 'CONTACT_US', 'AUTH'].map(name => (
          <Stack.Screen key={name} name={name} component={Nothing} />
        ))}
        <Stack.Screen name="REGISTER_MANUAL_VERIFY" component={Wizard} />
      </Stack.Navigator>
      <AlertPopUp />
    </NavigationContainer>
  </CustomToast>
)

const listeners = new Set<(event: { url: string }) => void>()
const send = (url: string) => act(() => listeners.forEach(handle => void handle({ url })))
beforeEach(() => {
  // The app wasn't opened by a link, so the hook hears of those that a test sends and no others.
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(null)
  // Removing takes the handler out of the set, so a hook that has unsubscribed gets no more links.
  jest.spyOn(Linking, 'addEventListener').mockImplementation((_, handle) => {
    listeners.add(handle)
    return { remove: () => listeners.delete(handle) } as never
  })
  // By default no update stands in the way; a test that needs another answer sets it again.
  backEnd.on('GET /app/app-api/app/vr', backEnd.data({ force: false, recommend: false }))
})
/**
 * Without links it just lets pending work finish. It settles twice, as what the first round
 * completes may start more work.
 */
const arrive = async (...links: string[]) => {
  for (const link of links) send(link)
  await settle()
  await settle()
}
const invitation = 'https://korvel.test/join?token=IB77'
const storedToken = () => getData(ASYNC_STORAGE_KEY.IB_REGISTER_TOKEN)
const openNames = () => rootNavigationRef.getRootState()?.routes.map(({ name }) => name)

const { PENDING, SUBMITTED, APPROVED, REJECTED } = LiveAcRegStatus
const live = { liveAccounts: [{ accountCode: '210001' }] } as never
const demoOnly = { liveAccounts: [] } as never
// What a row leaves out is expected not to happen: without opens the app is back at MAIN, without
// token nothing is stored, and without told the toast is empty.
test.each([
  { who: 'a guest', opens: 'AUTH', token: 'IB77' },
  { who: 'a client without a live account', isUser: true, opens: 'REGISTER_MANUAL_VERIFY', token: 'IB77' },
  { who: 'a refused applicant', isUser: true, statusId: REJECTED, opens: 'REGISTER_MANUAL_VERIFY', token: 'IB77' },
  { who: 'an approved applicant', isUser: true, statusId: APPROVED, opens: 'CONTACT_US' },
  { who: 'an applicant under review', isUser: true, statusId: SUBMITTED, told: /under review/ },
  { who: 'a live client', isUser: true, overview: live, told: /^Live account already login/ },
])('an invitation leads $who on', async ({ isUser, statusId = PENDING, overview, opens, token, told }) => {
  if (isUser) authStore.setState({ accessToken: 'a' })
  // A guest has no overview at all, while a client has one that lists no live account unless the
  // row says otherwise.
  accountStageStore.setState({
    accountStage: { ...emptyAccountStage, statusId },
    accountOverview: isUser ? (overview ?? demoOnly) : undefined,
  })
  render(app(true))
  // Starts away from MAIN, so that a row that expects MAIN proves the way back and not just that
  // nothing moved.
  act(() => rootNavigationRef.navigate('CONTACT_US'))
  await arrive(invitation)
  expect(openNames()?.at(-1)).toBe(opens ?? 'MAIN')
  expect(await storedToken()).toEqual(token)
  expect(toastStore.getState().text).toMatch(told ?? /^$/)
})

test('a code that comes while the app asks for one is in the field, and a newer one takes its place', async () => {
  authStore.setState({ accessToken: 'a' })
  accountStageStore.setState({ accountOverview: demoOnly })
  backEnd.on('GET /api/as/app/client', backEnd.data([{ id: 3, appType: 'basic-acc-open' }]))
  render(app(true, ManualVerify))
  act(() => rootNavigationRef.navigate('REGISTER_MANUAL_VERIFY'))
  await settle()
  const field = screen.getByPlaceholderText('Please enter invite code')
  expect(field).toHaveDisplayValue('')
  // Holds back the answer to the version check until release is called, so both links below arrive
  // while it is still open.
  const check = held(backEnd.data({}))
  backEnd.on('GET /app/app-api/app/vr', check.answer)
  await arrive(invitation)
  expect(field).toHaveDisplayValue('IB77')
  // Covers the wizard with another screen, so the second link has to come back to it.
  act(() => rootNavigationRef.navigate('CONTACT_US'))
  await arrive('https://korvel.test/join?token=IB78')
  expect(field).toHaveDisplayValue('IB78')
  // The answer comes late, when IB78 is already in the field, and must not bring back IB77.
  await act(async () => check.release())
  await settle()
  expect(field).toHaveDisplayValue('IB78')
  // One wizard and no CONTACT_US: the link returned to the open screen instead of putting a second
  // one on top.
  expect(openNames()).toEqual(['MAIN', 'REGISTER_MANUAL_VERIFY'])
})

// A link with no token, one with an empty token and a text that is no URL must all leave the
// routes and the storage as they were.
test.each(['https://korvel.test/join', 'https://korvel.test/join?token=', 'no address'])(
  '%s changes nothing',
  async link => {
    render(app(true))
    await arrive(link)
    expect(openNames()).toEqual(['MAIN'])
    expect(await storedToken()).toBeUndefined()
  },
)

test('before the version check has answered a link waits, and the newest counts', async () => {
  const { rerender } = render(app(false))
  // Both links come while isOpen is false. Once it is true, IB77 must be the one stored, and OLD
  // is dropped.
  await arrive('https://korvel.test/join?token=OLD', invitation)
  expect(openNames()).toEqual(['MAIN'])
  rerender(app(true))
  await arrive()
  expect(await storedToken()).toBe('IB77')
})

test("an invitation waits for the client's accounts, which may come late", async () => {
  authStore.setState({ accessToken: 'a' })
  render(app(true))
  await arrive(invitation)
  // Logged in but without an overview, the app can't tell yet whether there is a live account, so
  // it neither moves nor stores the token.
  expect([openNames(), await storedToken()]).toEqual([['MAIN'], undefined])
  act(() => accountStageStore.setState({ accountOverview: live }))
  await arrive()
  expect(toastStore.getState().text).toMatch(/^Live account already login/)
})

test('a recommended update comes first: cancelling it goes on with the link', async () => {
  backEnd.on('GET /app/app-api/app/vr', backEnd.data({ force: false, recommend: true }))
  render(app(true))
  await arrive(invitation)
  expect(openNames()).toEqual(['MAIN'])
  screen.getByText('New version discovered')
  await press('Cancel')
  // The link is kept while the alert is up; after Cancel it leads on as it would for any guest.
  expect(openNames()?.at(-1)).toBe('AUTH')
})
