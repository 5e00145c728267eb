/*
 * Checks the queries that `contents` sends and how the inbox summary reaches the stores. The query
 * tests compare what the back end received; the summary tests follow the callbacks and the badge,
 * also when the user logs out midway. Both work on the shared stores, so each test first sets the
 * values its outcome depends on.
 */
import { accountStageStore, appStore, authStore } from '@/core/state'
import { storeData } from '@/core/storage'
import { pushStandIn } from '@/platform/pushStandIn'
import { backEnd, settle } from '@/testing'
import { contents } from './useContents'

const at = (path: string) => `GET /app/app-api/content${path}`

// The token also decides the popup's `loginStatus`, which is why that row expects AFTER_LOGIN.
beforeEach(() => authStore.setState({ companyId: '10', accessToken: 'held' }))

test.each([
  {
    path: '/announcements',
    // No paging is given, so the defaults apply: a limit of 1 from offset 0.
    run: () => contents.getAnnouncements({}),
    query: { accessToken: 'held', language: 'tc', companyId: '10', limit: '1', offset: '0' },
  },
  {
    path: '/margin-noti',
    // The caller's own token goes before the held one, and without client info `memberId` is sent
    // empty.
    run: () => contents.getMarginNoti({ limit: 10, offset: 20, globalAccessToken: 'own' }),
    query: { memberId: '', accessToken: 'own', limit: '10', offset: '20' },
  },
  {
    path: '/trading-central',
    // The blanks, comma and brackets must survive the encoding and arrive as one value.
    run: () => contents.getTradingCentral({ product: 'Brent (ICE),Crude Oil (WTI)', productType: 'commodities' }),
    query: {
      days: '1',
      lastAt: 'true',
      product: 'Brent (ICE),Crude Oil (WTI)',
      productType: 'commodities',
      culture: 'zh-TW',
    },
  },
  {
    path: '/trading-central',
    run: () => {
      // Set inside `run`, because the test body puts the locale to zh_tc just before. No culture
      // is listed for jp, so en-US is sent; the empty product leaves no key at all.
      appStore.setState({ locale: 'jp' })
      return contents.getTradingCentral({ product: '' })
    },
    query: { days: '1', lastAt: 'true', culture: 'en-US' },
  },
  { path: '/analysis', run: () => contents.getAnalysis({}), query: { locale: 'tc', companyId: '10', page: '1' } },
  {
    path: '/popup',
    run: () => contents.getPopupContent({ region: 'ASIA' }),
    query: { companyId: '10', region: 'ASIA', loginStatus: 'AFTER_LOGIN', locale: 'tc' },
  },
])('$path asks with $query', async ({ path, run, query }) => {
  appStore.setState({ locale: 'zh_tc' })
  await run()
  expect(backEnd.received(at(path))).toEqual([query])
  // `toEqual` ignores the order of keys, so their names are compared as a list too.
  expect(Object.keys(backEnd.calls()[0]?.query ?? {})).toEqual(Object.keys(query))
})

test('a list that the reply lacks is an empty one', async () => {
  const successAction = jest.fn()
  backEnd.on(at('/promotions'), backEnd.data(null))
  await contents.getPromotions({ successAction })
  expect(successAction).toHaveBeenCalledWith([])
})

const summary = { summary: [{ total: 5 }] }
async function load(answer: ReturnType<typeof backEnd.data>) {
  backEnd.on(at('/noti-summary/7'), answer)
  const steps: string[] = []
  await contents.getNotiSummary({
    memberID: '7',
    // Reads the badge at the moment of the callback, which shows that it was stored before the
    // caller hears of success.
    successAction: () => steps.push(`badge ${accountStageStore.getState().accountBadge}`),
    finalAction: () => steps.push('final'),
  })
  // The operation's promise doesn't wait for the summary to be kept, so the storage reads and the
  // callback after them need time to finish.
  await settle()
  return steps
}

// The storage holds the read ids 1 and 2 for promotions and 3 for announcements, so a total of 5
// leaves a badge of 2. A guest gets 0, though the total stays 5.
test.each([
  { kind: 'what is read comes off the total', answer: summary, clientId: 7, badge: 2, total: 5 },
  { kind: 'a guest has no badge', answer: summary, clientId: undefined, badge: 0, total: 5 },
  { kind: 'no summary, no messages', answer: {}, clientId: 7, badge: 0, total: 0 },
])('the inbox badge: $kind', async ({ answer, clientId, badge, total }) => {
  await storeData('PROMOTION_ID_LIST_7', '[1,2]')
  await storeData('ANNOUNCEMENT_ID_LIST_7', '[3]')
  // Starting from 9 proves that an expected 0 was written and not merely left over.
  accountStageStore.setState({ clientInfo: { id: clientId }, accountBadge: 9, inboxSummaryTotal: 9 })
  expect(await load(backEnd.data(answer))).toEqual(['final', `badge ${badge}`])
  expect(accountStageStore.getState()).toMatchObject({
    accountBadge: badge,
    inboxSummaryTotal: total,
    notiSummaryData: answer,
  })
})

test('a refused summary leaves what was there', async () => {
  accountStageStore.setState({ accountBadge: 9 })
  expect(await load(backEnd.refusal('APP-500', 500))).toEqual(['final'])
  expect(accountStageStore.getState().accountBadge).toBe(9)
})

test('a summary that comes after a log-out is no success, on which a screen would open', async () => {
  backEnd.on(at('/noti-summary/7'), () => {
    // Logs out while the request is under way, so the summary arrives for a login that has ended.
    authStore.setState({ accessToken: '' })
    return backEnd.data(summary)
  })
  const [successAction, failAction] = [jest.fn(), jest.fn()]
  await contents.getNotiSummary({ memberID: '7', successAction, failAction })
  await settle()
  expect([successAction.mock.calls.length, failAction.mock.calls.length]).toEqual([0, 1])
})

test('after a log-out the app icon never gets the former user’s number back', async () => {
  pushStandIn.isAllowed = true
  accountStageStore.setState({ clientInfo: { id: 7 } })
  backEnd.on(at('/noti-summary/7'), backEnd.data(summary))
  // `finalAction` runs while the badge still waits for the storage, so this log-out falls between
  // the reply and the storing of the badge. That is what the second login check in `keepSummary`
  // is for.
  await contents.getNotiSummary({ memberID: '7', finalAction: () => authStore.setState({ accessToken: '' }) })
  await settle()
  expect(pushStandIn.badge).toBe(0)
})
