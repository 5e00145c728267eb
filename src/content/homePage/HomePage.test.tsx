import { within } from '@testing-library/react-native'
import { config } from '@/core/config'
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, appStore, authStore, systemContextStore, tradeRelatedStore } from '@/core/state'
import { hideToast, toastStore } from '@/core/toast'
import { trackingClass } from '@/core/tracking'
import {
  act,
  appState,
  backEnd,
  fillSymbols,
  fireEvent,
  network,
  openRoute,
  press,
  pull,
  pushQuote,
  renderScreen,
  screen,
  settle,
} from '@/testing'
import { held } from '@/testing/account'
import { webPages } from '@/testing/webPage'
import { HomePage } from './HomePage'

jest.mock('@/platform/WebPage', () => require('@/testing/webPage'))

const call = (path: string) => `GET /app/app-api/content/${path}`
const strategy = (title: string, direction?: string) => ({
  analysis: { content: { header: { option: { watch: [{ _: direction }] } }, story: { title, keywords: 'EUR/USD' } } },
})
const strategies = (...article: unknown[]) => backEnd.data({ items: { article } })
const product = [{ 'img-green': '/green.png', 'img-red': '/red.png', 'hot-index': 2 }]

async function open() {
  const others = [
    'WEBVIEW_PAGE',
    'TRADE_DETAIL',
    'NOTI_LISTING',
    'NEWS_ANALYSIS_DETAIL',
    'REGISTER_MANUAL_VERIFY',
  ] as const
  renderScreen('HOME_BTM_TAB', HomePage, undefined, [...others])
  await settle()
}
async function choose(name: string) {
  fireEvent.press(screen.getByRole('tab', { name }))
  await settle()
}
function logIn() {
  authStore.setState({ accessToken: 'token' })
  accountStageStore.setState({ clientInfo: { id: 7 } as never })
}
beforeEach(() => {
  trackingClass.trackingPool = []
  for (const path of ['banners', 'announcements', 'analysis']) backEnd.on(call(path), backEnd.data([]))
  backEnd.on(call('trading-central'), strategies())
  backEnd.on('GET /api/as/sub-acc-open/stage', backEnd.data({}))
})

test('a pull loads all anew; banners stay when that fails, and lead to their pages', async () => {
  const banners = [{ image: '/a.png' }, { image: '/b.png', linkUrl: 'https://b.test' }]
  backEnd.on(call('banners'), backEnd.data(banners), backEnd.refusal('APP-001'))
  await open()
  const before = backEnd.calls().length
  await pull()
  await settle()
  const asked = backEnd.calls().slice(before)
  expect(asked.map(({ path }) => path.split('/').at(-1)).sort()).toEqual(['banners', 'hot-products', 'trading-central'])
  expect(screen.queryByLabelText('Loading')).toBeNull()

  await press('Promotion 1')
  expect(openRoute()?.name).toBe('HOME_BTM_TAB')
  await press('Promotion 2')
  await settle()
  expect(openRoute()).toMatchObject({ name: 'WEBVIEW_PAGE', params: { url: 'https://b.test', title: '' } })
  expect(trackingClass.trackingPool.map(({ screenName }) => screenName)).toEqual([
    'page_home',
    'home_btm_tab_homecarousel_0',
    'home_btm_tab_homecarousel_1',
  ])
})

test.each([
  { left: [12, 0], back: [12, 59], isOld: false },
  { left: [12, 0], back: [13, 0], isOld: true },
  { left: [23, 50], back: [24, 5], isOld: true },
  { left: [23, 50], back: [24, 5], isOld: true, isPulled: true },
])('content left at $left and seen again at $back is out of date: $isOld', async ({ left, back, isOld, isPulled }) => {
  const clock = jest.spyOn(Date, 'now')
  const at = ([hours, minutes]: number[]) => clock.mockReturnValue(new Date(2026, 0, 5, hours, minutes).getTime())
  backEnd.on(call('trading-central'), strategies(strategy('Euro')), backEnd.refusal('APP-001'))
  at(left)
  await open()
  at(back)
  if (isPulled) await pull()
  else act(() => appState.set('active'))
  await settle()
  expect([!!screen.queryByText('Euro'), !!screen.queryByText('Retry')]).toEqual([!isOld, isOld])
  expect(backEnd.calls(call('banners'))).toHaveLength(isOld ? 2 : 1)
  clock.mockRestore()
})

