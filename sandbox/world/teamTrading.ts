// What the brokers' clients trade and pay in, day by day. Every figure of a team's performance is a sum of these days,
// so the dashboard and the detail agree.
import { diceOf } from './dice'
import type { TeamClient } from './team'

/** One client's dealings in one product group. */
export type Line = { seed: number; aeCode: string; cltCode: string; productGroup: string; ccy: string; lots: number }

const productGroups = `FX GOLD OIL SILVER NAS100 US30 BTCUSD SPX500 GER30 HK50 JPN225 ETHUSD GAS AUS200 A50 UK100 FRA40
  COPPER PLATINUM WHEAT COFFEE SUGAR COTTON STOCKS BONDS`.split(/\s+/)

/** No two seeded clients of a tree share product group and currency, so each view has as many rows as clients. */
export function lineOf({ place, aeCode, account }: TeamClient): Line {
  const rank = place % productGroups.length
  return {
    seed: account.id,
    aeCode,
    cltCode: account.accountCode,
    productGroup: productGroups[rank] ?? '',
    ccy: account.ccy,
    lots: 0.3 + 14 / (rank + 1) ** 1.3,
  }
}

const DAY = 86_400_000
const HISTORY_DAYS = 800

/** In hundredths, so that sums are exact. */
function dayOf({ seed, lots }: Line, day: number) {
  const { between, chance } = diceOf(seed * 7919 + day * 104_729)
  const month = new Date(day * DAY).getUTCMonth()
  const volume = Math.ceil((lots * between(40, 160) * (8 + ((month * 5) % 7))) / 10)
  const isOutflow = month % 6 === 3 // twice a year more leaves than comes
  return {
    volume,
    tradeCommRebate: volume * 2,
    tradeVolumeRebate: volume * between(3, 6),
    adjustAmt: chance(0.02) ? between(-20, 30) * 100 : 0,
    plAmt: volume * between(-60, 55),
    swaps: -Math.round((volume * between(0, 8)) / 10),
    deposit: chance(0.15) ? between(2, isOutflow ? 8 : 16) * 5000 : 0,
    withdrawal: chance(0.1) ? between(2, isOutflow ? 24 : 10) * 5000 : 0,
  }
}
export type Figures = ReturnType<typeof dayOf>

/** The sums of some lines from the first day to the last, both as "YYYY-MM-DD". */
export function figuresOf(some: Line[], fromDate: string, toDate: string): Figures {
  const sums: Figures = {
    ...{ volume: 0, tradeCommRebate: 0, tradeVolumeRebate: 0, adjustAmt: 0 },
    ...{ plAmt: 0, swaps: 0, deposit: 0, withdrawal: 0 },
  }
  const names = Object.keys(sums) as (keyof Figures)[]
  const today = Math.floor((Date.now() + 14 * 3_600_000) / DAY) // where the day begins first
  const last = Math.min(today, Date.parse(toDate) / DAY)
  for (let day = Math.max(today - HISTORY_DAYS, Date.parse(fromDate) / DAY); day <= last; day++)
    for (const line of some) {
      const figures = dayOf(line, day)
      for (const name of names) sums[name] += figures[name]
    }
  for (const name of names) sums[name] /= 100
  return sums
}
