/*
 * Drives `untilAnswered` by a fake clock and records in `asked` the `isRepeat` flag of each
 * request. Every answer takes a second, so a case can act during a request or in the wait after
 * it. The app and the network come back through their test doubles, and `end` stops a run whose
 * answers would stay lost.
 */
import { network } from '@/testing'
import { appState } from '@/testing/appState'
import { untilAnswered } from './untilAnswered'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms)

/** A peer whose every answer takes a second. */
function begin(answers: ('lost' | 'unsent' | 'refused' | 'done')[]) {
  const asked: boolean[] = []
  const end = untilAnswered(async isRepeat => {
    // `push` gives the new length, so the first request takes answer 0. Past the end of the list
    // each answer is lost, so `begin([])` never finishes by itself.
    const kind = answers[asked.push(isRepeat) - 1] ?? 'lost'
    await new Promise(done => setTimeout(done, 1000))
    return { kind }
  })
  return { asked, end }
}

test.each(['done', 'refused'] as const)('it asks every ten seconds until it is %s', async last => {
  const { asked } = begin(['lost', 'unsent', last])
  // The wait counts from the answer, not from the request: lost at 1000 ms, asked again at 11,000,
  // and this stops at 10,999.
  await pass(1000 + 9999)
  expect(asked).toEqual([false])
  await pass(1)
  expect(asked).toEqual([false, true])
  await pass(1000 + 10_000)
  expect(asked).toHaveLength(3)
  await pass(1000)
  network.set({ isConnected: true })
  await pass(60_000)
  expect(asked).toHaveLength(3)
})

const returns = [
  { what: 'the app', comeBack: () => appState.set('active') },
  { what: 'the network', comeBack: () => network.set({ isConnected: true }) },
]

test.each(returns)('it rests in the background, and asks at once when $what is back', async ({ comeBack }) => {
  const { asked, end } = begin([])
  await pass(1000)
  appState.set('background')
  network.set({ isConnected: false })
  await pass(60_000)
  expect(asked).toHaveLength(1)
  // One return is enough, though the other is still away. The request starts within the call,
  // before any timer runs.
  comeBack()
  expect(asked).toHaveLength(2)
  end()
})

test.each(returns)('one request at a time: $what comes back during one that fails', async ({ comeBack }) => {
  const { asked, end } = begin([])
  await pass(500)
  comeBack()
  comeBack()
  await pass(499)
  expect(asked).toHaveLength(1)
  // The first request fails at 1000 ms. The two returns during it bring one repeat at once,
  // without the ten seconds' wait.
  await pass(2)
  expect(asked).toHaveLength(2)
  await pass(1000 + 9000)
  expect(asked).toHaveLength(2)
  end()
})

test.each([
  { when: 'during a request', ms: 500 },
  { when: 'while it waits', ms: 5000 },
])('nothing is asked after its end $when', async ({ ms }) => {
  const { asked, end } = begin([])
  await pass(ms)
  end()
  await pass(5000)
  // The first answer is in by now in both cases, so a retry that outlived `end` would show here or
  // in the next minute.
  for (const { comeBack } of returns) comeBack()
  await pass(60_000)
  expect(asked).toHaveLength(1)
})

test.each([true, false])('what it brings is taken once, and not after its end (%s)', async isEnded => {
  const taken: string[] = []
  const ask = async (isRepeat: boolean) => {
    await new Promise(done => setTimeout(done, 1000))
    return isRepeat ? ({ kind: 'done', data: 'prices' } as const) : ({ kind: 'lost' } as const)
  }
  const end = untilAnswered(ask, data => taken.push(data), 3000)
  // Lost at 1000 ms, asked again at 4000: this is 4500, in the middle of the request that brings
  // the prices at 5000.
  await pass(1000 + 3000 + 500)
  if (isEnded) end()
  await pass(60_000)
  expect(taken).toEqual(isEnded ? [] : ['prices'])
})
