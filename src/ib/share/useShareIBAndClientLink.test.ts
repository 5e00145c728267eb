/*
 * Calls `shareIbLink` without rendering anything, with the clipboard and the other apps mocked,
 * and checks what each way of sharing hands over. Alerts and toasts are read from their stores.
 * Before each test the mocks are reset so that they succeed, and a test changes only what it wants
 * to fail.
 */
import { systemContextStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { copyText } from '@/platform/clipboard'
import { canOpenApp, openApp, sendToMessenger } from '@/platform/otherApps'
import { type ShareLinkType, useShareIBAndClientLink } from './useShareIBAndClientLink'

jest.mock('@/platform/clipboard', () => ({ copyText: jest.fn() }))
jest.mock('@/platform/otherApps', () => ({ canOpenApp: jest.fn(), openApp: jest.fn(), sendToMessenger: jest.fn() }))

/**
 * The `&` is there for the encoding test: left as it is, it would end the `text` parameter of a
 * URL.
 */
const link = 'https://ib.test/?token=AB12&x'
/**
 * The hook can be called outside a component, because it uses no React state or effect.
 */
const share = (type: keyof typeof ShareLinkType, isIbLink = true) =>
  useShareIBAndClientLink().shareIbLink({ type, isIbLink, link, code: 'AB12' })
const warning = () => systemContextStore.getState().warningAlert

beforeEach(() => {
  jest.mocked(copyText).mockReset().mockResolvedValue(true)
  jest.mocked(canOpenApp).mockReset().mockResolvedValue(true)
  jest.mocked(openApp).mockReset().mockResolvedValue()
})

test.each([
  ['LINE', true, 'line://msg/text/', 'IB'],
  ['TELEGRAM', false, 'tg://msg?text=', 'Client'],
] as const)('%s gets the whole message, encoded', async (type, isIbLink, start, invited) => {
  await share(type, isIbLink)
  // Splitting at the expected start leaves '' before it when the URL begins with it, and the
  // encoded message after it.
  const [before, text = ''] = jest.mocked(openApp).mock.calls[0]?.[0].split(start) ?? []
  expect([before, /[\s&?【]/.test(text)]).toEqual(['', false])
  for (const part of [`Korvel ${invited} Account`, `\n${link}`, '【AB12】'])
    expect(decodeURIComponent(text)).toContain(part)
})

test('Messenger gets the link beside the message, which can be pasted too', async () => {
  await share('FB_MESSENGER')
  const [{ message, url } = {}] = jest.mocked(sendToMessenger).mock.calls[0] ?? []
  expect([url, message?.includes('【AB12】'), message?.includes(link)]).toEqual([link, true, false])
  expect(copyText).toHaveBeenCalledWith(message)
})

test.each([
  ['WECHAT', 'weixin://'],
  ['QQ', 'mqq://'],
] as const)('%s opens after Confirm, with the message on the clipboard', async (type, url) => {
  await share(type)
  expect(copyText).toHaveBeenCalledWith(expect.stringContaining(link))
  expect(openApp).not.toHaveBeenCalled()
  // Takes the place of the press on Confirm, which must both clear the alert and open the app.
  warning()?.onConfirmBtnClick?.()
  expect([warning(), jest.mocked(openApp).mock.calls]).toEqual([undefined, [[url]]])
})

test('without the app nothing is copied', async () => {
  jest.mocked(canOpenApp).mockResolvedValue(false)
  await share('WECHAT')
  expect(warning()).toMatchObject({ title: 'Please install the application.', image: 'WARNING' })
  expect(copyText).not.toHaveBeenCalled()
})

test("a clipboard that refuses isn't called a success", async () => {
  jest.mocked(copyText).mockResolvedValue(false)
  await share('COPY')
  expect(toastStore.getState().text).toMatch(/System Error/)
})
