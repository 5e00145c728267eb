// The phone files of the device services, against their libraries' ways.
import * as keyStore from '@sbaiahmed1/react-native-biometrics'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { CameraView as Preview } from 'expo-camera'
import * as MediaLibrary from 'expo-media-library'
import * as Network from 'expo-network'
import * as Notifications from 'expo-notifications'
import { DeviceEventEmitter, Keyboard, NativeModules, Platform, StyleSheet, Text, TextInput } from 'react-native'
import Pdf from 'react-native-pdf'
import { request } from 'react-native-permissions'
import { WebView } from 'react-native-webview'
import type { ReactTestInstance } from 'react-test-renderer'
import { startAppEvents } from '@/platform/appEvents'
import { createKeys, sign } from '@/platform/biometrics'
import { CameraView } from '@/platform/CameraView'
import { onNetworkChange } from '@/platform/network'
import { PdfView } from '@/platform/PdfView'
import { requestPublicStoragePermission } from '@/platform/photoLibrary'
import { listen } from '@/platform/push'
import { revealField } from '@/platform/revealField'
import { seal, unseal } from '@/platform/vault'
import { WebPage } from '@/platform/WebPage'
import { AboveKeyboard } from '@/ui/frame/AboveKeyboard'
import { Layer } from '@/ui/overlays/Layer'

jest.mock('@sbaiahmed1/react-native-biometrics')
jest.mock('expo-notifications')
jest.mock('@/platform/publicKey')
beforeEach(() => jest.clearAllMocks())

test('the key pair is bound to the faces of this moment', async () => {
  jest.mocked(keyStore.createKeys).mockResolvedValue({ publicKey: '' })
  await createKeys()
  expect(jest.mocked(keyStore.createKeys).mock.calls[0]).toContain('strong')
})

test.each([
  { errorCode: 'BIOMETRY_CURRENT_SET_CHANGED', deleted: 1 },
  { error: 'Signing failed: Key permanently invalidated', deleted: 1 },
  { errorCode: 'USER_CANCEL', deleted: 0 },
])('a void key pair goes, one that the user did not use stays (%j)', async ({ deleted, ...answer }) => {
  jest.mocked(keyStore.verifyKeySignature).mockResolvedValue({ success: false, ...answer })
  expect(await sign('10;7', { title: '', cancel: '' })).toBeUndefined()
  expect(keyStore.deleteKeys).toHaveBeenCalledTimes(deleted)
})

test('a sealed text comes back as it was', async () => {
  expect(await unseal(await seal('{"token":"a.b"}'))).toEqual({ state: 'opened', text: '{"token":"a.b"}' })
})

test('a signature that the key store refuses a moment too early is tried once more', async () => {
  const refused = { success: false, error: 'Failed to generate signature: Key user not authenticated' }
  const verify = jest.mocked(keyStore.verifyKeySignature)
  verify.mockResolvedValueOnce(refused).mockResolvedValueOnce({ success: true, signature: 'signed' })
  expect(await sign('10;7', { title: '', cancel: '' })).toBe('signed')
  verify.mockClear().mockResolvedValue(refused)
  expect(await sign('10;7', { title: '', cancel: '' })).toBeUndefined()
  expect(verify).toHaveBeenCalledTimes(2)
})

