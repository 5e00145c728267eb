/*
 * Runs the version hook for a minute on a fake clock, once with a silent back end and once with
 * one that refuses.
 */
import { renderHook } from '@testing-library/react-native'
import { act, backEnd } from '@/testing'
import { useAppVersion } from './appVersion'

afterEach(() => jest.useRealTimers())

test.each([
  { answer: 'no answer' as const, asked: 7 },
  { answer: backEnd.refusal('APP-500'), asked: 1 },
])('the app goes on, and asks about its version $asked times in a minute ($answer)', async ({ answer, asked }) => {
  jest.useFakeTimers()
  backEnd.on('GET /app/app-api/app/vr', answer)
  const { result } = renderHook(() => useAppVersion(true))
  await act(() => jest.advanceTimersByTimeAsync(60_500))
  expect(result.current.forceUpdate).toBe(false)
  // A refusal counts as an answer and ends the asking; silence leads to repeats.
  expect(backEnd.calls('GET /app/app-api/app/vr')).toHaveLength(asked)
})
