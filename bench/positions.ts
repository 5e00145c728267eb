// The position tab of a heavy trader on a slow phone, with one group open, while the quotes pour in.
import { openApp } from '../e2e/app'
import type { Row } from './row'
import { inTurns, rateRow, slowly } from './slow'

const perSecond = 200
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
  const measure = async () => {
    await entry.waitFor()
    const { rate, redraws } = await slowly(page, async () => {
      await sandbox.order('/sandbox/gateway/storm', { perSecond, seconds: roundMs / 1000 })
      return page.evaluate<{ rate: number; redraws: number }>(countFrames)
    })
    if (redraws < 5) throw new Error('the positions stood still')
    return rate
  }
  return { measure, close }
}

export async function measurePositions(): Promise<Row[]> {
  const what = `slow, ${perSecond} quotes a second: ${many} positions against ${few}`
  return [rateRow(what, await inTurns(await openTab(few), await openTab(many)))]
}
