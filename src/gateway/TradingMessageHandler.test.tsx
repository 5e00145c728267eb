import { render } from '@testing-library/react-native'
import { errorLog } from '@/core/http/errorLog'
import { socketRelatedStore } from '@/core/state'
import { act, screen } from '@/testing'
import { CustomToast } from '@/ui'
import { deviceStore } from './device'
import { fileReply } from './replies'
import { TradingMessageHandler } from './TradingMessageHandler'
import { showTradingToast } from './tradingToast'

const lost = 'Connection issue detected, please check your network'
const noMargin = 'Insufficient margin, cannot complete the order.'
const told = () => screen.queryByRole('alert')?.props.children
const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms))
const reply = (given: Parameters<typeof fileReply>[0]) => act(() => fileReply(given))
const offline = (isOffline: boolean) =>
  act(() => {
    deviceStore.setState({ isConnected: !isOffline })
    socketRelatedStore.setState({ error: isOffline ? 9394 : undefined })
  })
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
  pass(4900)
  expect(told()).toBe(noMargin)
  pass(200)
  expect(told()).toBeUndefined()
})

test('offline it says so until something succeeds', () => {
  offline(true)
  pass(60_000)
  expect(told()).toBe(lost)
  reply({ msgId: 'RA01' })
  expect(told()).toBeUndefined()
  expect(socketRelatedStore.getState().error).toBeUndefined()
  offline(true)
  expect(told()).toBe(lost)
})

test('online, only the fourth network error in a row is told, but each is logged', () => {
  for (const expected of [undefined, undefined, undefined, lost]) {
    networkError()
    expect(told()).toBe(expected)
  }
  expect(errorLog.addErrorLog).toHaveBeenCalledTimes(4)
  expect(errorLog.addErrorLog).toHaveBeenLastCalledWith({
    type: 'trade',
    endpoint: 'https://broker.test/ws',
    httpStatus: 500,
    apiErrorCode: '',
    systemReturnMsg: lost,
  })
})

test('a lost order is told for 5 seconds, and only then that the network is gone', () => {
  offline(true)
  reply({ msgId: 'R05', rtnCode: 3128 })
  networkError()
  pass(4900)
  expect(told()).toBe('Request timed out.')
  pass(200)
  expect(told()).toBe(lost)
  offline(false)
  reply({ msgId: 'RA01' })
  expect(told()).toBeUndefined()
})

test("an order's failure is told once, also when the network goes meanwhile", () => {
  reply({ msgId: 'R06', rtnCode: 1007 })
  act(() => showTradingToast({ type: 'SUCCESS', props: { msgId: 'Order placed' } }))
  offline(true)
  expect(told()).toBe('Order placed')
})

test("an order's toast keeps its time, whatever the network does", () => {
  reply({ msgId: 'R05', rtnCode: 1000 })
  const text = told()
  networkError()
  reply({ msgId: 'RA01' })
  pass(4900)
  expect(told()).toBe(text)
  pass(200)
  expect(told()).toBeUndefined()
})
