/*
 * Renders three screens of a copy-trading provider against a scripted back end and checks which
 * requests leave and what the user is told. A working set of answers is registered before each
 * test, so a test replaces just the calls it is about, and has to do so before the screen makes
 * them. Several answers given for one call are used up in order, and the last one goes on serving.
 * The provider comes from copyTradingStore or from the route's data, which is why both are filled
 * before rendering.
 */
import type { ClientOverview } from '@/core/api/types'
import type { CopyTradeProvider, ProviderApplication } from '@/core/api/useCopyTrade'
import { config } from '@/core/config'
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, authStore, copyTradingStore, systemContextStore } from '@/core/state'
import { endLogin } from '@/core/state/login'
import { toastStore } from '@/core/toast'
import * as permissions from '@/platform/permissions'
import * as photos from '@/platform/photos'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { BecomeProviderSettingConfirm } from './becomeProviderSettingConfirm/BecomeProviderSettingConfirm'
import { EditProvider } from './editProvider/EditProvider'
import { ProviderMetricsDetail } from './providerMetricsDetail/ProviderMetricsDetail'

const S = '/copytrade/socialtrading/api'
/**
 * These strings are the keys under which answers are registered and requests are counted. The ids
 * in the paths, 70 and 5, have to match the `provider` and `offer` records below.
 */
const [ACCOUNTS, ADD_ACCOUNT] = [`GET ${S}/accounts`, `POST ${S}/accounts`]
const [CREATE, DETAILS] = [`POST ${S}/providers`, `PATCH ${S}/providers/70`]
const [OFFERS, CREATE_OFFER, OFFER] = [`GET ${S}/providers/70/offers`, `POST ${S}/offers`, `PATCH ${S}/offers/5`]
const list = (...items: object[]) => ({ body: { items } })
/**
 * Account 9 stands for 1001, and the provider's paymentAccountId is 9 too, so the fee receiver is
 * already set when a test begins.
 */
const own = { id: 9, clientId: 3, externalAccount: 1001 }
const provider = { id: 70, clientId: 3, externalAccount: 1001, nickname: 'Alpha', paymentAccountId: 9 }
const offer = { id: 5, performance: { interval: 'Daily', fee: 0 } }
/**
 * An empty string means that nothing was reported to the user.
 */
const told = () => toastStore.getState().text

/** A button takes one press a second. */
async function pressAgain(name: string) {
  // 1050 ms leaves a small margin over that second. This is a real wait, so a test that has faked
  // the timers must restore them before it comes here.
  await act(() => new Promise(done => setTimeout(done, 1050)))
  await press(name)
}

beforeEach(() => {
  authStore.setState({ accessToken: 'user', copyTradeAccessToken: 'portal' })
  // 1002 is a live account that the portal's list lacks, which makes it the one that `addAccount`
  // can add.
  const accountOverview = { liveAccounts: [{ accountCode: '1001' }, { accountCode: '1002' }] } as ClientOverview
  accountStageStore.setState({ selectedAccountCode: '1001', accountOverview })
  backEnd.on(ACCOUNTS, list(own))
  backEnd.on(`GET ${S}/providers`, list(provider))
  backEnd.on(OFFERS, list(offer))
  for (const call of [CREATE, DETAILS]) backEnd.on(call, { body: provider })
  for (const call of [CREATE_OFFER, OFFER]) backEnd.on(call, { body: offer })
})
afterEach(() => void jest.restoreAllMocks())