describe('the keyboard', () => {
  /** On a screen 800 points high it begins at 500. Android says of a closed one that it begins above the system's buttons. */
  const keyboard = (event: 'Show' | 'Hide', screenY = event === 'Show' ? 500 : 750) =>
    act(() => {
      for (const when of Platform.OS === 'ios' ? ['Will', 'Did'] : ['Did'])
        DeviceEventEmitter.emit(`keyboard${when}${event}`, { endCoordinates: { screenY }, duration: 0 })
    })
  const paddingOf = (page: ReactTestInstance) => StyleSheet.flatten(page.props.style).paddingBottom
  function renderPage() {
    render(<AboveKeyboard testID="page" />)
    const page = screen.getByTestId('page')
    fireEvent(page, 'layout', { nativeEvent: { layout: { x: 0, y: 0, width: 400, height: 800 } } })
    return page
  }
  afterEach(() => keyboard('Hide'))

  test('lies over no page, and leaves no strip behind', () => {
    const page = renderPage()
    keyboard('Show')
    expect(paddingOf(page)).toBe(300)
    keyboard('Hide')
    expect(paddingOf(page)).toBe(0)
  })

  test('lies over no page that comes while it is open', () => {
    keyboard('Show')
    expect(paddingOf(renderPage())).toBe(300)
  })

  test('closes when a dialog opens, whose buttons it would hide', () => {
    const dismiss = jest.spyOn(Keyboard, 'dismiss')
    render(<Layer level="loading">{null}</Layer>)
    expect(dismiss).not.toHaveBeenCalled()
    render(<Layer level="alert">{null}</Layer>)
    expect(dismiss).toHaveBeenCalled()
  })

  test.each([
    { name: 'under it', top: 600, scrolled: 50, wanted: 324 },
    { name: 'above it', top: 300, scrolled: 50, wanted: undefined },
  ])('a field of several lines $name ends up above it (iOS)', ({ top, scrolled, wanted }) => {
    const at = (y: number) => ({
      measureInWindow: (tell: (...place: number[]) => void) => tell(0, y, 400, 100),
    })
    const start = 100 // below the header
    const field = at(start + top - scrolled)
    const scrollTo = jest.fn()
    const scroller = { ...at(start), getInnerViewRef: () => at(start - scrolled), scrollTo }
    jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(field as never)
    revealField(scroller, field)
    keyboard('Show')
    expect(scrollTo.mock.calls).toEqual(Platform.OS === 'ios' && wanted ? [[{ y: wanted }]] : [])
  })
})

test.each([
  { answer: 'granted', starts: 1 },
  { answer: 'blocked', starts: 0 },
] as const)(
  'an iPhone whose user answers "$answer" to tracking starts the advertising service $starts times',
  async ({ answer, starts }) => {
    jest.mocked(request).mockResolvedValue(answer)
    await startAppEvents('4711')
    expect(NativeModules.FBSettings.initializeSDK).toHaveBeenCalledTimes(Platform.OS === 'ios' ? starts : 1)
  },
)

test('network changes are heard after all earlier listeners have gone, and each only once', () => {
  const remove = jest.fn()
  const subscribe = jest.mocked(Network.addNetworkStateListener).mockReturnValue({ remove })
  const [gone, present] = [jest.fn(), jest.fn()]
  onNetworkChange(gone)()
  onNetworkChange(present)
  const report = (isConnected: boolean) => subscribe.mock.calls[0]?.[0]({ isConnected })
  report(false)
  expect([gone, present, remove].map(({ mock }) => mock.calls.length)).toEqual([0, 1, 0])
  for (const isConnected of [true, true, true]) report(isConnected)
  expect(present).toHaveBeenCalledTimes(2)
})

test.each([
  { content: { data: { type: 'MESSAGE_SEND', id: '12_3' } }, trigger: null },
  { content: { data: null }, trigger: { payload: { type: 'MESSAGE_SEND', id: '12_3' } } },
  { content: {}, trigger: { remoteMessage: { data: { type: 'MESSAGE_SEND', id: '12_3' } } } },
])('a notice is read wherever the system puts its fields (%#)', request => {
  jest.mocked(Notifications.getLastNotificationResponse).mockReturnValue({ notification: { request } } as never)
  const heard = jest.fn()
  listen(heard)
  expect(heard.mock.calls[0][0].extras).toEqual({ type: 'MESSAGE_SEND', id: '12_3' })
})

