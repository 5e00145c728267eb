/*
 * Tests the two link builders and the stored plans by driving whole screens against a scripted
 * back end. Most tests set replies for single calls, render a screen, press what a user would
 * press, and then compare the token or preference requests that were received. `beforeEach` sets
 * up replies under which a link can be made, so a test overrides just the call it is about.
 * Several replies given for one call are used in turn, which is how retries, late answers and
 * failures after a good start are played.
 */
import { CommonActions } from '@react-navigation/native'
import { waitFor } from '@testing-library/react-native'
import type { ClientOverview } from '@/core/api/types'
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, appContentStore, authStore, ibHomeStore, systemContextStore } from '@/core/state'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { ClientAcOpenLink } from '../clientAcOpenLink/ClientAcOpenLink'
import { IBAccountOpenLink } from '../ibAccountOpenLink/IBAccountOpenLink'
import { createEmptyRebateRow } from '../ibAccountOpenLink/rebates'
import { IBAccountOpenLinkProfileSelect } from '../ibAccountOpenLinkProfileSelect/IBAccountOpenLinkProfileSelect'

const TERMS = 'GET /api/cs/term-config/ib-config'
const LIMITATION = 'GET /api/cs/client/limitation/action'
const TOKEN = 'POST /api/acs/token/generate'
const PLANS = 'GET /api/acs/preference/ib-plan'
const SAVE = 'POST /api/acs/preference'
/**
 * A refusal is an answer, unlike `no answer`: the builders ask again after the latter, but not
 * after the former.
 */
const refusal = backEnd.refusal('CS-100')
/**
 * The order matters: South Africa comes first and is the default region, while `en-US` comes
 * second, so a test can tell the language of the app from the first one listed.
 */
const terms = backEnd.data(
  Object.entries({
    ...{ IB_ACC_OPEN_REGION: 'South Africa;Hongkong', IB_ACC_OPEN_LANG: 'zh-HK;en-US' },
    ...{ IB_ACC_OPEN_REBATE_PRODUCT: 'FX;GOLD', COMM_FX: 'term:0', COMM_BUL: 'term:0', COMM_CFD: 'term:0' },
    COMM_OIL: 'term:0',
  }).map(([key, value]) => ({ key, value })),
)

beforeEach(() => {
  authStore.setState({ companyId: '10' })
  accountStageStore.setState({ authenticatedUser: { id: 3, companyId: 10 } })
  appContentStore.setState({ ibCenter: { 10: 'https://ib.test' } })
  // The second of three accounts, so that a builder that simply took the first would be noticed.
  ibHomeStore.setState({ currentSelectedIb: { aeCode: '2' } })
  backEnd.on('GET /api/cs/ae/search', backEnd.data(['1', '2', '3'].map(aeCode => ({ aeCode, name: 'IB' }))))
  for (const aeCode of ['1', '2', '3'])
    backEnd.on(
      `GET /api/cs/ae/account-group/${aeCode}`,
      backEnd.data(['STD', 'NEW', 'ECN'].map(accountGroup => ({ accountGroup }))),
    )
  // Caps gold at 8 for the group ECN; the tests that need a cap for STD replace this reply.
  const gold = { clientGroup: 'ECN', rebateType: 1, symbolGroup: 'XAUUSD', minLot: 0, rebateAmount: 8 }
  backEnd.on('GET /api/cs/comm/config', backEnd.data([gold]))
  backEnd.on(LIMITATION, backEnd.data(null))
  backEnd.on(TERMS, terms)
  backEnd.on(TOKEN, backEnd.data('AB12'))
  backEnd.on(SAVE, backEnd.data(null))
})

/**
 * Looks the button up anew at each call, so its props are those of the latest render.
 */
const create = () => screen.getByRole('button', { name: 'Create link' })
/**
 * The payloads of all token requests so far, in order. `toMatchObject` also compares the length of
 * an array, so an expected list of one proves that just one link was asked for.
 */