describe('applying', () => {
  const detail = { performance: { interval: 'Weekly', fee: '15' }, filters: { minBalance: null } }
  const data: ProviderApplication = { providerName: 'Alpha', detail }
  const open = () =>
    renderScreen('BECOME_PROVIDER_SETTING_CONFIRM', BecomeProviderSettingConfirm, { data }, [
      'BECOME_PROVIDER_SETTING_SUCCESS',
    ])

  // The held token is good, missing or refused with 401. All three cases must end with the same
  // requests and on the same screen.
  test.each(['portal', '', 'expired'])(
    'a log-in that the portal knows needs no password (held token %j)',
    async token => {
      authStore.setState({ copyTradeAccessToken: token })
      backEnd.on('POST /app/app-api/auth/generate', backEnd.data({ accessToken: 'portal' }))
      backEnd.on(ACCOUNTS, ({ headers }) =>
        headers.Authorization === 'Bearer portal' ? list(own) : { status: 401, body: { errorCode: 'NotAuthorized' } },
      )
      open()
      await press('Start as Provider')
      expect(backEnd.received(CREATE)).toEqual([{ accountId: 9, nickname: 'Alpha' }])
      expect(backEnd.received(OFFER)).toEqual([detail])
      expect(openRoute()?.name).toBe('BECOME_PROVIDER_SETTING_SUCCESS')
    },
  )

  test('an answer that names no offer leads to no second one', async () => {
    backEnd.on(CREATE_OFFER, { body: {} })
    // The first reading finds no offer, so one is created, but the reply {} has no id to save the
    // details under. The second press reads again, finds offer 5 and patches it. The counts cover
    // both presses: one provider, one offer, one patch.
    backEnd.on(OFFERS, list(), list(offer))
    open()
    await press('Start as Provider')
    await pressAgain('Start as Provider')
    expect([CREATE, CREATE_OFFER, OFFER].map(call => backEnd.calls(call).length)).toEqual([1, 1, 1])
  })

  test('a log-out ends the run without a word', async () => {
    // The creation stays unanswered until `release`, so that the log-out falls in the middle of
    // the run.
    const slow = held({ body: provider })
    backEnd.on(CREATE, slow.answer)
    open()
    fireEvent.press(screen.getByRole('button', { name: 'Start as Provider' }))
    await settle()
    expect(backEnd.calls(CREATE)).toHaveLength(1)
    endLogin()
    slow.release()
    await settle()
    // These are the requests that could follow the creation. If one left, the run would go on for
    // a user who has logged out.
    expect([...backEnd.calls(DETAILS), ...backEnd.calls(CREATE_OFFER)]).toEqual([])
    expect([told(), systemContextStore.getState().globalLoading]).toEqual(['', false])
    expect(openRoute()?.name).toBe('BECOME_PROVIDER_SETTING_CONFIRM')
  })
})

