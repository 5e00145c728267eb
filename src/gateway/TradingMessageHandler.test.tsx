/*
 * Renders the handler inside the toast host and drives it with filed replies and fake time,
 * checking what the alert reads and for how long. Most replies go through fileReply to the watch
 * that the handler starts, which covers the way from a return code to the text on screen; the
 * first group calls showTradingToast itself. A spy stands in for the error log, so that its calls
 * can be counted.
 */
import { render } from '@testing-library/react-native'
import { errorLog } from '@/core/http/errorLog'
import { act, screen } from '@/testing'
import { CustomToast } from '@/ui'
import { fileReply } from './replies'
import { TradingMessageHandler } from './TradingMessageHandler'
import { showTradingToast } from './tradingToast'

const noMargin = 'Insufficient margin, cannot complete the order.'
const told = () => screen.queryByRole('alert')?.props.children
const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms))
const reply = (given: Parameters<typeof fileReply>[0]) => act(() => fileReply(given))
const networkError = () => reply({ rtnCode: 9394, url: 'https://broker.test/ws' })

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(errorLog, 'addErrorLog').mockResolvedValue()
  render(
    <CustomToast>
      <TradingMessageHandler />
    </CustomToast>,
  )
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

test.each([
  { msgId: 1007, text: noMargin },
  { msgId: '1011', text: 'Incorrect lot size, unable to complete the order.' },
  { msgId: 123, text: 'General error.(123)' },
  { msgId: -1, text: 'General error.(-1)' },
  { msgId: 'Market Closed', text: 'Market Closed' },
])('a failure $msgId reads "$text"', ({ msgId, text }) => {
  act(() => showTradingToast({ type: 'FAIL', props: { msgId } }))
  expect(told()).toBe(text)
  pass(5000)
  expect(told()).toBeUndefined()
})

test('a rejected order is told for 5 seconds, also when the same comes again', () => {
  reply({ msgId: 'R06', rtnCode: 1007 })
  pass(3000)
  reply({ msgId: 'R06', rtnCode: 1007 })
  // The second toast came at 3000 ms and stands until 8000: at 7900 it is still there, though the
  // first one's time ran out at 5000.
  pass(4900)
  expect(told()).toBe(noMargin)
  pass(200)
  expect(told()).toBeUndefined()
})

test('a network error is only logged, and leaves an order its toast', () => {
  reply({ msgId: 'R05', rtnCode: 3128 })
  networkError()
  reply({ msgId: 'RA01' })
  // The order's toast still ends at 5000 ms: neither the network error nor the reply without a
  // code gives it new time.
  pass(4900)
  expect(told()).toBe('Request timed out.')
  pass(200)
  expect(told()).toBeUndefined()
  expect(errorLog.addErrorLog).toHaveBeenCalledTimes(1)
  expect(errorLog.addErrorLog).toHaveBeenLastCalledWith({
    type: 'trade',
    endpoint: 'https://broker.test/ws',
    httpStatus: 500,
    apiErrorCode: '',
    systemReturnMsg: 'Connection issue detected, please check your network',
  })
})