test('a widget whose script does not come says so, and can be tried again', async () => {
  await open()
  await choose('Calendar')
  act(() => webPages.at(-1)?.say('failed'))
  await press('Retry')
  expect(webPages).toHaveLength(2)
  const isCovered = ['another text', 'there'].map(text => {
    act(() => webPages.at(-1)?.say(text))
    return !!screen.queryByText('This could not be loaded')
  })
  expect(isCovered).toEqual([true, false])
})

test('a client sees the latest announcement; the review mode hides it, and the indices with it', async () => {
  backEnd.on(call('announcements'), backEnd.data([{ id: 1, title: 'Holiday', publishDate: '2026-03-04T12:00:00' }]))
  await open()
  expect(backEnd.calls(call('announcements'))).toEqual([])
  act(logIn)
  expect(await screen.findByText('Holiday')).toBeTruthy()
  expect(screen.getByText('03-04')).toBeTruthy()
  await press('Indices')
  act(() => systemContextStore.setState({ kvfr: true }))
  await settle()
  expect([screen.queryByText('Holiday'), screen.queryByText('Indices')]).toEqual([null, null])
  expect(backEnd.received(call('trading-central')).at(-1)).toMatchObject({ productType: 'forex' })
})

test('an announcement is read in the language of the app; without one there is no row', async () => {
  backEnd.on(
    call('announcements'),
    backEnd.data([{ id: 1, title: 'Holiday' }]),
    backEnd.data([{ id: 1, title: 'Férié' }]),
  )
  await open()
  act(logIn)
  expect(await screen.findByText('Holiday')).toBeTruthy()
  act(() => appStore.setState({ locale: 'fr' }))
  expect(await screen.findByText('Férié')).toBeTruthy()
  backEnd.on(call('announcements'), backEnd.data([]))
  act(() => appStore.setState({ locale: 'en' }))
  await settle()
  expect([screen.queryByText('Férié'), screen.queryByText('More')]).toEqual([null, null])
})

test('banners that were refused leave no hole, and have their place again at the next try', async () => {
  const late = held(backEnd.data([{ image: '/a.png' }]))
  backEnd.on(call('banners'), backEnd.refusal('APP-001'), late.answer)
  await open()
  expect(screen.queryByTestId('banners')).toBeNull()
  await pull()
  expect(screen.getByTestId('banners')).toBeTruthy()
  late.release()
  expect(await screen.findByRole('button', { name: 'Promotion 1' })).toBeTruthy()
})

test('banners that go on failing are told once, not at each return to the tab', async () => {
  backEnd.on(call('banners'), backEnd.refusal('APP-001'))
  await open()
  expect(toastStore.getState().text).not.toBe('')
  act(hideToast)
  act(() => rootNavigationRef.navigate('NOTI_LISTING', { messageType: 'PROMOTION' }))
  act(() => rootNavigationRef.goBack())
  await settle()
  expect(backEnd.calls(call('banners'))).toHaveLength(2)
  expect(toastStore.getState().text).toBe('')
  await pull()
  await settle()
  expect(toastStore.getState().text).not.toBe('')
})

test('banners, popular products and strategies that got no answer are there once the network is back', async () => {
  backEnd.on(call('banners'), 'no answer', backEnd.data([{ image: '/a.png' }]))
  backEnd.on(call('trading-central'), 'no answer', strategies(strategy('Euro')))
  backEnd.on(call('hot-products'), 'no answer', backEnd.data({ EURUSD: product }))
  pushQuote('EURUSD', { bid: 1.2 })
  await open()
  expect([screen.queryByTestId('banners'), screen.queryByText('Popular')]).toEqual([null, null])
  act(() => network.set({ isConnected: true }))
  expect(await screen.findByRole('button', { name: 'Promotion 1' })).toBeTruthy()
  expect(await screen.findByText('Popular')).toBeTruthy()
  expect(await screen.findByText('Euro')).toBeTruthy()
})

