/*
 * Renders the notice hook in a bare component against a scripted back end and checks both the text
 * it yields and what its background reads leave in the stores. The answers are registered before
 * `open`, which fills the stores and then mounts the screen, because the first focus already sends
 * requests. The later tests go on from there with a new focus, a log-out or advanced timers, and
 * settle again before they look.
 */
import { Text } from 'react-native'
import { LiveAcRegStatus } from '@/core/constants'
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, authStore, clearAccountStage, emptyAccountStage, tradeRelatedStore } from '@/core/state'
import { act, backEnd, renderScreen, screen, settle } from '@/testing'
import { useApplicationNotice } from './review'

const { PENDING, SUBMITTED, APPROVED, REJECTED } = LiveAcRegStatus
const SUB_ACCOUNT = 'GET /api/as/sub-acc-open/stage'
const demo = { accountCode: '910001', platformTypeCode: 'MT4' }
const live = { accountCode: '210001', platformTypeCode: 'MT4' }
/**
 * The name isn't in what `open` stores, so finding it proves that the client's record was read
 * anew. The selected account is still the demo one, although a live one has arrived.
 */
const approved = {
  selectedAccountCode: demo.accountCode,
  accountOverview: { liveAccounts: [live] },
  clientInfo: { nameEng: 'Ann' },
}
const Notice = () => <Text>{useApplicationNotice() ?? 'nothing'}</Text>

/**
 * Only the demo account is in the overview unless `liveAccounts` is given, so the notice isn't
 * held back by a live account. The ids 7 and 5 return in the paths of the client and registration
 * requests. `stage` is spread last, so that a case can override the empty stage.
 */
async function open(stage: object, liveAccounts: object[] = [], isStageKnown = true) {
  authStore.getState().setAccessToken('token')
  accountStageStore.setState({
    clientInfo: { id: 7 },
    selectedAccountCode: demo.accountCode,
    accountOverview: { liveAccounts, ibAccounts: [], demoAccounts: [demo] } as never,
    accountStage: { ...emptyAccountStage, accountOpeningApplicationId: 5, ...stage },
    isStageKnown,
  })
  renderScreen('ASSET_DETAILS', Notice)
  await settle()
}

// A review is checked before an expired invitation, hence `reviewing` for the submitted case with
// both. In the cases with a live account the sub-account alone decides: status 2 counts as closed,
// as a number or as text, and 3 as open.
test.each([
  { stage: { statusId: PENDING }, shows: 'incomplete' },
  { stage: {}, isStageKnown: false, shows: 'nothing' },
  { stage: { statusId: REJECTED, ibCodeExpired: true }, shows: 'inviteExpired' },
  { stage: { statusId: SUBMITTED, ibCodeExpired: true }, shows: 'reviewing' },
  { stage: { statusId: APPROVED }, shows: 'nothing' },
  { stage: {}, accounts: [live], sub: { applicationId: 3, statusId: 2 }, shows: 'nothing' },
  { stage: {}, accounts: [live], sub: { applicationId: '3', statusId: '2' }, shows: 'nothing' },
  { stage: {}, accounts: [live], sub: { applicationId: 3, statusId: 3 }, shows: 'reviewing' },
])('$stage with the sub-account $sub shows $shows', async ({ stage, accounts, isStageKnown, sub, shows }) => {
  backEnd.on(SUB_ACCOUNT, backEnd.data(sub))
  await open(stage, accounts, isStageKnown)
  expect(screen.getByText(shows)).toBeTruthy()
})

test('an approval shows at the next focus: the new account is there, the selected one stays, the client is read once', async () => {
  backEnd.on('GET /api/as/acc-reg/5', ...['SUBMITTED', 'APPROVED'].map(statusStr => backEnd.data({ id: 5, statusStr })))
  const overviews = [[], [live]].map(liveAccounts => backEnd.data({ liveAccounts, demoAccounts: [demo] }))
  backEnd.on('GET /api/cs/client/overview', ...overviews)
  backEnd.on('GET /api/cs/client/7', backEnd.data({ id: 7, nameEng: 'Ann' }))
  await open({ statusId: SUBMITTED })
  expect(tradeRelatedStore.getState().shouldReconnectSocket).toBe(false)
  // Leaving for another screen and coming back gives the tab a second focus while its status is
  // still SUBMITTED. That focus reads the second registration, the approved one.
  act(() => rootNavigationRef.navigate('AUTH', undefined))
  act(() => rootNavigationRef.goBack())
  await settle()
  await settle()
  expect(screen.getByText('nothing')).toBeTruthy()
  expect(accountStageStore.getState()).toMatchObject(approved)
  // The demo code is still in the new overview, so `chooseAccount` returns the code already
  // selected and `selectAccount` isn't called, which would set this flag.
  expect(tradeRelatedStore.getState().shouldReconnectSocket).toBe(false)
  expect(backEnd.calls('GET /api/cs/client/7')).toHaveLength(1)
})

test('a log-out during the review asks for no client, and the next user inherits no sub-account', async () => {
  backEnd.on(SUB_ACCOUNT, backEnd.data({ applicationId: 3, statusId: 1 }), backEnd.refusal('AS-001'))
  await open({ statusId: SUBMITTED })
  act(() => {
    authStore.getState().setAccessToken('')
    clearAccountStage()
  })
  await settle()
  // Clearing the stage ends the review just as an approval does, which triggers
  // `refreshOwnClient`; it must stop for want of a user. The pattern also catches a path with an
  // empty id, but not the overview.
  expect(backEnd.calls().filter(({ path }) => /client\/\d*$/.test(path))).toEqual([])
  // The refusal brings no stage for this user. A sub-account flag left over from the first one
  // would therefore still show `reviewing`.
  act(() => authStore.getState().setAccessToken('other'))
  await settle()
  expect(screen.getByText('nothing')).toBeTruthy()
})

test('what the tab needs for an approval is asked for until it is there, without another visit', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] })
  const [none, account] = [[], [live]].map(liveAccounts => backEnd.data({ liveAccounts, demoAccounts: [demo] }))
  backEnd.on('GET /api/as/acc-reg/5', 'no answer', backEnd.data({ id: 5, statusStr: 'APPROVED' }))
  backEnd.on('GET /api/cs/client/overview', none as never, 'no answer', account as never)
  backEnd.on('GET /api/cs/client/7', 'no answer', backEnd.data({ id: 7, nameEng: 'Ann' }))
  backEnd.on(SUB_ACCOUNT, 'no answer', 'no answer', backEnd.data({ applicationId: 3, statusId: 1 }))
  await open({ statusId: SUBMITTED })
  // The waits add up: the registration is answered at the second try, and only its approval starts
  // the client's read, which itself fails once. The sub-account needs a third try.
  for (let i = 0; i < 4; i++) {
    await act(async () => jest.advanceTimersByTime(10_000))
    await settle()
  }
  jest.useRealTimers()
  expect(accountStageStore.getState()).toMatchObject(approved)
  expect(screen.getByText('reviewing')).toBeTruthy() // the application for a further account
})
