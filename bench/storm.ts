// 1,000 quotes a second for half a minute, while the market's list shows.
import type { CDPSession } from 'playwright-core'
import { openApp } from '../e2e/app'
import type { Row } from './row'
import { heapOf, heapRow } from './slow'

const perSecond = 1000
const seconds = 30
const longMs = 50

type Event = {
  name: string
  ph: string
  pid: number
  tid: number
  /** Microseconds. `tdur` is the time in which the thread really ran: other programs don't make it longer. */
  ts: number
  dur?: number
  tdur?: number
  id2?: { local?: string }
  args: { name?: string }
}

/** Milliseconds that the page worked for each frame, from its first task until it was drawn. */
function framesOf(events: Event[]) {
  // The trace holds events of every process and thread in the two categories, so the page's main
  // thread is found by its name event and then matched by process and thread together. Without
  // such an event `own` stays empty, and so do the frames.
  const main = events.find(({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain')
  const own = events.filter(({ pid, tid }) => pid === main?.pid && tid === main?.tid)
  const tasks = own.filter(({ name, dur }) => name.endsWith('RunTask') && dur)
  const starts = new Map<string | undefined, number>()
  const frames: number[] = []
  // Chunks need not arrive in order of time, and a frame's begin has to be met before its end. An
  // end whose begin came before the trace is skipped.
  for (const { name, ph, id2, ts } of own.sort((a, b) => a.ts - b.ts)) {
    if (name !== 'AnimationFrame') continue
    if (ph === 'b') starts.set(id2?.local, ts)
    const from = starts.get(id2?.local)
    if (ph !== 'e' || from === undefined) continue
    // A task counts when it overlaps the frame at all: for a frame from 10,000 to 30,000, one that
    // starts at 8,000 and lasts 5,000 ends at 13,000 and is in, with its whole running time. One
    // that spans two frames counts in both.
    const inside = tasks.filter(task => task.ts < ts && task.ts + (task.dur ?? 0) > from)
    frames.push(inside.reduce((sum, { tdur = 0 }) => sum + tdur, 0) / 1000)
  }
  return frames
}

async function trace(session: CDPSession, during: () => Promise<unknown>) {
  const events: Event[] = []
  session.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown[] as Event[])))
  await session.send('Tracing.start', { traceConfig: { includedCategories: ['toplevel', 'devtools.timeline'] } })
  await during()
  // The listener stands before the end is asked for; set up later, it could miss the event and
  // wait for ever.
  const complete = new Promise(done => session.once('Tracing.tracingComplete', done))
  await session.send('Tracing.end')
  await complete
  return events
}

export async function measureStorm(): Promise<Row[]> {
  const { page, sandbox, close } = await openApp({ user: 'alice@korvel.test' })
  await page.goto(sandbox.url)
  await page.getByRole('tab', { name: 'Trade', exact: true }).click()
  await page.getByRole('button', { name: 'Forex', exact: true }).last().click()
  const storm = async (length: number) => {
    await sandbox.order('/sandbox/gateway/storm', { perSecond, seconds: length })
    await page.waitForTimeout(length * 1000)
  }
  const session = await page.context().newCDPSession(page)
  await storm(10) // until the engine has translated what it runs often
  const before = await heapOf(page)
  const frames = framesOf(await trace(session, () => storm(seconds)))
  const after = await heapOf(page)
  await close()
  // This also guards the row below: `Math.max()` of no frames is -Infinity, which would pass as a
  // perfect result.
  if (frames.length < seconds) throw new Error('the list stood still')
  const long = frames.filter(ms => ms > longMs).length
  const what = `${perSecond.toLocaleString('en')} quotes a second for ${seconds} s`
  return [
    {
      what: `${what}: longest frame`,
      measured: `${Math.round(Math.max(...frames))} ms`,
      against: `${longMs} ms`,
      ratio: Math.max(...frames) / longMs,
      goal: 'none longer',
      isMet: !long,
    },
    heapRow(`${what}: memory in use afterwards`, { before, after }),
  ]
}