test('promotions ask a guest to log in, and the tabs stay below the log-in', async () => {
  await open()
  await press('Promotion')
  act(() => void systemContextStore.getState().warningAlert?.onConfirmBtnClick?.())
  expect(rootNavigationRef.getRootState()?.routes.slice(1)).toMatchObject([
    { name: 'HOME_BTM_TAB' },
    { name: 'AUTH', params: { screen: 'LOGIN_BY_OTP' } },
  ])
})

test('the bar at the foot leads a client without a live account on to the application', async () => {
  logIn()
  accountStageStore.setState({ accountOverview: { liveAccounts: [], ibAccounts: [] }, isStageKnown: true })
  await open()
  await press('Complete Now')
  expect(openRoute()?.name).toBe('REGISTER_MANUAL_VERIFY')
})

describe('popular products', () => {
  test('are matched by the beginning of a name that has prices; nine at most', async () => {
    const others = [...'ABCDEFGHI'].map(letter => `${letter}X`)
    const keys = ['XAUUSD.x', 'NONE', ...others]
    backEnd.on(call('hot-products'), backEnd.data(Object.fromEntries(keys.map(key => [key, product]))))
    await open()
    expect(screen.queryByText('Popular')).toBeNull()
    act(() => {
      fillSymbols({ symbol: 'XAUUSD.old' })
      for (const symbol of ['XAUUSD-S', 'XAUUSD', ...others]) pushQuote(symbol, { bid: 1 })
    })
    const rows = within(screen.getByTestId('popular')).getAllByRole('button')
    expect([rows.length, screen.getAllByTestId('dot').length]).toEqual([9, 3])
    expect(screen.queryByText('IX')).toBeNull()
    await press(/XAUUSDS/)
    expect(openRoute()).toMatchObject({
      name: 'TRADE_DETAIL',
      params: { symbol: 'XAUUSD-S', isLandscapeModeOn: false },
    })
  })

  test('show mid price, change and trend, and rest behind another screen', async () => {
    backEnd.on(call('hot-products'), backEnd.data({ EURUSD: product }))
    tradeRelatedStore.setState({ YSTPrice: { EURUSD: { bid: 1, ask: 1 } } })
    pushQuote('EURUSD', { bid: 1.1999, ask: 1.2001 })
    await open()
    const row = () => screen.getByTestId('popular', { includeHiddenElements: true })
    const picture = () => row().findByType('img').props.src
    expect(row()).toHaveTextContent(/1\.2\+20%$/)
    expect(picture()).toBe('https://broker.test/red.png')
    await press(/EURUSD/)
    act(() => pushQuote('EURUSD', { bid: 0.987 }))
    expect(row()).toHaveTextContent(/1\.2\+20%$/)
    act(() => rootNavigationRef.goBack())
    await settle()
    expect(row()).toHaveTextContent(/0\.987-1\.3%$/)
    expect(picture()).toBe('https://broker.test/green.png')
  })

  test('a refusal tells nothing and logs nobody out', async () => {
    logIn()
    backEnd.on(call('hot-products'), backEnd.refusal('ACS-003'))
    await open()
    expect(authStore.getState().needForceLogout?.value).toBeFalsy()
    expect(screen.queryByRole('alert')).toBeNull()
  })
})

