import { toastStore } from '@/core/toast'
import { backEnd } from '@/testing'
import { otpApi } from './useOtp'

const SEND = 'POST /api/acs/otp/send'
const VERIFY = 'POST /api/acs/otp/verify'
const receiver = { action: 'auth', receiver: '86-13800138000' } as const
const told = () => toastStore.getState().text

const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString()

test.each([
  { data: { nextRetryTimestamp: inSeconds(90.6) }, sent: 90, refused: 90 },
  { data: { nextRetryTimestamp: new Date(inSeconds(90.6)).getTime() }, sent: 90, refused: 90 },
  { data: { nextRetryTimestamp: String(new Date(inSeconds(90.6)).getTime()) }, sent: 90, refused: 90 },
  { data: { nextRetryTimestamp: inSeconds(-1) }, sent: 120, refused: 0 },
  { data: { nextRetryTimestamp: 'soon' }, sent: 120, refused: 0 },
  { data: { nextRetryTimestamp: inSeconds(3660) }, sent: 120, refused: 120 }, // the phone's clock is slow
  { data: { nextRetryTimestamp: inSeconds(-3540) }, sent: 120, refused: 120 }, // … or fast
  { data: {}, sent: 120, refused: 120 },
  { data: null, sent: 120, refused: 120 },
])('a code with $data leaves $sent seconds to wait, a refusal $refused', async ({ data, sent, refused }) => {
  jest.useFakeTimers({ now: new Date(inSeconds(0)), doNotFake: ['setTimeout', 'setImmediate', 'nextTick'] })
  backEnd.on(SEND, backEnd.data(data), backEnd.refusal('ACS-121', 400, data))
  const successAction = jest.fn()
  const failAction = jest.fn()
  const send = () => otpApi.generateOtp({ requestBody: { ...receiver, receiverType: '2' }, successAction, failAction })
  await send()
  await send()
  jest.useRealTimers()
  expect(Math.abs(successAction.mock.calls[0]?.[0] - sent)).toBeLessThanOrEqual(1)
  expect(Math.abs(failAction.mock.calls[0]?.[0].seconds - refused)).toBeLessThanOrEqual(1)
  expect(told()).toMatch(/\(ACS-121\)$/)
})

test('without an answer a code can be asked for again at once', async () => {
  backEnd.on(SEND, 'no answer')
  const failAction = jest.fn()
  await otpApi.generateOtp({ requestBody: { ...receiver, receiverType: '2' }, failAction })
  expect(failAction).toHaveBeenCalledWith(expect.objectContaining({ seconds: 0 }))
  expect(told()).not.toBe('')
})

test.each([
  { data: { remainVerifyCount: 2 }, message: /^Incorrect .* \(ACS-110\)$/ },
  { data: { remainVerifyCount: 0 }, message: /^(?!Incorrect).* \(ACS-110\)$/ },
  { data: null, message: /\(ACS-109\)$/ },
])('a refused code with $data tells $message', async ({ data, message }) => {
  backEnd.on(VERIFY, backEnd.refusal('ACS-109', 400, data))
  await otpApi.verifyOtp({ requestBody: { ...receiver, otp: '123456' } })
  expect(told()).toMatch(message)
})