const sent = () => backEnd.received(TOKEN).map(body => (body as { payload: unknown }).payload)
/** Doesn't wait for what the choice loads. */
async function choose(field: RegExp, option: string) {
  await press(field)
  // Fired directly, because a test may hold back the reply that this choice asks for.
  fireEvent.press(screen.getByRole('button', { name: option }))
  // Timers that the choice starts get 250 ms of real time. Under fake timers this promise would
  // hang until the clock is moved.
  await act(() => new Promise(done => setTimeout(done, 250)))
  await settle()
}
/**
 * Options read `3 - IB`: the code, then the name that the search reply gives all accounts.
 */
const chooseIb = (aeCode: string) => choose(/^Introducer account/, `${aeCode} - IB`)

// Runs the same tests for both builders. `invited` also occurs in the route names, in the action
// of the limitation check and in the type of a region.
describe.each([
  { invited: 'IB', render: () => renderScreen('IB_OPEN_LINK', IBAccountOpenLink, undefined, ['IB_LINK_SUCCESS']) },
  {
    invited: 'CLIENT',
    render: () => renderScreen('CLIENT_OPEN_LINK', ClientAcOpenLink, undefined, ['CLIENT_LINK_SUCCESS']),
  },
])('the builder for $invited', ({ invited, render }) => {
  const open = () => {
    render()
    return settle()
  }

  test('makes one link of two presses, for the selected IB, the first region and the language of the app', async () => {
    await open()
    // Both presses fall into one `act`, so the second comes before the builder can have been drawn
    // again as busy.
    await act(() => Promise.all([fireEvent.press(create()), fireEvent.press(create())]))
    expect(sent()).toMatchObject([{ aeCode: '2', loc: 'South Africa', region: '', lang: 'en-US', accountGroup: 'STD' }])
    expect(openRoute()?.name).toBe(`${invited}_LINK_SUCCESS`)
    // Compares the values in the order of the params: first the code, then the address that
    // contains it.
    expect(Object.values(openRoute()?.params ?? {})).toEqual([
      'AB12',
      'https://ib.test/client-center/account-open-landing-mobile?token=AB12',
    ])
  })

  test.each(['GET /api/cs/ae/search', 'GET /api/cs/ae/account-group/2', TERMS])(
    'fills by itself when %s gets no answer at first',
    async call => {
      // The account group call has no entry here and falls back to the single group STD below.
      const answer = {
        'GET /api/cs/ae/search': backEnd.data([{ aeCode: '2', name: 'IB' }]),
        [TERMS]: terms,
      }[call]
      // Two attempts fail and the third succeeds.
      backEnd.on(call, 'no answer', 'no answer', answer ?? backEnd.data([{ accountGroup: 'STD' }]))
      // `nextTick` and `setImmediate` stay real so that work which relies on them goes on while
      // the clock of the retries is moved by hand.
      jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
      render()
      await act(() => jest.advanceTimersByTimeAsync(12_000))
      // After 12 s the builder is still incomplete; by 24 s the third attempt must have filled it,
      // without a press by the user.
      expect(create()).toBeDisabled()
      await act(() => jest.advanceTimersByTimeAsync(12_000))
      jest.useRealTimers()
      // The overlay mustn't outlast the failed attempts.
      expect(systemContextStore.getState().globalLoading).toBe(false)
      expect(screen.getByRole('button', { name: 'Introducer account, 2 - IB' })).toBeOnTheScreen()
      await press('Create link')
      expect(sent()).toMatchObject([{ aeCode: '2', loc: 'South Africa', accountGroup: 'STD' }])
    },
  )

  test.each(['GET /api/cs/ae/search', 'GET /api/cs/ae/account-group/2', TERMS])(
    'asks no more when %s is refused',
    async call => {
      backEnd.on(call, refusal)
      jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
      render()
      // Longer than the 24 s in which the test above sees a third attempt, so a single request
      // here shows that nothing is repeated.
      await act(() => jest.advanceTimersByTimeAsync(35_000))
      jest.useRealTimers()
      expect(backEnd.received(call)).toHaveLength(1)
    },
  )

  test('asks for the address that the start didn’t get', async () => {
    // With no address in the store, the builder has to fetch the static content itself; the second
    // param then starts with the late address.
    appContentStore.setState({ ibCenter: {} })
    backEnd.on('GET /app/app-api/app/static-content', backEnd.data({ ibCenter: { 10: 'https://late.test' } }))
    await open()
    await press('Create link')
    expect(Object.values(openRoute()?.params ?? {})[1]).toMatch(/^https:\/\/late.test/)
  })

  test("of company 20 offers the overview's regions, and sends them as `region`", async () => {
    authStore.setState({ companyId: '20' })
    // One region for each type, so the request also shows that a builder offers those of its own
    // type. `loc` stays empty for this company, while company 10 sends `loc` and an empty
    // `region`.
    const regions = ['IB', 'CLIENT'].map(type => ({ type, region: `For ${type}` }))
    accountStageStore.setState({ accountOverview: { regions } as ClientOverview })
    await open()
    await press('Create link')
    expect(sent()).toMatchObject([{ loc: '', region: `For ${invited}` }])
  })

  // The counts show where it stops: without an address no token is asked for, while a reply
  // without a code comes after one request.
  test.each([
    { what: 'an address of the company', spoil: () => appContentStore.setState({ ibCenter: {} }), tokens: 0 },
    { what: 'a code in the reply', spoil: () => backEnd.on(TOKEN, backEnd.data(null)), tokens: 1 },
  ])('makes no link without $what', async ({ spoil, tokens }) => {
    spoil()
    await open()
    await press('Create link')
    expect(screen.getByRole('alert')).toHaveTextContent(/System Error/)
    // The route is still that of the builder, so no success screen has opened.
    expect([sent().length, openRoute()?.name]).toEqual([tokens, `${invited}_OPEN_LINK`])
  })

  // A record in the reply blocks the account. A refused check doesn't, and neither does the empty
  // reply that the other tests use.
  test.each([
    [backEnd.data({ id: 1 }), true],
    [refusal, false],
  ])('after the limitation check %j is blocked: %s', async (answer, isBlocked) => {
    backEnd.on(LIMITATION, answer)
    await open()
    expect(backEnd.received(LIMITATION)).toMatchObject([{ targetId: '2', action: `BLOCK_${invited}_REG` }])
    expect(create().props.accessibilityState.disabled).toBe(isBlocked)
    expect(!!screen.queryByText(/^No links can be created/)).toBe(isBlocked)
  })

  test('keeps the IB account chosen last, whether an earlier load ends later or a later one fails', async () => {
    await open()
    const late = held(terms)
    // In turn: account 1 waits for its terms, account 3 gets them, and account 2 is refused.
    backEnd.on(TERMS, late.answer, terms, refusal)
    await chooseIb('1')
    await chooseIb('3')
    // The reply for account 1 arrives after account 3 has been chosen and mustn't replace it.
    late.release()
    await settle()
    // The refused load has to leave account 3 in place, and the overlay has to go.
    await chooseIb('2')
    expect(systemContextStore.getState().globalLoading).toBe(false)
    await press('Create link')
    expect(sent()).toMatchObject([{ aeCode: '3' }])
  })
})