describe('strategies', () => {
  test('the list says that it is empty', async () => {
    await open()
    expect(screen.getByText('No record found')).toBeTruthy()
  })

  test("after a refusal, a filter shows neither the last one's strategies nor none, but offers to retry", async () => {
    const refusal = backEnd.refusal('APP-001')
    const [euro, gold] = [strategies(strategy('Euro')), strategies(strategy('Gold'))]
    const late = held(gold)
    backEnd.on(call('trading-central'), euro, refusal, gold, euro, late.answer)
    await open()
    await press('Bullion')
    await settle()
    expect([screen.queryByText('Euro'), screen.queryByText('No record found')]).toEqual([null, null])
    await press('Retry')
    expect(await screen.findByText('Gold')).toBeTruthy()
    for (const filter of ['Forex', 'Bullion']) await press(filter)
    expect(screen.queryByText('Retry')).toBeNull() // the last answer was none
    late.release()
    await settle()
  })

  test('are seven at most; one that lacks fields shows without them, and without a direction', async () => {
    const many = [...'cdefghij'].map(title => strategy(title, '1'))
    backEnd.on(call('trading-central'), strategies(strategy('a'), {}, strategy('b', '0'), ...many))
    await open()
    expect(screen.getAllByText(/^[a-j]$/).map(text => text.props.children)).toEqual([...'abcdef'])
    expect([screen.getAllByTestId('rising').length, screen.getAllByTestId('falling').length]).toEqual([4, 1])
  })

  test('are those of the filter pressed last, which outlasts a visit to another tab', async () => {
    const late = held(strategies(strategy('Gold')))
    backEnd.on(call('trading-central'), strategies(strategy('Euro')), late.answer, strategies(strategy('Brent')))
    await open()
    await press('Bullion')
    expect(screen.queryByText('Euro')).toBeNull()
    await press('Crude Oil')
    await settle()
    late.release()
    await settle()
    expect([!!screen.queryByText('Brent'), !!screen.queryByText('Gold')]).toEqual([true, false])
    await choose('Analysis')
    await choose('Strategy')
    const oil = { product: 'Brent (ICE),Crude Oil (WTI)', productType: 'commodities' }
    expect(backEnd.received(call('trading-central'))).toMatchObject([
      { product: 'null', productType: 'forex' },
      { product: 'gold,silver', productType: 'commodities' },
      oil,
      oil,
    ])
  })
})

test('an analysis is cut after twenty characters without its tags, and opens whole', async () => {
  const row = {
    id: 5,
    title: 'x'.repeat(21),
    description: '<p class="lead">Twelve signs</p><b',
    pubtime: '2026-03-04T12:00:00',
  }
  backEnd.on(call('analysis'), backEnd.data([row, { id: 6 }]))
  backEnd.on(call('analysis/5'), backEnd.data({ content: 'All of it' }))
  await open()
  await choose('Analysis')
  const [first, bare] = within(screen.getByTestId('analysis')).getAllByRole('button')
  expect(first).toHaveTextContent(`${'x'.repeat(20)}...Twelve signs2026.3.4Details`)
  expect(bare).toHaveTextContent('Details')
  await press(/Twelve signs/)
  expect(openRoute()).toMatchObject({ name: 'NEWS_ANALYSIS_DETAIL', params: { data: { content: 'All of it' } } })
  expect(systemContextStore.getState().globalLoading).toBe(false)
})

test('analyses that were refused are not none', async () => {
  backEnd.on(call('analysis'), backEnd.refusal('APP-001'), backEnd.data([{ id: 5, title: 'Gold' }]))
  await open()
  await choose('Analysis')
  expect(screen.queryByText('No record found')).toBeNull()
  await press('Retry')
  expect(await screen.findByText('Gold')).toBeTruthy()
})

test("in Chinese the news are the broker's page, whose height only grows", async () => {
  const setting = jest.replaceProperty(config, 'NEWS_URL', 'https://news.test')
  await open()
  await choose('News')
  expect(webPages.at(-1)?.html).toContain('"feedMode":"all_symbols"')
  act(() => appStore.setState({ locale: 'zh_tc' }))
  expect(webPages.at(-1)?.url).toBe('https://news.test')
  const heights = ['0', '1200', '900', 'tall', '1500'].map(text => {
    act(() => webPages.at(-1)?.say(text))
    return screen.getByTestId('own-page').props.style.at(-1).height
  })
  expect(heights).toEqual([0, 1200, 1200, 1200, 1500])
  setting.restore()
})
