/*
 * Renders the providers of the start under fake timers against a simulated back end, and checks
 * what they leave in the stores, in the storage and among the calls. A test queues its answers
 * with backEnd.on before it renders; they are used up in order, the last one serves all later
 * calls, and a second backEnd.on for the same call replaces the first. Time moves only through
 * pass, so retries and delays happen exactly where a test lets them.
 */
import { render } from '@testing-library/react-native'
import { Appearance, Text } from 'react-native'
import { logOut } from '@/core/account/logOut'
import { getStaticContent } from '@/core/api/staticContent'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import {
  accountStageStore,
  appContentStore,
  appStore,
  authStore,
  setLanguage,
  systemContextStore,
  systemStore,
} from '@/core/state'
import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import * as i18n from '@/i18n'
import { translator } from '@/i18n'
import * as device from '@/platform/device'
import * as push from '@/platform/push'
import { act, appState, backEnd, network, screen } from '@/testing'
import { held } from '@/testing/account'
import { AppContentProvider } from './AppContentProvider'
import { AppProvider } from './AppProvider'
import { SystemProvider } from './SystemProvider'

const { LOCALE, SCREEN_AWAKE, THEME, SYMBOL_NAME } = ASYNC_STORAGE_KEY
/**
 * Moves the fake clock on and lets the promises that settle meanwhile run, inside act, so that the
 * renders they cause are done before the next expectation.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

describe('the first gate', () => {
  const start = () =>
    render(
      <AppProvider>
        <Text>open</Text>
      </AppProvider>,
    )

  // The device's tag counts only while nothing is stored: fr-FR with a stored jp starts in jp.
  // ja-JP gives en although jp is accepted from the storage, and a missing tag gives zh_cn.
  test.each([
    { tag: 'zh-Hant-HK', locale: 'zh_tc' },
    { tag: 'zh-MO', locale: 'zh_cn' },
    { tag: 'ja-JP', locale: 'en' },
    { tag: 'vi-VN', locale: 'vn' },
    { tag: 'es-419', locale: 'sp' },
    { tag: 'fr', locale: 'fr' },
    { tag: undefined, locale: 'zh_cn' },
    { tag: 'fr-FR', stored: 'jp', locale: 'jp' },
  ])('a device set to $tag starts in $locale', async ({ tag, stored, locale }) => {
    jest.spyOn(device, 'languageTag').mockReturnValue(tag as string)
    if (stored) await storeData(LOCALE, stored)
    start()
    await pass(1000)
    expect(screen.getByText('open')).toBeTruthy()
    // The locale has to agree in three places: the store, the translator, and the storage, where a
    // locale taken from the device is written so that the next start finds it.
    expect([appStore.getState().locale, translator.locale, await getData(LOCALE)]).toEqual([locale, locale, locale])
  })

  test('opens with the settings read', async () => {
    await storeData(SCREEN_AWAKE, 'true')
    start()
    expect(screen.queryByText('open')).toBeNull()
    await pass(1)
    expect(screen.getByText('open')).toBeTruthy()
    expect(appStore.getState()).toMatchObject({ screenAwake: true, appInsets: { top: 0 } })
  })

  test('is not held by texts that never come', async () => {
    // The texts never settle here, and the gate must still open within 5 seconds: startLanguage
    // may not wait for them without a limit.
    jest.spyOn(i18n, 'loadDictionary').mockReturnValue(new Promise(() => {}))
    start()
    await pass(5000)
    expect(screen.getByText('open')).toBeTruthy()
  })
})

// Store and translator change together or not at all; a half switch would have the store name a
// language whose texts the translator lacks.
test('a language whose texts can’t be had changes nothing', async () => {
  jest.spyOn(i18n, 'loadDictionary').mockResolvedValue(false)
  expect(await setLanguage('fr')).toBe(false)
  expect([appStore.getState().locale, translator.locale]).toEqual(['en', 'en'])
})

describe('around the screens', () => {
  // No stored theme and an unknown one both take the device's scheme and write it to the storage.
  // A stored "system" is a valid choice and stays, dark device or not.
  test.each([
    { stored: undefined, theme: 'dark' },
    { stored: 'purple', theme: 'dark' },
    { stored: 'system', theme: 'system' },
  ])('on a dark device the stored theme $stored gives $theme', async ({ stored, theme }) => {
    jest.spyOn(Appearance, 'getColorScheme').mockReturnValue('dark')
    if (stored) await storeData(THEME, stored)
    render(<SystemProvider />)
    await pass(0)
    expect([systemContextStore.getState().theme, await getData(THEME)]).toEqual([theme, theme])
  })

  test('a trade-token failure stays for a second; another code starts its own', async () => {
    render(<SystemProvider />)
    const seen: number[] = []
    // Each round lasts 500 ms. 999 still stands at 500; 998 then replaces it and starts a new
    // timer, so it still stands at 1000. Setting 998 again is no change, the timer runs on, and at
    // 1500 the code is back to 0.
    for (const systemStatusCode of [999, 998, 998]) {
      act(() => systemStore.setState({ systemStatusCode }))
      await pass(500)
      seen.push(systemStore.getState().systemStatusCode)
    }
    expect(seen).toEqual([999, 998, 0])
  })
})

describe('the member’s settings', () => {
  beforeEach(() => void jest.replaceProperty(push, 'hasPush', true))
  const POST = 'POST /app/app-api/app/mem-setting'
  const GET = 'GET /app/app-api/app/mem-setting/7'
  const SUMMARY = 'GET /app/app-api/content/noti-summary/7'
  const member = { memberId: '7', companyId: '10', accessToken: 'token' }
  // The registration needs both the token and the client, so they are set in one act. The numeric
  // ids go out as the strings in member.
  const logIn = () =>
    act(() => {
      authStore.setState({ accessToken: 'token' })
      accountStageStore.setState({ clientInfo: { id: 7, companyId: 10 } })
    })

  test('are registered at the log-in, with a language when they have none, and again for a new push id', async () => {
    const setTags = jest.spyOn(push, 'updateTags')
    const settings = { isPromotionEnabled: '1', isNewsEnabled: '0' }
    backEnd.on(POST, backEnd.data(null))
    // The first answer has no languagePreference, so readSettings posts the interface language,
    // zh_cn going out as "sc", and reads the settings once more.
    backEnd.on(GET, backEnd.data(settings), backEnd.data({ ...settings, languagePreference: 'sc' }))
    backEnd.on(SUMMARY, backEnd.data({ summary: [{ total: 3 }] }))
    appStore.setState({ locale: 'zh_cn' })
    render(<SystemProvider />)
    logIn()
    await pass(100)
    // The new push id runs the effect again. Flag and settings are both there by now, so only the
    // POST goes out and the GET stays at two calls.
    act(() => systemContextStore.getState().setJPushToken('device'))
    await pass(100)
    expect(backEnd.received(POST)).toEqual([
      { ...member, pushToken: '' },
      { ...member, languagePreference: 'sc' },
      { ...member, pushToken: 'device' },
    ])
    expect(backEnd.calls(GET)).toHaveLength(2)
    expect(setTags.mock.calls).toEqual([
      [2, ['PROMOTION_EN']],
      [2, ['PROMOTION_SC']],
    ])
    expect(accountStageStore.getState().memberSetting?.languagePreference).toBe('sc')
    expect(systemContextStore.getState().isMemberSettingInit).toBe(true)
    // Without a client the flag goes back to false, so the next log-in fetches settings and inbox
    // afresh.
    act(() => accountStageStore.setState({ clientInfo: undefined }))
    expect(systemContextStore.getState().isMemberSettingInit).toBe(false)
  })

  test('the empty push id of the start never overtakes the phone’s own', async () => {
    // The first POST stays out until release. The one with "device" has to queue behind it: with
    // both out together, the empty id could arrive last and be the one that is kept.
    const slow = held(backEnd.data(null))
    backEnd.on(POST, slow.answer, backEnd.data(null))
    render(<SystemProvider />)
    logIn()
    act(() => systemContextStore.getState().setJPushToken('device'))
    await pass(100)
    expect(backEnd.received(POST)).toEqual([{ ...member, pushToken: '' }])
    slow.release()
    await pass(100)
    expect(backEnd.received(POST)).toContainEqual({ ...member, pushToken: 'device' })
  })

  test('a registration that is still out at a log-out doesn’t put the phone back on the member’s list', async () => {
    const slow = held(backEnd.data(null))
    backEnd.on(POST, slow.answer, backEnd.data(null))
    backEnd.on('POST /api/acs/login', backEnd.data({ accessToken: 'renewed' }))
    backEnd.on('POST /api/acs/logout', backEnd.data(null))
    systemContextStore.getState().setJPushToken('device')
    render(<SystemProvider />)
    logIn()
    await pass(100)
    act(logOut)
    await pass(5000)
    expect(backEnd.received(POST)).toMatchObject([{ pushToken: 'device' }])
    slow.release()
    await pass(5000)
    // The POST of the log-out waits for the one still out, even for 5 seconds, so the empty push
    // id is the last that the back end hears.
    expect(backEnd.received(POST)).toMatchObject([{ pushToken: 'device' }, { pushToken: '' }])
  })

  test.each([{ lost: POST }, { lost: SUMMARY }, { lost: GET }])(
    'are registered in the end when $lost gets no answer',
    async ({ lost }) => {
      backEnd.on(POST, backEnd.data(null))
      const answers: Record<string, object> = {
        [GET]: { languagePreference: 'en' },
        [SUMMARY]: { summary: [{ total: 3 }] },
      }
      for (const [call, data] of Object.entries(answers)) backEnd.on(call, backEnd.data(data))
      // Replaces the answer set above for the lost call: nothing the first time, its usual data
      // the second.
      backEnd.on(lost, 'no answer', backEnd.data(answers[lost]))
      render(<SystemProvider />)
      logIn()
      await pass(1000)
      // The flag is set by the summary's successAction. A lost GET doesn't stop that, as the two
      // go out side by side; without an answer to the POST neither is sent.
      expect(systemContextStore.getState().isMemberSettingInit).toBe(lost === GET)
      await pass(30_000)
      expect(accountStageStore.getState().memberSetting).toEqual({ languagePreference: 'en' })
      expect(systemContextStore.getState().isMemberSettingInit).toBe(true)
      expect(accountStageStore.getState().inboxSummaryTotal).toBe(3)
      expect(backEnd.calls(lost)).toHaveLength(2)
      // A registration that has had its answer isn't repeated when a later call is lost. Only the
      // lost call and the POST are counted, because a lost summary makes the settings be read
      // again too: they are skipped only when flag and settings are both there.
      expect(backEnd.calls(POST)).toHaveLength(lost === POST ? 2 : 1)
    },
  )

  test('that come late don’t take back the language chosen since', async () => {
    // The older read gets its answer last. The read that began last must win, not the one that
    // arrives last, so "fr" stays.
    const late = held(backEnd.data({ languagePreference: 'en' }))
    backEnd.on(GET, late.answer, backEnd.data({ languagePreference: 'fr' }))
    const read = () => memberSettingApi.getMemberSetting({ requestBody: { memberId: '7', accessToken: 'token' } })
    const older = read()
    await read()
    late.release()
    await older
    expect(accountStageStore.getState().memberSetting?.languagePreference).toBe('fr')
  })

  test('of a client who has logged out meanwhile change nothing', async () => {
    const setTags = jest.spyOn(push, 'updateTags')
    const deleteTags = jest.spyOn(push, 'deleteAllTags')
    // Hides the imported logOut within this test and clears just the two stores, so that no calls
    // of a full log-out mix in.
    const logOut = () => {
      authStore.setState({ accessToken: '' })
      accountStageStore.setState({ clientInfo: undefined })
    }
    backEnd.on(POST, backEnd.data(null))
    // The client logs out while the summary is on its way. Its answer then belongs to nobody: the
    // flag stays false, and the settings and the push tags stay untouched.
    backEnd.on(SUMMARY, () => {
      logOut()
      return backEnd.data({ summary: [{ total: 3 }] })
    })
    backEnd.on(GET, backEnd.data({ isPromotionEnabled: '0' }))
    render(<SystemProvider />)
    logIn()
    await pass(100)
    expect(systemContextStore.getState().isMemberSettingInit).toBe(false)
    expect([setTags.mock.calls, deleteTags.mock.calls]).toEqual([[], []])
    expect(accountStageStore.getState().memberSetting).toBeUndefined()
  })
})

describe('static content and reference data', () => {
  const CONTENT = 'GET /app/app-api/app/static-content'
  const BANKS = 'GET /api/ss/bank/all'

  test('give each symbol its name in the interface language', async () => {
    // SymbolName follows the locale: zh_tc takes tc, zh_cn takes sc, and th, which has no entry
    // here, falls back to en. A symbol with neither its language nor en is left out, so USOil
    // shows up for zh_cn alone.
    appContentStore.getState().setSymbolNames({ XAUUSD: { en: 'Gold', tc: '黃金', sc: '黄金' }, USOil: { sc: '原油' } })
    const named = (['zh_tc', 'zh_cn', 'th'] as const).map(locale => {
      appStore.setState({ locale })
      return appContentStore.getState().SymbolName
    })
    expect(named).toEqual([{ XAUUSD: '黃金' }, { XAUUSD: '黄金', USOil: '原油' }, { XAUUSD: 'Gold' }])
  })

  test('the symbols get their names in the end, without anybody doing anything', async () => {
    // Two lost tries and a good third have to fit into 25 seconds, with no return to the app. The
    // null entry must not spoil the names beside it.
    backEnd.on(CONTENT, 'no answer', 'no answer', backEnd.data({ symbolName: { XAUUSD: { en: 'Gold' }, odd: null } }))
    render(<AppContentProvider />)
    await pass(25_000)
    expect(appContentStore.getState().SymbolName).toEqual({ XAUUSD: 'Gold' })
  })

  test('a refusal isn’t asked about every ten seconds, but on the return', async () => {
    // A refusal is an answer, so the asking stops: one call in 60 seconds. The return to the
    // foreground then brings the second.
    backEnd.on(CONTENT, backEnd.refusal('APP-500'), backEnd.data({ symbolName: { XAUUSD: { en: 'Gold' } } }))
    render(<AppContentProvider />)
    await pass(60_000)
    expect(backEnd.calls(CONTENT)).toHaveLength(1)
    act(() => appState.set('active'))
    await pass(100)
    expect(appContentStore.getState().SymbolName).toEqual({ XAUUSD: 'Gold' })
  })

  test('what hasn’t arrived is asked for again on the return, and nothing else', async () => {
    await storeData(SYMBOL_NAME, '{"XAUUSD":{"en":"Gold"}}')
    // The first answer has no content at all, the second has wrong forms among good ones. In the
    // lot sizes "1" becomes the number 1 and null is dropped, and filterWords ends as an empty
    // list.
    backEnd.on(
      CONTENT,
      { status: 200 },
      backEnd.data({ symbol: { XAUUSD: ['1', null], EURUSD: null }, symbolName: 'odd', filterWords: null }),
    )
    // An error status, a page instead of data, an object where a list belongs and a lost call:
    // none of them counts as arrived, and only the fifth answer does.
    backEnd.on(
      BANKS,
      { status: 500 },
      { text: '<html>' },
      backEnd.data({}),
      'no answer',
      backEnd.data([{ code: 'A', name: 'Bank', location: 'HK' }]),
    )
    backEnd.on('GET /api/ss/bank/location', backEnd.data([]))
    backEnd.on('GET /api/ss/application/data/phone-area-code', backEnd.data([{ name: 'China', areaCode: '86' }]))
    render(<AppContentProvider />)
    // The provider by itself calls getStaticContent only on a return, so the test calls it here to
    // set the banks and the other lists going at once.
    getStaticContent()
    await pass(2500)
    expect(backEnd.calls(BANKS)).toHaveLength(3)
    act(() => appState.set('active')) // its fourth try is still to come
    await pass(10_000)
    // The return falls between two tries and must not start a second series beside the first: the
    // banks stand at 4 calls.
    expect([backEnd.calls(BANKS).length, backEnd.calls(CONTENT).length]).toEqual([4, 2])
    act(() => network.set({ isConnected: true }))
    await pass(10_000)
    act(() => appState.set('active'))
    await pass(10_000)
    // Banks 5, content 2, locations 1, area codes 1. The empty list of locations counts as
    // arrived, and the last return asks for nothing more.
    expect(backEnd.calls()).toHaveLength(5 + 2 + 1 + 1)
    expect(appContentStore.getState()).toMatchObject({
      bankMetaData: [{ code: 'A', name: 'Bank', location: 'HK' }],
      phoneAreaCode: [{ name: 'China', areaCode: '86' }],
      symbolLot: { XAUUSD: [1] },
      SymbolName: { XAUUSD: 'Gold' }, // a wrong form changes nothing
      filterWords: [],
    })
    act(() => screen.unmount())
    expect(await getData(SYMBOL_NAME)).toBe('{"XAUUSD":{"en":"Gold"}}')
  })
})
