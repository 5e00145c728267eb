// The static content: symbols' names and lot presets, the companies' logos, the addresses of the outside pages.

import { outsideOf } from '../outside/outside'
import { backEnd, must, Picture, route } from '../router'
import { allInstruments, FILTERED_SYMBOL } from '../world/market'
import { COMPANY } from '../world/world'

type Names = { en: string; tc: string; sc: string }
/**
 * Reads a small table, one entry to a line with its columns split at the bar. Blanks around a
 * column don't count, so the tables can be aligned freely, but a name can't contain a bar itself.
 */
const named = (lines: string) =>
  Object.fromEntries(
    lines
      .trim()
      .split('\n')
      .map(line => {
        // An empty last column means that both scripts write the name alike: the US dollar gets
        // its traditional name for `sc` too.
        const [key = '', en = '', tc = '', sc = ''] = line.split('|').map(part => part.trim())
        return [key, { en, tc, sc: sc || tc }]
      }),
  ) as Record<string, Names>

const currencies = named(`
  USD | US Dollar         | 美元   |
  EUR | Euro              | 歐元   | 欧元
  GBP | British Pound     | 英鎊   | 英镑
  AUD | Australian Dollar | 澳元   |
  NZD | New Zealand Dollar| 紐元   | 纽元
  CAD | Canadian Dollar   | 加元   |
  CHF | Swiss Franc       | 瑞郎   |
  JPY | Japanese Yen      | 日圓   | 日元
  HKD | Hong Kong Dollar  | 港元   |
  SGD | Singapore Dollar  | 新加坡元 |
  CNH | Offshore Renminbi | 離岸人民幣 | 离岸人民币
  ZAR | South African Rand| 南非蘭特 | 南非兰特
`)
/**
 * The keys are underlying names and must match the market's spelling, capitals included, for
 * `nameOf` to find them.
 */
const products = named(`
  XAUUSD | Gold | 黃金 | 黄金
  XAGUSD | Silver | 白銀 | 白银
  XPTUSD | Platinum | 鉑金 | 铂金
  USOil | US Crude Oil | 美國原油 | 美国原油
  UKOil | Brent Crude Oil | 布蘭特原油 | 布伦特原油
  NGas | Natural Gas | 天然氣 | 天然气
  Copper | Copper | 銅 | 铜
  US30 | Wall Street 30 | 美國華爾街30 | 美国华尔街30
  NAS100 | US Tech 100 | 美國科技100 | 美国科技100
  SPX500 | US 500 | 美國500 |  美国500
  HK50 | Hong Kong 50 | 香港50 |
  JPN225 | Japan 225 | 日本225 |
  GER40 | Germany 40 | 德國40 | 德国40
  UK100 | UK 100 | 英國100 | 英国100
  FRA40 | France 40 | 法國40 | 法国40
  AUS200 | Australia 200 | 澳洲200 |
  CHINA50 | China 50 | 中國50 | 中国50
  AAPL | Apple | 蘋果公司 | 苹果公司
  MSFT | Microsoft | 微軟 | 微软
  AMZN | Amazon | 亞馬遜 | 亚马逊
  GOOGL | Alphabet | 谷歌 |
  NVDA | Nvidia | 輝達 | 英伟达
  TSLA | Tesla | 特斯拉 |
  NFLX | Netflix | 網飛 | 奈飞
  INTC | Intel | 英特爾 | 英特尔
  KO | Coca-Cola | 可口可樂 | 可口可乐
  PEP | PepsiCo | 百事 |
  MCD | McDonald's | 麥當勞 | 麦当劳
  DIS | Disney | 迪士尼 |
  BA | Boeing | 波音 |
  META | Meta Platforms | Meta |
  AMD | Advanced Micro Devices | 超微半導體 | 超威半导体
  NKE | Nike | 耐吉 | 耐克
  JPM | JPMorgan Chase | 摩根大通 |
  BAC | Bank of America | 美國銀行 | 美国银行
  GS | Goldman Sachs | 高盛 |
  V | Visa | Visa |
  MA | Mastercard | 萬事達卡 | 万事达卡
  PFE | Pfizer | 輝瑞 | 辉瑞
  JNJ | Johnson & Johnson | 嬌生 | 强生
  XOM | Exxon Mobil | 埃克森美孚 |
  CVX | Chevron | 雪佛龍 | 雪佛龙
  WMT | Walmart | 沃爾瑪 | 沃尔玛
`)