test.each([28, 30])('only iPhones and old Androids ask before a picture is saved (version %d)', async version => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version)
  const ask = jest.spyOn(MediaLibrary, 'requestPermissionsAsync').mockResolvedValue({ granted: false } as never)
  const isAsked = Platform.OS === 'ios' || version < 29
  expect(await requestPublicStoragePermission()).toBe(!isAsked)
  expect(ask).toHaveBeenCalledTimes(isAsked ? 1 : 0)
})

test.each([
  { use: 'photos', onCode: undefined, lens: 'Back Triple Camera' },
  { use: 'codes', onCode: jest.fn(), lens: undefined },
])('an iPhone Pro takes its combined camera for photos alone ($use)', ({ onCode, lens }) => {
  render(<CameraView onCode={onCode} />)
  const preview = screen.UNSAFE_getByType(Preview)
  fireEvent(preview, 'availableLensesChanged', { lenses: ['Back Camera', 'Back Dual Camera', 'Back Triple Camera'] })
  expect(preview.props.selectedLens).toBe(lens)
})

test('a document that was kept but can’t be drawn is fetched anew before it counts as missing', () => {
  const onError = jest.fn()
  render(<PdfView url="https://broker.example/terms.pdf" title="Terms" onError={onError} />)
  const viewer = () => screen.UNSAFE_getByType(Pdf)
  fireEvent(viewer(), 'error')
  expect(viewer().props.source).toMatchObject({ cache: false })
  expect(onError).not.toHaveBeenCalled()
  fireEvent(viewer(), 'error')
  expect(onError).toHaveBeenCalled()
})

describe('a web page', () => {
  const view = () => screen.UNSAFE_getByType(WebView)

  test.each([
    { page: { html: '<p>' }, sender: 'about:blank', heard: 1 },
    { page: { html: '<p>' }, sender: 'https://other.example/', heard: 0 },
    { page: { url: 'https://news.example/a?b' }, sender: 'https://news.example', heard: 1 },
    { page: { url: 'https://news.example/a?b' }, sender: 'https://news.example.other.example/a', heard: 0 },
    { page: { url: 'https://news.example/a?b' }, sender: 'null', heard: 0 },
  ])('is the only one that is heard ($page, $sender)', ({ page, sender, heard }) => {
    const onMessage = jest.fn()
    render(<WebPage {...page} onMessage={onMessage} />)
    fireEvent(view(), 'message', { nativeEvent: { url: sender, data: 'text' } })
    expect(onMessage).toHaveBeenCalledTimes(heard)
  })

  test('keeps to itself when it is private; others leave the cookies and storage of Android alone', () => {
    const isAlone = () => !!view().props.incognito
    render(<WebPage isPrivate url="https://chat.example" />)
    expect(isAlone()).toBe(true)
    render(<WebPage url="https://news.example" />)
    expect(isAlone()).toBe(Platform.OS === 'ios')
  })

  test('that can’t be reached says so in the app’s own words, and begins again at its address', () => {
    const renderFailure = (retry: () => void) => <Text onPress={retry}>Try again</Text>
    render(<WebPage url="https://centre.example/deposit" renderFailure={renderFailure} />)
    jest.spyOn(console, 'warn').mockImplementationOnce(() => {}) // by the library
    const failure = { persist() {}, isDefaultPrevented: () => false, nativeEvent: { code: -1009, description: '' } }
    const first = view()
    fireEvent(screen.UNSAFE_getByProps({ messagingEnabled: true }), 'loadingError', failure)
    fireEvent.press(screen.getByText('Try again'))
    expect(screen.queryByText('Try again')).toBeNull()
    expect(view() === first).toBe(false)
  })

  test('loads anew when the system has ended it', () => {
    const onRestart = jest.fn()
    render(<WebPage html="<p>" onRestart={onRestart} />)
    const first = view()
    fireEvent(first, Platform.OS === 'ios' ? 'contentProcessDidTerminate' : 'renderProcessGone')
    expect(view() === first).toBe(false)
    expect(onRestart).toHaveBeenCalled()
  })
})