test('a plan brings its account, groups and rows, under the caps of today', async () => {
  // Stored at 20, above the present cap of 8, and used twice below to give the same product two
  // rows.
  const gold = { ...createEmptyRebateRow('ECN'), product: 'GOLD', amount: '20' }
  const selectedPlan = {
    ...{ commissionSettings: [] as [], ibCommissionSettings: [gold, gold], aeCode: '3' },
    ...{ accountGroup: 'ECN', location: 'Hongkong', language: 'zh-HK' },
  }
  // The plan names account 3 although the store has account 2 selected, so the plan must win.
  renderScreen('IB_OPEN_LINK', IBAccountOpenLink, { selectedPlan }, ['IB_LINK_SUCCESS'])
  await settle()
  expect(create()).toBeDisabled() // one product twice
  expect(screen.getAllByLabelText(/^USD/).map(({ props }) => props.value)).toEqual(['8', '8'])
  // Removing one of the two equal rows is what makes the link possible again.
  fireEvent.press(screen.getAllByRole('button', { name: 'Delete' })[0] as never)
  await press('Create link')
  // Compares the whole payload: the amount has come down from 20 to 8, and the cap travels along
  // as `maxRebate`.
  expect(sent()).toEqual([
    {
      ...{ ibCommissionSettings: [{ ...gold, amount: '8', maxRebate: 8 }], commissionSettings: [] },
      ...{ aeCode: '3', loc: 'Hongkong', lang: 'zh-HK', region: '', accountGroup: 'ECN', accountRole: 'NORMAL' },
    },
  ])
})

