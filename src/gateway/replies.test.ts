/*
 * Files replies by hand and reads what the rendered hooks make of them, with fake timers for the
 * signals' lifetimes. Filing and waiting run inside `act`, so the hooks have rendered again before
 * a result is read. The signals belong to the module, so they outlast a test.
 */
import { act, renderHook } from '@testing-library/react-native'
import { fileReply, useReplies, useSocketResponse } from './replies'

const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms))
const reply = (...given: Parameters<typeof fileReply>) => act(() => fileReply(...given))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('signals hold for their time, a network error until something succeeds', () => {
  const { result } = renderHook(useSocketResponse)
  reply({ msgId: 'R06', rtnCode: 0 })
  expect(result.current).toEqual({ success: { R06: true }, error: undefined })
  pass(1500)
  reply({ msgId: 'R06', rtnCode: 0 })
  // At 3000 ms the first reply's timer has fired, at 2000, but spared the newer signal, which
  // lasts until 3500.
  pass(1500)
  expect(result.current.success).toEqual({ R06: true })
  reply({ msgId: 'R08', rtnCode: 1007 })
  pass(600)
  expect(result.current).toEqual({ success: undefined, error: { msgId: 'R08', rtnCode: 1007, url: '' } })
  pass(4500)
  expect(result.current.error).toBeUndefined()
  reply({ rtnCode: 9394, url: 'u' })
  pass(60_000)
  expect(result.current.error).toEqual({ msgId: undefined, rtnCode: 9394, url: 'u' })
  // Without a return code a reply counts as a success, so it ends the lasting error.
  reply({ msgId: 'RA01' })
  expect(result.current.error).toBeUndefined()
})

test('a screen opened later hears nothing of earlier replies, and every screen hears each reply', () => {
  const heard: string[] = []
  const listen = (name: string) => renderHook(() => useReplies(({ msgId }) => heard.push(`${name} ${msgId}`)))
  listen('A')
  reply({ msgId: 'R06', rtnCode: 0 })
  // Mounted after the first R06, whose signal is still set but counts as earlier.
  const { result } = renderHook(useSocketResponse)
  const { unmount } = listen('B')
  expect(result.current.success).toBeUndefined()
  reply({ msgId: 'R06', rtnCode: 0 })
  reply({ msgId: 'R06', rtnCode: 0 })
  unmount()
  reply({ msgId: 'R10', rtnCode: 0 })
  expect(heard).toEqual(['A R06', 'A R06', 'B R06', 'A R06', 'B R06', 'A R10'])
})
