// Contract specifications.
import { worthOf } from '../../portal/traders'
import { backEnd, must } from '../../router'
import { type Instrument, instrumentsOf } from '../../world/market'
import { fill, languageOf, type Words } from '../../world/words'
import { symbolName } from '../staticContent'

/**
 * The order of the keys sets the order and the ids of the groups in the list: Forex is 1, US
 * Stocks 4.
 */
const categories: Record<Instrument['category'], Words> = {
  F: { en: 'Forex', tc: '外匯', sc: '外汇' },
  B: { en: 'Commodities', tc: '商品', sc: '商品' },
  I: { en: 'Indices', tc: '指數', sc: '指数' },
  S: { en: 'US Stocks', tc: '美股', sc: '美股' },
}
/**
 * Drops one hyphen at the end for display, "EURUSD-" becoming "EURUSD". Lookups need the full
 * symbol.
 */
const shownAs = (symbol: string) => symbol.replace(/-$/, '')
/**
 * Ids are positions after the filter, counted from 1 across the categories. Both calls below read
 * this one list, so an id from the first finds the same contract in the second. Adding or hiding
 * an instrument shifts the ids after it.
 */
const contracts = instrumentsOf('STD')
  .filter(({ canShow, canTrade }) => canShow && canTrade)
  .map((found, i) => ({ id: i + 1, found }))

// Groups the contracts by category. A category without contracts still appears, with no children.
backEnd('GET /app/app-api/content/contract-details', ({ query }) => {
  const language = languageOf(query.locale)
  return Object.entries(categories).map(([category, name], i) => ({
    id: i + 1,
    name: name[language],
    children: contracts
      .filter(({ found }) => found.category === category)
      .map(({ id, found: { symbol } }) => {
        // Looked up by the full symbol, hyphen included. Without a name the title is the symbol
        // alone.
        const fullName = symbolName[symbol]?.[language]
        return { id, title: fullName ? `${shownAs(symbol)} - ${fullName}` : shownAs(symbol) }
      }),
  }))
})

/**
 * Nine labels, matched by position with the nine values of `info` below. A label added here needs
 * its value at the same place, in the three languages.
 */
const rows: Words = {
  en: 'Contract size|Smallest price step|Typical spread|Minimum volume|Maximum volume|Volume step|Stop distance|Profit currency|Trading hours',
  tc: '合約單位|最小價格變動|參考點差|最小交易手數|最大交易手數|手數間隔|止損止盈距離|盈虧貨幣|交易時間',
  sc: '合约单位|最小价格变动|参考点差|最小交易手数|最大交易手数|手数间隔|止损止盈距离|盈亏货币|交易时间',
}
const phrases = {
  points: { en: '{n} points', tc: '{n} 點', sc: '{n} 点' },
  lot: { en: '{n} lot', tc: '{n} 手', sc: '{n} 手' },
  lots: { en: '{n} lots', tc: '{n} 手', sc: '{n} 手' },
  hours: {
    en: 'Monday to Friday, {from} to {to}',
    tc: '星期一至星期五 {from}–{to}',
    sc: '星期一至星期五 {from}–{to}',
  },
  held: { en: 'Volume held', tc: '持倉手數', sc: '持仓手数' },
  margin: { en: 'Margin (USD)', tc: '保證金（美元）', sc: '保证金（美元）' },
  note: {
    en: 'Margins follow the price of {name} and are worked out for a leverage of {lever}. Spreads may widen when important data is released.',
    tc: '保證金按 {name} 現價及 {lever} 槓桿計算。重要數據公布時點差或會擴大。',
    sc: '保证金按 {name} 现价及 {lever} 杠杆计算。重要数据公布时点差可能扩大。',
  },
} satisfies Record<string, Words>
/** As a broker prints them, in the trading server's time. The sandbox itself trades around the clock. */
const hours: Record<Instrument['category'], { from: string; to: string }> = {
  F: { from: '00:05', to: '23:55' },
  B: { from: '01:00', to: '23:55' },
  I: { from: '01:00', to: '23:15' },
  S: { from: '16:30', to: '23:00' },
}
/**
 * The client sends the id, not the multiple: "3" stands for 400x.
 */
const levers = [100, 200, 400, 500].map((times, i) => ({ id: String(i + 1), name: `${times}x`, times }))

backEnd('GET /app/app-api/content/contract-detail', ({ query }) => {
  const language = languageOf(query.locale)
  const found = contracts.find(({ id }) => String(id) === query.id)?.found
  const lever = levers.find(({ id }) => id === query.levers)
  // Past this check both are known to exist, which the lines below rely on.
  must(found && lever, `no contract ${query.id} with the lever ${query.levers}`)
  const say = (words: Words, values: Record<string, string | number> = {}) => fill(words[language], values)
  const points = (n: number) => say(phrases.points, { n })
  // Only exactly 1 takes the singular: "1 lot", but "0.01 lots".
  const lots = (n: number) => say(n === 1 ? phrases.lot : phrases.lots, { n })
  // Keep the order of `rows`, since the fields are numbered by position.
  const info = [
    found.contractSize.toLocaleString('en-US'),
    found.point.toFixed(found.digits),
    points(found.spreadPoints + found.spreadDiff),
    lots(found.lotMin),
    lots(found.lotMax),
    lots(found.lotStep),
    points(found.limitStopLevel),
    found.currency,
    say(phrases.hours, hours[found.category]),
  ]
  const volumes = [1, 5, 10, 20]
  // The margin for one lot. A lot worth 100,000 at 400x needs 250, so the entry for 5 lots reads
  // "1,250.00".
  const margin = worthOf(found) / lever.times
  // Numbers a list from `field1`. The nine texts end at `field9`; the margin table is put in
  // separately as `field11` and `field12`, two columns whose entries belong together by index.
  const fields = (list: string[]) => Object.fromEntries(list.map((text, i) => [`field${i + 1}`, text]))
  return {
    title: { ...fields(say(rows).split('|')), field11: say(phrases.held), field12: say(phrases.margin) },
    info: {
      ...fields(info),
      field11: volumes.map(lots),
      field12: volumes.map(n =>
        (n * margin).toLocaleString('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 2 }),
      ),
    },
    description: say(phrases.note, { name: shownAs(found.symbol), lever: lever.name }),
    levers: levers.map(({ id, name }) => ({ id, name })),
  }
})