// Each case starts a change whose loading is refused midway. The link made afterwards must still
// hold the account, group and rows from before it.
test.each([
  {
    what: 'a plan',
    refused: TERMS,
    async change() {
      const selectedPlan = { aeCode: '3', location: 'Hongkong', accountGroup: 'ECN' }
      // Hands a plan to the builder that is already open, rather than rendering it with one.
      act(() => rootNavigationRef.dispatch(CommonActions.setParams({ selectedPlan })))
      await settle()
    },
  },
  { what: 'another IB account', refused: 'GET /api/cs/comm/config', change: () => chooseIb('3') },
  {
    what: 'another account group',
    refused: TERMS,
    async change() {
      await press(/^Account Group/)
      // Ticks ECN and unticks Standard, the label of STD. When the selector is opened again, ECN
      // must be unticked, as the change didn't go through.
      for (const name of ['ECN', 'Standard']) fireEvent.press(screen.getByRole('checkbox', { name }))
      await press('Confirm')
      await press(/^Account Group/)
      expect(screen.getByRole('checkbox', { name: 'ECN' })).not.toBeChecked()
      await press('Confirm')
    },
  },
])('$what that is refused changes nothing, and the user is told', async ({ refused, change }) => {
  const fx = { clientGroup: 'STD', rebateType: 1, productGroup: 'FX', minLot: 0, rebateAmount: 8 }
  backEnd.on('GET /api/cs/comm/config', backEnd.data([fx]))
  renderScreen('IB_OPEN_LINK', IBAccountOpenLink, undefined, ['IB_LINK_SUCCESS'])
  await settle()
  // Typed before the product is chosen, and 3 is under the cap of 8, so the amount must survive
  // the choice.
  fireEvent.changeText(screen.getByLabelText(/^USD/), '3')
  await choose(/^Product/, 'Forex')
  // Set after the first load, so that only the change meets the refusal.
  backEnd.on(refused, refusal)
  await change()
  expect(screen.getByRole('alert')).toHaveTextContent(/System Error/)
  await press('Create link')
  // The second row has the account group as its product.
  expect(sent()).toMatchObject([
    {
      ...{ aeCode: '2', loc: 'South Africa', accountGroup: 'STD' },
      ibCommissionSettings: [{ product: 'FX', amount: '3' }, { product: 'STD' }],
    },
  ])
})

