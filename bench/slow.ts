// What the measurements in a running page share.
import type { Page } from 'playwright-core'
import { median, type Row } from './row'

/** Runs a step with the processor throttled four times, as in a cheap phone. */
export async function slowly<Result>(page: Page, step: () => Promise<Result>) {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const result = await step()
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  return result
}

type Opened = { measure: () => Promise<number>; close: () => Promise<unknown> }

/** Measures two pages in turns, so that other programs disturb both alike, and closes them. */
export async function inTurns(small: Opened, large: Opened) {
  const floors: number[] = []
  const values: number[] = []
  for (let round = 0; round < 6; round++) {
    floors.push(await small.measure())
    values.push(await large.measure())
  }
  await small.close()
  await large.close()
  // In the first round the engine still translates what it runs often.
  return { floor: median(floors.slice(1)), value: median(values.slice(1)) }
}

export const rateRow = (what: string, { value, floor }: { value: number; floor: number }): Row => ({
  what,
  measured: `${Math.round(value)} frames/s`,
  against: `${Math.round(floor)} frames/s`,
  ratio: value / floor,
  goal: 'at least 0.8 ×',
  isMet: value / floor >= 0.8,
})

/** Megabytes in use after a forced collection. */
export async function heapOf(page: Page) {
  const session = await page.context().newCDPSession(page)
  for (let i = 0; i < 3; i++) await session.send('HeapProfiler.collectGarbage')
  return (await session.send('Runtime.getHeapUsage')).usedSize / 1e6
}

export const heapRow = (what: string, { before, after }: { before: number; after: number }): Row => ({
  what,
  measured: `${after.toFixed(1)} MB`,
  against: `${before.toFixed(1)} MB`,
  ratio: after / before,
  goal: 'within 5 %',
  isMet: Math.abs(after / before - 1) <= 0.05,
})