describe('editing', () => {
  async function open() {
    copyTradingStore.setState({ adminProvider: provider as CopyTradeProvider })
    backEnd.on('POST /app/app-api/app/verify/client', backEnd.data([1002]))
    renderScreen('PROVIDER_TRADING_SETTING', EditProvider)
    await settle()
    fireEvent.press(screen.getByRole('checkbox'))
  }

  test('a provider without an offer gets one, also when its filter takes a second save', async () => {
    // The empty first reading makes Save create an offer, and the filter's first PATCH is refused.
    // The second Save has to repeat the PATCH without creating another offer.
    backEnd.on(OFFERS, list(), list(offer))
    backEnd.on(OFFER, { status: 400, body: { errorCode: 'TechnicalIssues' } }, { body: offer })
    await open()
    // The leading zero is dropped on the way: '0100' is sent as '100'.
    fireEvent.changeText(screen.getByLabelText(/^Minimum Copier Balance/), '0100')
    await press('Save')
    expect(openRoute()?.name).toBe('PROVIDER_TRADING_SETTING')
    await pressAgain('Save')
    const performance = { interval: 'Daily', fee: '0' }
    expect(backEnd.received(CREATE_OFFER)).toEqual([
      { providerId: 70, performance, name: 'Offer 1', visibility: 'Public' },
    ])
    expect(backEnd.received(OFFER)[1]).toEqual({ performance, filters: { minBalance: '100' } })
    expect(openRoute()?.name).toBe('MAIN')
  })

  test('the fee and the receivers that got no answer are asked for again: the form shows no fee of 0', async () => {
    // A lost reading must not look like a provider without an offer, or the form would show a fee
    // of 0 where it is really 20.
    backEnd.on(OFFERS, 'no answer', list({ id: 5, performance: { interval: 'Daily', fee: 20 } }))
    backEnd.on(ACCOUNTS, 'no answer', list(own))
    // With nextTick and setImmediate left real, whatever is built on them goes on by itself, while
    // the twelve seconds pass at once.
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
    await open()
    await act(() => jest.advanceTimersByTimeAsync(12_000))
    jest.useRealTimers()
    expect(screen.getByDisplayValue('20')).toBeTruthy()
    expect(backEnd.calls(ACCOUNTS)).toHaveLength(2)
  })

  test('a reading that ends after the change which it lacks is out of date', async () => {
    // Both held readings describe the state before the changes: no offer, and account 1001 alone.
    // They are asked for during the 11 seconds and released after the account was added and the
    // first Save has created an offer. If they were believed, the second Save would create a
    // second offer or lose receiver 10.
    const late = [held(list()), held(list(own))] as const
    backEnd.on(OFFERS, 'no answer', late[0].answer, list())
    // `added` is declared further down, which works because this body runs after the whole
    // describe block has been read.
    backEnd.on(ACCOUNTS, 'no answer', late[1].answer, list(own, added))
    backEnd.on(ADD_ACCOUNT, { body: added })
    backEnd.on(DETAILS, { status: 400, body: { errorCode: 'TechnicalIssues' } }, { body: provider })
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
    await open()
    await act(() => jest.advanceTimersByTimeAsync(11_000))
    jest.useRealTimers()
    await addAccount()
    fireEvent.changeText(screen.getByLabelText(/^Minimum Copier Balance/), '100')
    await press('Save')
    for (const { release } of late) release()
    await settle()
    await pressAgain('Save')
    expect(backEnd.received(DETAILS)[1]).toMatchObject({ paymentAccountId: 10 })
    expect(backEnd.calls(CREATE_OFFER)).toHaveLength(1)
  })

  test('an empty reply is not taken for a provider without an offer', async () => {
    // A body of null holds no list at all, whereas an empty list would lead to a new offer.
    backEnd.on(OFFERS, { body: null })
    await open()
    await press('Save')
    expect(backEnd.received(CREATE_OFFER)).toEqual([])
  })

  const added = { id: 10, clientId: 3, externalAccount: 1002 }
  async function addAccount() {
    fireEvent.press(screen.getByRole('link', { name: 'a new account' }))
    // The lookahead skips the picker that already shows 1001 and finds the one of the new account,
    // which has no choice yet.
    await press(/^Fee receiver account(?!, 1001)/)
    await press('1002')
    fireEvent.changeText(screen.getByPlaceholderText('Enter MT4/MT5 Password'), 'secret')
    await press('Confirm')
    await settle()
  }
  // What counts is whether the list that is read afterwards holds account 10. A lost answer is
  // made good by such a list, while an answered request without it is reported.
  test.each([
    { answer: 'no answer', accounts: list(own, added), isTaken: true },
    { answer: 'no answer', accounts: list(own), isTaken: false },
    { answer: { body: added }, accounts: list(own), isTaken: false },
    { answer: { body: added }, accounts: 'no answer', isTaken: false },
  ] as const)('a new fee receiver is either saved or reported (%#)', async ({ answer, accounts, isTaken }) => {
    // The answers are replaced after opening, so that the form itself starts from the usual list.
    await open()
    backEnd.on(ADD_ACCOUNT, answer)
    backEnd.on(ACCOUNTS, accounts)
    await addAccount()
    expect(backEnd.calls(ADD_ACCOUNT)).toHaveLength(1)
    expect(!told()).toBe(isTaken)
    await press('Save')
    // Only what has changed is sent. Without a new receiver nothing differs, so Save sends no
    // PATCH.
    expect(backEnd.received(DETAILS)).toEqual(isTaken ? [{ paymentAccountId: 10, paymentAccountType: 'External' }] : [])
  })

  test('a fee receiver that was added without an answer is taken at the next press, not added again', async () => {
    await open()
    // A second request would be refused because the account exists. The next press has to find it
    // in the list first, which the count of 1 below proves.
    backEnd.on(ADD_ACCOUNT, 'no answer', { status: 400, body: { errorCode: 'AccountHasCreated' } })
    backEnd.on(ACCOUNTS, 'no answer', list(own, added))
    await addAccount()
    await act(() => new Promise(done => setTimeout(done, 1050)))
    await addAccount()
    await press('Save')
    expect(backEnd.calls(ADD_ACCOUNT)).toHaveLength(1)
    expect(backEnd.received(DETAILS)).toEqual([{ paymentAccountId: 10, paymentAccountType: 'External' }])
  })

  test.each([true, false])('"Take Photo" opens the camera, or else the settings (allowed: %s)', async isAllowed => {
    jest.spyOn(permissions, 'requestCamera').mockResolvedValue(isAllowed)
    const settings = jest.spyOn(permissions, 'openAppSettings').mockResolvedValue()
    const photo = { uri: 'file:///me.jpg', name: 'me.jpg', type: 'image/jpeg', width: 9, height: 9 }
    const camera = jest.spyOn(photos, 'takePhoto').mockResolvedValue(photo)
    await open()
    await press('Modify Picture')
    await press('Take Photo')
    // With permission the camera is called once with its size limit, otherwise not at all.
    expect(camera.mock.calls).toEqual(isAllowed ? [[{ maxSide: 1050 }]] : [])
    expect(settings).toHaveBeenCalledTimes(isAllowed ? 0 : 1)
    // The menu goes away after the camera, but stays when the settings were opened, so that the
    // user can try again.
    expect(!screen.queryByText('Take Photo')).toBe(isAllowed)
  })
})