test('a rebate stays under the cap of the chosen IB account, and the link holds what shows', async () => {
  // 12 typed under account 2 becomes 8, and that 8 is what later caps apply to: 6.5 under account
  // 1, 8 again under account 3, whose cap is 20, and 6.5 once more. So a lower cap doesn't lose
  // the amount, and a higher one doesn't bring back the 12.
  const caps: Record<string, number> = { 1: 6.5, 2: 8, 3: 20 }
  backEnd.on('GET /api/cs/comm/config', ({ query }) => {
    const rebateAmount = caps[String(query.aeCode)]
    return backEnd.data([{ clientGroup: 'STD', rebateType: 1, symbolGroup: 'XAUUSD', minLot: 0, rebateAmount }])
  })
  renderScreen('IB_OPEN_LINK', IBAccountOpenLink, undefined, ['IB_LINK_SUCCESS'])
  await settle()
  await choose(/^Product/, 'Gold')
  fireEvent.changeText(screen.getByLabelText(/^USD/), '12')
  const shown = [screen.getByLabelText(/^USD/).props.value]
  for (const aeCode of ['1', '3', '1']) {
    await chooseIb(aeCode)
    shown.push(screen.getByLabelText(/^USD/).props.value)
  }
  expect(shown).toEqual(['8', '6.5', '8', '6.5'])
  await press('Create link')
  // The empty object accepts whatever the second row holds, but demands that there is one.
  expect(sent()).toMatchObject([{ aeCode: '1', ibCommissionSettings: [{ product: 'GOLD', amount: '6.5' }, {}] }])
})

test('a plan that is saved while another screen covers the builder shows in the list when that has closed', async () => {
  // Held back so that the other screen can open while the plan is still being saved.
  const saved = held(backEnd.data(null))
  backEnd.on(PLANS, backEnd.data({ preferenceJson: { plans: [] } }))
  backEnd.on(SAVE, saved.answer)
  renderScreen('IB_OPEN_LINK', IBAccountOpenLink, undefined, ['IB_LINK_PROFILE_SELECT', 'CONTACT_US'])
  await settle()
  await press('Save configuration')
  fireEvent.press(screen.getByRole('button', { name: 'Save' }))
  await settle()
  act(() => rootNavigationRef.navigate('CONTACT_US'))
  saved.release()
  await settle()
  // The finished save mustn't take the user away from the screen on top; the list of plans has to
  // wait beneath it until `goBack`.
  expect(openRoute()?.name).toBe('CONTACT_US')
  act(() => rootNavigationRef.goBack())
  expect(openRoute()?.name).toBe('IB_LINK_PROFILE_SELECT')
})

test('a link carries what its builder shows, whichever account and plan the rows came with', async () => {
  const gold = { ...createEmptyRebateRow('ECN'), product: 'GOLD', amount: '5' }
  const share = { ...gold, product: 'ECN', rebateMethod: 'D', rebateType: 0, rebateUnit: '%', amount: '100' } as const
  // Account 3 has no group STD, so the two STD rows of the plan belong to nothing on show. The
  // plan names no group either, and the first one of the account, ECN, is used.
  backEnd.on('GET /api/cs/ae/account-group/3', backEnd.data([{ accountGroup: 'ECN' }, { accountGroup: 'PRO' }]))
  backEnd.on('GET /api/cs/comm/config', backEnd.data([])) // it offers no product
  const hidden = { ...gold, accountGroup: 'STD' } // twice, which would matter if the account had the group
  const ibCommissionSettings = [gold, share, hidden, hidden]
  const selectedPlan = { commissionSettings: [] as [], ibCommissionSettings, aeCode: '3' }
  renderScreen('IB_OPEN_LINK', IBAccountOpenLink, { selectedPlan }, ['IB_LINK_SUCCESS'])
  await settle()
  // Gold keeps its name although no product is offered; the second selector has nothing chosen.
  expect(screen.getAllByRole('button', { name: /^Product/ }).map(({ props }) => props.accessibilityLabel)).toEqual([
    'Product, Gold',
    'Product',
  ])
  await press('Create link')
  // Just the gold row is sent, with its own amount of 5. The doubled STD rows are left out and
  // don't disable the button, as two visible rows of one product would.
  expect(sent()).toMatchObject([{ aeCode: '3', accountGroup: 'ECN', ibCommissionSettings: [gold] }])
  expect((sent()[0] as { ibCommissionSettings: object[] }).ibCommissionSettings).toHaveLength(1)
})

