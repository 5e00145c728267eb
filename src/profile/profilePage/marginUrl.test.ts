/*
 * Checks the address that `buildMarginUrl` makes from the stores and the configured client centre.
 * The tables cover path and query, the language in the path, and a log-in service that gives no
 * answer. What the address depends on goes in through the stores and the mocked back end, so both
 * must be set before the call.
 */
import { accountStageStore, appContentStore, appStore, authStore, domainStore, systemContextStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd } from '@/testing'
import { buildMarginUrl } from './marginUrl'

/**
 * The token is `a+b&c`: unescaped, its `&` would end the parameter early. The broker's case spells
 * out its own query, as it has another `userType` and one parameter more.
 */
const query = 'token=a%2Bb%26c&locale=en-US&userType=CLIENT'

beforeEach(() => backEnd.on('GET /api/acs/info', backEnd.data({ id: 7 })))

// An entry for company and region beats that of the company alone: 'cc' is taken, not 'other'. A
// bare path is put behind the domain, a full address stands by itself, and its own `site=2` stays
// ahead of the added query.
test.each([
  {
    entries: { '20_EUROPE': 'cc/:region/:lang' },
    action: 'marginIn',
    url: `https://b.test/cc/as/en/webview/fund/deposit?${query}`,
  },
  {
    entries: { '20_EUROPE': 'cc', 20: 'other' },
    action: 'exchange',
    url: `https://b.test/cc/webview/fund/transfer?${query}`,
  },
  {
    entries: { 20: 'https://c.test/webview/x' },
    action: 'exchange',
    url: `https://c.test/webview/x/internal-transfer?${query}`,
  },
  {
    entries: { 20: 'https://c.test/a?site=2' },
    action: 'marginOut',
    url: `https://c.test/a/webview/fund/withdrawal?site=2&${query}`,
  },
  {
    entries: { 20: 'cc' },
    action: 'exchange',
    isIB: true,
    crypto: false,
    url: 'https://b.test/cc/webview/fund/internal-transfer-ib?token=a%2Bb%26c&locale=en-US&isHideUSDT=true&userType=IB',
  },
] as const)('$action with $entries', async ({ entries, action, url, ...given }) => {
  const { isIB = false, crypto = true } = given as { isIB?: boolean; crypto?: boolean }
  // The same account goes into one list while the other stays empty, so code '7' can only be found
  // as the kind wanted.
  const accounts = [{ accountCode: '7', accountType: isIB ? 1 : 0 }] as never
  domainStore.setState({ domain: 'https://b.test' })
  authStore.setState({ accessToken: 'a+b&c', companyId: '20' })
  appStore.setState({ locale: 'en' })
  systemContextStore.setState({ crypto })
  appContentStore.setState({ clientCenter: entries as never })
  accountStageStore.setState({
    clientInfo: { regions: [{ region: 'EUROPE' }] } as never,
    selectedAccountCode: '7',
    accountOverview: { liveAccounts: isIB ? [] : accounts, ibAccounts: isIB ? accounts : [] },
  })
  expect(await buildMarginUrl(action)).toBe(url)
})

// The word depends on region and locale together: French is kept for AFRICA but becomes English in
// EUROPE, and THAILAND gives "th" even to an English reader.
test.each([
  { region: 'EUROPE', locale: 'zh_tc', word: 'tc' },
  { region: 'EUROPE', locale: 'zh_cn', word: 'tc' },
  { region: 'EUROPE', locale: 'fr', word: 'en' },
  { region: 'AFRICA', locale: 'fr', word: 'fr' },
  { region: 'MALAYSIA', locale: 'jp', word: 'en' },
  { region: 'THAILAND', locale: 'en', word: 'th' },
])('the client centre of $region speaks "$word" to a reader of $locale', async ({ region, locale, word }) => {
  authStore.setState({ accessToken: 'a', companyId: '20' })
  appStore.setState({ locale: locale as never })
  appContentStore.setState({ clientCenter: { 20: 'https://c.test/:lang' } })
  accountStageStore.setState({ clientInfo: { regions: [{ region }] } as never })
  expect(await buildMarginUrl('marginIn')).toContain(`https://c.test/${word}/webview`)
})

test.each([
  { what: 'that hangs', answer: 'never' as const },
  { what: 'that fails', answer: 'no answer' as const },
])('a log-in service $what keeps nobody from his money', async ({ answer }) => {
  jest.useFakeTimers()
  authStore.setState({ accessToken: 'a', companyId: '20' })
  appContentStore.setState({ clientCenter: { 20: 'https://c.test' } })
  backEnd.on('GET /api/acs/info', answer)
  // Not awaited yet: the clock is a fake one, and the promise could wait for a timer that only the
  // next lines move.
  const opened = buildMarginUrl('marginIn')
  // Lets the steps already due run, so that the two seconds are counted from a request under way.
  await jest.advanceTimersByTimeAsync(0)
  await jest.advanceTimersByTimeAsync(2000)
  expect(await opened).toContain('token=a&')
  // Long after the address is there, the request may still fail; that must neither show a toast
  // nor leave the loading state on.
  await jest.advanceTimersByTimeAsync(15_000)
  expect([toastStore.getState().text, systemContextStore.getState().globalLoading]).toEqual(['', false])
  jest.useRealTimers()
})
