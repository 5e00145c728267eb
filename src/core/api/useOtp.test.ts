/*
 * Checks the waiting time and the message that sending and verifying a one-time code lead to,
 * against a scripted back end. The tests queue replies with `backEnd.on`, call `otpApi`, then read
 * what the actions received and what the shared toast store says.
 */
import { toastStore } from '@/core/toast'
import { backEnd } from '@/testing'
import { otpApi } from './useOtp'

const SEND = 'POST /api/acs/otp/send'
const VERIFY = 'POST /api/acs/otp/verify'
const receiver = { action: 'auth', receiver: '86-13800138000' } as const
const told = () => toastStore.getState().text

/**
 * The table below calls this while the file loads, so its instants are a little nearer by the time
 * a test runs. The 0.6 of 90.6 absorbs that much delay before truncation would turn 90 into 89.
 */
const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString()

test.each([
  { data: { nextRetryTimestamp: inSeconds(90.6) }, seconds: 90 },
  { data: { nextRetryTimestamp: new Date(inSeconds(90.6)).getTime() }, seconds: 90 },
  { data: { nextRetryTimestamp: String(new Date(inSeconds(90.6)).getTime()) }, seconds: 90 },
  { data: { nextRetryTimestamp: inSeconds(-90) }, seconds: 0 },
  { data: { nextRetryTimestamp: 'soon' }, seconds: 0 },
  { data: { nextRetryTimestamp: inSeconds(3660) }, peerIsAheadBy: 3600, seconds: 60 },
  { data: { nextRetryTimestamp: inSeconds(-3540) }, peerIsAheadBy: -3600, seconds: 60 },
  { data: {}, seconds: 120 },
  { data: null, seconds: 120 },
])('a code and a refusal with $data both leave $seconds seconds to wait', async ({ data, peerIsAheadBy, seconds }) => {
  // Holds `Date` still but leaves these three real, so that whatever waits on them can finish
  // without the test advancing a clock.
  jest.useFakeTimers({ now: new Date(inSeconds(0)), doNotFake: ['setTimeout', 'setImmediate', 'nextTick'] })
  // With a peer 3600 seconds ahead, an instant 3660 seconds from now leaves a wait of 60.
  const headers: Record<string, string> = peerIsAheadBy ? { Date: inSeconds(peerIsAheadBy) } : {}
  backEnd.on(SEND, { headers, body: { data } }, { headers, status: 400, body: { rtnCode: 'ACS-121', data } })
  const successAction = jest.fn()
  const failAction = jest.fn()
  const send = () => otpApi.generateOtp({ requestBody: { ...receiver, receiverType: '2' }, successAction, failAction })
  await send()
  await send()
  jest.useRealTimers()
  expect(Math.abs(successAction.mock.calls[0]?.[0] - seconds)).toBeLessThanOrEqual(1)
  expect(Math.abs(failAction.mock.calls[0]?.[0].seconds - seconds)).toBeLessThanOrEqual(1)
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
  // The refusal itself says ACS-109; ACS-110 in the message shows that the remaining count chose
  // the text.
  backEnd.on(VERIFY, backEnd.refusal('ACS-109', 400, data))
  await otpApi.verifyOtp({ requestBody: { ...receiver, otp: '123456' } })
  expect(told()).toMatch(message)
})
