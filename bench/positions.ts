// The position tab of a heavy trader on a slow phone, with one group open, while the quotes pour in.
import { openApp } from '../e2e/app'
import { median, type Row } from './row'

const perSecond = 200
const slowdown = 4
const rounds = 5
const roundMs = 3000
const accountCode = '210001'
/** The account begins with these. */
const few = 3
const many = 500
/** Gold, the group that is opened, gets as many positions as four of the others. */
const gold = 'XAUUSD'
const pairs = ['EURUSD', 'USDJPY', 'GBPUSD', 'AUDUSD', 'NZDUSD', 'USDCAD', 'USDCHF', 'EURJPY', 'GBPJPY', 'NZDJPY']
const symbols = [gold, gold, gold, gold, ...pairs.map(pair => `${pair}-`)]

const countFrames = `new Promise(done => {
  const start = performance.now()
  let frames = 0
  let redraws = 0
  const observer = new MutationObserver(() => redraws++)
  observer.observe(document.body, { subtree: true, characterData: true })
  const count = () => {
    const passed = performance.now() - start
    frames += 1
    if (passed < ${roundMs}) return requestAnimationFrame(count)
    observer.disconnect()
    done({ rate: (frames * 1000) / passed, redraws })
  }
  requestAnimationFrame(count)
})`

/** Opens the tab; `measure` gives the frames a second of one storm. */
async function openTab(positions: number) {
  const { page, sandbox, close } = await openApp({ user: 'alice@korvel.test' })
  for (let i = few; i < positions; i++)
    await sandbox.order('/sandbox/position', { accountCode, symbol: symbols[i % symbols.length] })
  await page.goto(sandbox.url)
  await page.getByRole('tab', { name: 'Positions' }).click()
  await page.getByRole('button', { name: gold, expanded: false }).click()
  const entry = page.getByRole('button', { name: 'Current Price' }).first()
  const session = await page.context().newCDPSession(page)
  const slowDown = (rate: number) => session.send('Emulation.setCPUThrottlingRate', { rate })
  const measure = async () => {
    await entry.waitFor()
    await slowDown(slowdown)
    await sandbox.order('/sandbox/gateway/storm', { perSecond, seconds: roundMs / 1000 })
    const { rate, redraws } = await page.evaluate<{ rate: number; redraws: number }>(countFrames)
    await slowDown(1)
    if (redraws < 5) throw new Error('the positions stood still')
    return rate
  }
  return { measure, close }
}

export async function measurePositions(): Promise<Row[]> {
  const [small, large] = [await openTab(few), await openTab(many)]
  const floors: number[] = []
  const values: number[] = []
  // In turns, so that other programs disturb both alike.
  for (let round = 0; round <= rounds; round++) {
    floors.push(await small.measure())
    values.push(await large.measure())
  }
  await small.close()
  await large.close()
  // In the first round the engine still translates what it runs often.
  const [floor, value] = [median(floors.slice(1)), median(values.slice(1))]
  return [
    {
      what: `slow, ${perSecond} quotes a second: ${many} positions against ${few}`,
      measured: `${Math.round(value)} frames/s`,
      against: `${Math.round(floor)} frames/s`,
      ratio: value / floor,
      goal: 'at least 0.8 ×',
      isMet: value / floor >= 0.8,
    },
  ]
}