describe('plans', () => {
  const stored = (...names: string[]) =>
    backEnd.data({ preferenceJson: { plans: names.map(planName => ({ planName })) } })
  /** The back end keeps what it's sent. */
  const keep = (...names: string[]) =>
    backEnd.on(PLANS, () => {
      const [last] = backEnd.received(SAVE).slice(-1)
      return last ? backEnd.data(last) : stored(...names)
    })
  // Each save as the names in their order, such as `b,a`. A save counts from when it is received,
  // even if its answer is held back.
  const written = () =>
    backEnd
      .received(SAVE)
      .map(body => (body as { preferenceJson: { plans: { planName: string }[] } }).preferenceJson.plans)
      .map(plans => plans.map(({ planName }) => planName).join())

  // Empty data means that nothing is stored yet, so the new plan is written alone. A refusal, or
  // plans that come as a string instead of a list, leave the stored ones unknown; writing then
  // could wipe them, so nothing is saved and the builder stays open.
  test.each([
    [stored('old'), ['old,new'], 'IB_LINK_PROFILE_SELECT'],
    [backEnd.data(null), ['new'], 'IB_LINK_PROFILE_SELECT'],
    [refusal, [], 'IB_OPEN_LINK'],
    [backEnd.data({ preferenceJson: { plans: '[{"planName":"old"}]' } }), [], 'IB_OPEN_LINK'],
  ])('a plan is saved behind the stored ones, and not at all when they are unknown', async (answer, lists, route) => {
    backEnd.on(PLANS, answer)
    renderScreen('IB_OPEN_LINK', IBAccountOpenLink, undefined, ['IB_LINK_PROFILE_SELECT'])
    await settle()
    await press('Save configuration')
    fireEvent.changeText(screen.getByLabelText('name'), 'new')
    await press('Save')
    // Waits until the name field is gone, hidden elements included, so that the route is read
    // after the dialog has closed.
    await waitFor(() => expect(screen.queryAllByLabelText('name', { includeHiddenElements: true }).length).toBe(0))
    expect([written(), openRoute()?.name]).toEqual([lists, route])
  })

  test('two quick deletes remove both plans, and no other of the same name', async () => {
    const slow = held(backEnd.data(null))
    // Two plans share a name, so a deletion that went by name would take the last one along with
    // the first.
    keep('a', 'b', 'a')
    backEnd.on(SAVE, slow.answer, backEnd.data(null))
    renderScreen('IB_LINK_PROFILE_SELECT', IBAccountOpenLinkProfileSelect)
    await settle()
    // Presses the buttons of the first `a` and of `b` without waiting in between.
    for (const button of screen.getAllByRole('button', { name: /^Delete/ }).slice(0, 2)) fireEvent.press(button)
    await settle()
    // While the first save is unanswered, the second mustn't have been sent.
    expect(written()).toEqual(['b,a'])
    slow.release()
    await settle()
    // The second deletion builds on the result of the first: `a,b,a` becomes `b,a` and then `a`.
    expect(written()).toEqual(['b,a', 'a'])
    expect(screen.getAllByRole('button', { name: /^Delete/ })).toHaveLength(1)
  })

  test.each([
    { when: 'another phone has saved one meanwhile', answer: stored('a', 'b', 'new'), lists: ['b,new'], shown: 2 },
    { when: 'they can no longer be read', answer: backEnd.data({ preferenceJson: 'gone' }), lists: [], shown: 2 },
  ])('a deletion takes no other plan along when $when', async ({ answer, lists, shown }) => {
    // The first reply fills the screen, the second answers the fresh read that a deletion makes
    // before it writes.
    backEnd.on(PLANS, stored('a', 'b'), answer)
    renderScreen('IB_LINK_PROFILE_SELECT', IBAccountOpenLinkProfileSelect)
    await settle()
    await press('Delete a')
    // With `new` added elsewhere, deleting `a` writes `b,new` and shows those two. When the read
    // is useless nothing is written, and the two plans on show are still `a` and `b`.
    expect([written(), screen.getAllByRole('button', { name: /^Delete/ }).length]).toEqual([lists, shown])
    // The user is told just when nothing could be written.
    expect(!!screen.queryByRole('alert')).toBe(!lists.length)
  })
})