test('a provider who isn’t ranked yet isn’t looked for in the ranking again and again', async () => {
  const PROFILE = `GET /copytrade/api/rating/${config.COPY_TRADE_RATING_WIDGET_ID}/profile/70`
  copyTradingStore.setState({ adminProvider: provider as CopyTradeProvider })
  // 204 without a body is an answer, unlike a lost request, so 30 seconds must bring no
  // repetition.
  backEnd.on(PROFILE, { status: 204, text: '' })
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  renderScreen('PROVIDER_METRICS_DETAIL', ProviderMetricsDetail)
  await act(() => jest.advanceTimersByTimeAsync(30_000))
  jest.useRealTimers()
  expect(backEnd.calls(PROFILE)).toHaveLength(1)
})

test('a dashboard that stays open gets the figures that had no answer', async () => {
  backEnd.on(`GET ${S}/providers/70/subscriptions`, 'no answer', list({ id: 1, state: 'Active' }))
  copyTradingStore.setState({ adminProvider: provider as CopyTradeProvider })
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  renderScreen('PROVIDER_METRICS_DETAIL', ProviderMetricsDetail)
  // After 9 seconds the repetition is still due, and by 14 seconds it has come. '+0 users' may
  // appear only then, as a real figure.
  await act(() => jest.advanceTimersByTimeAsync(9000))
  expect(screen.queryByText('+0 users')).toBeNull()
  await act(() => jest.advanceTimersByTimeAsync(5000))
  jest.useRealTimers()
  expect(screen.getByText('+0 users')).toBeTruthy()
})

test('figures that could not be loaded are no zeros, the income has a button for it, and a return loads nothing', async () => {
  const METRICS = `GET ${S}/metrics/providers/70`
  const POSITIONS = `GET ${S}/providers/70/positions`
  const SUBSCRIPTIONS = `GET ${S}/providers/70/subscriptions`
  const down = { status: 500 }
  // The first reading fails and the one after Retry brings the 11 that is shown as '$11'.
  backEnd.on(METRICS, down, { body: { feesHistory: [{ time: '2024-03', value: 11 }] } })
  backEnd.on(POSITIONS, { body: { items: [{ totalProfit: 5 }], count: 1 } })
  backEnd.on(SUBSCRIPTIONS, down)
  copyTradingStore.setState({ adminProvider: provider as CopyTradeProvider })
  renderScreen('PROVIDER_METRICS_DETAIL', ProviderMetricsDetail, undefined, ['PROVIDER_TRADING_SETTING'])
  await settle()
  expect(screen.queryByText(/^\$|users.|0\.00%/)).toBeNull()
  expect(screen.getAllByText('-')).toHaveLength(7)
  // getByText throws when nothing matches, so this line is a check. The positions did load, and
  // their one entry has a profit.
  screen.getByText('+100%')
  await press('Retry')
  screen.getByText('$11')
  await press(/^Alpha/)
  await act(async () => rootNavigationRef.goBack())
  await settle()
  // The metrics are asked for twice, at the start and by Retry. The other two stay at one, so
  // neither Retry nor the return has loaded them again.
  expect([METRICS, POSITIONS, SUBSCRIPTIONS].map(call => backEnd.calls(call).length)).toEqual([2, 1, 1])
})
