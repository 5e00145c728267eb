/*
 * Checks when the loading overlay goes on and off, as `globalLoading` shows it. The jobs share one
 * list and one time limit, so the cases mix the beginnings and ends of two jobs.
 */
import { systemContextStore } from '@/core/state'
import { overlayJob, underOverlay } from './overlay'

const isOn = () => systemContextStore.getState().globalLoading
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('the overlay stays until its last job has ended, whatever the order', async () => {
  const [first, second] = [overlayJob(), overlayJob()]
  first(true)
  second(true)
  second(true) // one job, however often it begins
  second(false)
  second(false)
  expect(isOn()).toBe(true)
  first(false)
  expect(isOn()).toBe(false)
  // The job rejects with what it sees while it runs: `true` proves both that the overlay was on
  // and that the error gets through.
  await expect(underOverlay(() => Promise.reject(isOn()))).rejects.toBe(true)
  expect(isOn()).toBe(false)
})

test('what never ends lets the user back in 30 s after the last job began, and ends no later one', () => {
  const [hangs, later] = [overlayJob(), overlayJob()]
  hangs(true)
  jest.advanceTimersByTime(10_000)
  // This restarts the shared limit: it now ends at 40,000 ms, not at 30,000.
  later(true)
  jest.advanceTimersByTime(29_999)
  expect(isOn()).toBe(true)
  jest.advanceTimersByTime(1)
  expect(isOn()).toBe(false)
  later(true)
  hangs(false)
  expect(isOn()).toBe(true)
})
