/*
 * Runs `useAnalysis` against a faked back end and fake timers. `archives` holds the pages of each
 * language, and a page past the last is empty, which ends a walk. The tests move time with `pass`,
 * hold back one reply with `slow` and `release`, and compare the ids in the list with the requests
 * that were asked. `waiting` and `slow` are shared, so they are reset before each test.
 */
import { renderHook } from '@testing-library/react-native'
import { appStore } from '@/core/state'
import { act, backEnd } from '@/testing'
import { useAnalysis } from './useAnalysis'

const ANALYSIS = 'GET /app/app-api/content/analysis'
/**
 * The second English page repeats 1 and 2, so a list that didn't drop repeated articles would fail
 * here.
 */
const archives: Record<string, number[][]> = { en: [[1, 2], [1, 2, 3], [4]], fr: [[11], [12]] }

let waiting: (() => void)[] = []
/** "en 2": the next request for that page waits for `release`. */
let slow = ''
const release = () => act(async () => void waiting.shift()?.())
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const speak = (locale: 'en' | 'fr') => act(async () => appStore.setState({ locale }))
const asked = () => backEnd.calls(ANALYSIS).map(({ query }) => `${query.locale} ${query.page}`)

function open() {
  const { result, unmount } = renderHook(useAnalysis)
  return { result, unmount, ids: () => result.current.articles?.map(({ id }) => id) }
}
beforeEach(() => {
  jest.useFakeTimers()
  waiting = []
  slow = ''
  backEnd.on(ANALYSIS, async ({ query: { locale = '', page } }) => {
    if (slow === `${locale} ${page}`) {
      // Cleared at once, so that only one request is held and a later one for the same page is
      // answered.
      slow = ''
      await new Promise<void>(done => void waiting.push(done))
    }
    return backEnd.data(archives[locale]?.[Number(page) - 1]?.map(id => ({ id })) ?? [])
  })
})
afterEach(() => void jest.useRealTimers())

test('loads page after page, half a second apart, each article once, until a page brings nothing new', async () => {
  const { ids } = open()
  // The second page is due 500 ms after the first has come, so one millisecond earlier only the
  // first is listed.
  await pass(499)
  expect(ids()).toEqual([1, 2])
  await pass(5000)
  expect(ids()).toEqual([1, 2, 3, 4])
  expect(asked()).toEqual(['en 1', 'en 2', 'en 3', 'en 4'])
})

test('a page that is overtaken by a change of language goes to its own list; back there, the rest follows', async () => {
  slow = 'en 2'
  const { ids } = open()
  await pass(600)
  await speak('fr')
  await pass(0)
  // The late English reply lands while French is shown. Its article 3 must go to the English list
  // only.
  await release()
  await pass(5000)
  expect(ids()).toEqual([11, 12])
  expect(asked()).toEqual(['en 1', 'en 2', 'fr 1', 'fr 2', 'fr 3'])

  await speak('en')
  expect(ids()).toEqual([1, 2, 3])
  // The walk starts again at page 1, which brings nothing new to the list. It goes on because
  // pages are counted by what this walk has met, and so reaches article 4 on page 3.
  await pass(5000)
  expect(ids()).toEqual([1, 2, 3, 4])

  const before = asked().length
  await speak('fr')
  await pass(5000)
  expect(asked().slice(before)).toEqual(['fr 1']) // that list is whole
})

test('a pull begins anew at once, and a page from before it is dropped', async () => {
  slow = 'en 2'
  const { result, ids } = open()
  await pass(600)
  act(result.current.refresh)
  expect(result.current.isRefreshing).toBe(true)
  await pass(0)
  // The held reply belongs to the archive that the pull replaced, so its article 3 doesn't show
  // up.
  await release()
  await pass(0)
  expect([ids(), asked(), result.current.isRefreshing]).toEqual([[1, 2], ['en 1', 'en 2', 'en 1'], false])
})

test('after a page that failed, the end of the list asks for it again, once', async () => {
  const { result, ids } = open()
  await pass(0)
  // The answers are used in turn: page 2 is refused, its repeat brings article 3, and page 3 is
  // empty and ends the walk.
  backEnd.on(ANALYSIS, backEnd.refusal('APP-001'), backEnd.data([{ id: 3 }]), backEnd.data([]))
  await pass(5000)
  expect([ids(), asked()]).toEqual([
    [1, 2],
    ['en 1', 'en 2'],
  ])
  act(() => {
    result.current.goOn()
    result.current.goOn()
  })
  await pass(5000)
  expect([ids(), asked()]).toEqual([
    [1, 2, 3],
    ['en 1', 'en 2', 'en 2', 'en 3'],
  ])
  // Nothing is marked as failed any more, so this call asks for nothing.
  act(result.current.goOn)
  await pass(5000)
  expect(asked()).toHaveLength(4)
})

test('leaving cancels the step to the next page', async () => {
  const { unmount } = open()
  await pass(100)
  unmount()
  await pass(5000)
  expect(asked()).toEqual(['en 1'])
})