/** Currencies by their two sides; what has no name of its own shows as its symbol. */
function nameOf(underlying: string): Names | undefined {
  // "EURUSD" falls into EUR and USD and becomes "Euro / US Dollar". For a name such as "US30" the
  // pieces are no currencies, and both are undefined.
  const [base, quote] = [currencies[underlying.slice(0, 3)], currencies[underlying.slice(3)]]
  // A product's own name goes before the pair, so an underlying of six letters can be listed above
  // and isn't taken apart.
  if (products[underlying]) return products[underlying]
  if (!base || !quote) return undefined
  return { en: `${base.en} / ${quote.en}`, tc: `${base.tc}兌${quote.tc}`, sc: `${base.sc}兑${quote.sc}` }
}

/**
 * Worked out once at loading and keyed by the full symbol, so "EURUSD-" has its own entry.
 * Instruments without a name are left out altogether, and the research module then falls back to
 * the symbol.
 */
export const symbolName = Object.fromEntries(
  allInstruments().flatMap(({ symbol, underlying }) => {
    const name = nameOf(underlying)
    return name ? [[symbol, name]] : []
  }),
)
/** Presets in the symbol's own steps. Shares have none: the app's own serve. */
const symbolLot = Object.fromEntries(
  allInstruments()
    .filter(({ category }) => category !== 'S')
    .map(({ symbol, lotMin }) => [symbol, [1, 5, 10, 50, 100].map(times => Number((times * lotMin).toFixed(2)))]),
)

export const companies = { [COMPANY.KPNX]: 'KPNX', [COMPANY.KP]: 'KP' }
/**
 * The picture widens with the name, by 21 units a letter: 124 for "KP" and 166 for "KPNX". The
 * letters start at 76, to the right of the mark.
 */
const logo = (name: string, colour: string) =>
  new Picture(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${82 + 21 * name.length} 64">
  <path d="M8 8h14v20L42 8h18L36 32l26 24H44L22 36v20H8z" fill="#E30E18"/>
  <text x="76" y="43" font-family="sans-serif" font-size="30" font-weight="700" fill="${colour}">${name}</text>
</svg>`)
// Each company gets two fixed routes, which differ only in the colour of the letters: near black,
// or white for the dark variant.
for (const [id, name] of Object.entries(companies)) {
  route(`GET /app/app-api/files/logo/${id}.svg`, () => logo(name, '#1C1C1C'))
  route(`GET /app/app-api/files/logo/${id}_dark.svg`, () => logo(name, '#FFFFFF'))
}
/**
 * Gives each company the same kind of entry, so a company added to `companies` appears in all the
 * answer's lists without further changes.
 */
const forEachCompany = <Value>(value: (id: string) => Value) =>
  Object.fromEntries(Object.keys(companies).map(id => [id, value(id)]))

backEnd('GET /app/app-api/app/static-content', ({ headers, query }) => {
  // `every` is true for an empty query, so both ways of asking pass, and both get the same answer.
  must(
    Object.entries(query).every(([name, value]) => name === 'currency' && value === 'true'),
    'static content takes `currency=true` or nothing',
  )
  // The outside address is derived from the request's headers, so it is worked out on each call
  // and not at loading. The European entry keeps `:region` and `:lang` as they are, as places
  // still to be filled in.
  const centre = `${outsideOf({ headers })}/client-center`
  return {
    symbol: symbolLot,
    symbolName,
    companyLogo: forEachCompany(id => `/app/app-api/files/logo/${id}.svg`),
    companyCampaign: forEachCompany(id => String(Number(id) * 10)),
    clientCenter: { ...forEachCompany(() => centre), [`${COMPANY.KPNX}_EUROPE`]: `${centre}/:region/:lang` },
    ibCenter: forEachCompany(() => outsideOf({ headers })),
    filterWords: ['korvel', 'admin', 'guaranteed', '保證獲利', '保证获利'],
    filterSymbols: [FILTERED_SYMBOL],
  }
})
