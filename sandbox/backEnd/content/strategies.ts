// Strategies of the research service: every figure in them is one of the sandbox's own prices.
import en from '../../../src/i18n/en/tradeDetail'
import sc from '../../../src/i18n/zh_cn/tradeDetail'
import tc from '../../../src/i18n/zh_tc/tradeDetail'
import { backEnd, must, route } from '../../router'
import { barsOf, instrument, priceAt } from '../../world/market'
import { priceChart } from '../../world/pictures'
import { fill, type Words } from '../../world/words'
import { HOUR, hostOf, keywordOf } from './common'

/**
 * Writes research articles and draws their charts from the sandbox's market prices. A request is
 * turned into a list of symbols; each gets a publication time from its place among all symbols,
 * and `view` derives a direction and five price levels from symbol and time. The article fills its
 * texts with those levels and carries symbol and time in its picture's address. The picture route
 * reads them back and calls `view` again, so nothing has to be stored between the two requests.
 */
const labels = { en, tc, sc }

const disclaimer: Words = {
  en: 'This research is general information and no advice to trade. Past moves say nothing about future ones.',
  tc: '本分析僅為一般資訊，不構成交易建議。過往走勢並不代表將來表現。',
  sc: '本分析仅为一般信息，不构成交易建议。过往走势并不代表将来表现。',
}
/**
 * The placeholders are filled in `strategy`: `{one}` and `{two}` are the targets above the pivot,
 * `{against}` and `{far}` the levels below it if the move fails.
 */
const rising = {
  title: {
    en: '{name} intraday: bullish above {pivot}',
    tc: '{name} 日內：{pivot} 之上看漲',
    sc: '{name} 日内：{pivot} 之上看涨',
  },
  summary: {
    en: '{name} keeps its footing above {pivot}. As long as this support holds, a move towards {one} is the more likely course.',
    tc: '{name} 企穩於 {pivot} 之上。只要此支持位不失，價格較可能上試 {one}。',
    sc: '{name} 企稳于 {pivot} 之上。只要此支撑位不失，价格较可能上试 {one}。',
  },
  main: {
    en: 'Long positions above {pivot} with targets at {one} and {two}.',
    tc: '在 {pivot} 之上做多，目標 {one} 及 {two}。',
    sc: '在 {pivot} 之上做多，目标 {one} 及 {two}。',
  },
  other: {
    en: 'Below {pivot}, look for a further decline to {against} and {far}.',
    tc: '若跌破 {pivot}，預期進一步回落至 {against} 及 {far}。',
    sc: '若跌破 {pivot}，预期进一步回落至 {against} 及 {far}。',
  },
  rating: {
    en: 'The hourly candles make higher lows, and the momentum indicators point upwards.',
    tc: '小時圖低點逐步抬高，動能指標向上。',
    sc: '小时图低点逐步抬高，动能指标向上。',
  },
} satisfies Record<string, Words>
/**
 * Here the targets lie below the pivot and `{against}` and `{far}` above it. `satisfies typeof
 * rising` makes the compiler demand the same set of texts, since `strategy` uses either one in the
 * same way.
 */
const falling = {
  title: {
    en: '{name} intraday: under pressure below {pivot}',
    tc: '{name} 日內：{pivot} 之下承壓',
    sc: '{name} 日内：{pivot} 之下承压',
  },
  summary: {
    en: '{name} failed to hold {pivot}, which now caps every rebound. A slide towards {one} is the more likely course.',
    tc: '{name} 失守 {pivot}，該位轉為反彈阻力，價格較可能下試 {one}。',
    sc: '{name} 失守 {pivot}，该位转为反弹阻力，价格较可能下试 {one}。',
  },
  main: {
    en: 'Short positions below {pivot} with targets at {one} and {two}.',
    tc: '在 {pivot} 之下做空，目標 {one} 及 {two}。',
    sc: '在 {pivot} 之下做空，目标 {one} 及 {two}。',
  },
  other: {
    en: 'Above {pivot}, look for a further rise to {against} and {far}.',
    tc: '若升穿 {pivot}，預期進一步上升至 {against} 及 {far}。',
    sc: '若升穿 {pivot}，预期进一步上升至 {against} 及 {far}。',
  },
  rating: {
    en: 'Lower highs on the hourly chart and a weak momentum leave the sellers in charge.',
    tc: '小時圖高點逐步下移，動能偏弱，賣方佔優。',
    sc: '小时图高点逐步下移，动能偏弱，卖方占优。',
  },
} satisfies typeof rising
/**
 * In this order the prices run strictly downwards for a rising view and upwards for a falling one.
 */
const levelsText: Words = {
  en: 'Levels to watch: {two}, {one}, {pivot} (pivot), {against}, {far}.',
  tc: '關鍵價位：{two}、{one}、{pivot}（樞軸）、{against}、{far}。',
  sc: '关键价位：{two}、{one}、{pivot}（枢轴）、{against}、{far}。',
}

/** Articles come out every two hours, each instrument some minutes after the one before. */
const publishedAt = (place: number) => {
  // The instrument's delay is taken off before rounding down to two hours and added again
  // afterwards, so the result is never in the future. For place 3 the delay is 21 minutes: at
  // 10:10 UTC, 9:49 rounds down to 8:00 and the article is from 8:21; from 10:21 on it is the one
  // of 10:21.
  const last = Math.floor((Date.now() - place * 7 * 60_000) / (2 * HOUR)) * 2 * HOUR
  return last + place * 7 * 60_000
}

function view(symbol: string, time: number) {
  const day = barsOf(symbol, 'H01', 24, time)
  const [high, low] = [Math.max(...day.map(bar => bar.bidHigh)), Math.min(...day.map(bar => bar.bidLow))]
  const now = priceAt(symbol, time).bid
  // The pivot is the mean of the high, the low and the current price. With 110, 100 and 108 it is
  // 106, so the view is rising, `step` is 4.5, the targets are 112.3 and 115.9, and the levels on
  // the other side 101.5 and 97.9.
  const pivot = (high + low + now) / 3
  const isRising = now >= pivot
  // The sign turns all four levels around at once. With the price at 101 instead, the pivot is
  // about 103.67 and `step` is -4.5, which puts `one` at about 97.37 and `against` at 108.17.
  const step = (isRising ? 1 : -1) * (high - low) * 0.45
  return {
    isRising,
    pivot,
    one: pivot + 1.4 * step,
    two: pivot + 2.2 * step,
    against: pivot - step,
    far: pivot - 1.8 * step,
  }
}

const berlin = new Intl.DateTimeFormat('en-GB', {
  timeZone: 'Europe/Berlin',
  dateStyle: 'short',
  timeStyle: 'short',
})
function berlinClock(time: number) {
  // The British short form is "17/04/2025, 09:30", which becomes "20250417" and "09:30". Another
  // locale would need different splitting.
  const [date = '', hour] = berlin.format(time).split(', ')
  return { date: date.split('/').reverse().join(''), hour }
}

function strategy(symbol: string, place: number, language: keyof Words, host: string) {
  // Taken once, because the levels, the clock and the picture's address must all speak of the same
  // moment.
  const time = publishedAt(place)
  const { digits = 2, underlying = symbol } = instrument(symbol) ?? {}
  // `isRising` is separated out so that `levels` holds nothing but numbers, which the next lines
  // round to the instrument's digits.
  const { isRising, ...levels } = view(symbol, time)
  const texts = isRising ? rising : falling
  const prices = Object.fromEntries(Object.entries(levels).map(([name, price]) => [name, price.toFixed(digits)]))
  const say = (words: Words) => fill(words[language], { name: keywordOf(underlying), ...prices })
  const { suggestStrategy, backupStrategy, technicalRating } = labels[language]
  return {
    analysis: {
      content: {
        header: {
          // The dark picture stands beside it, as "….darktheme.gif".
          media: { _: `${host}/app/app-api/files/research/${encodeURIComponent(symbol)}_${time}.gif` },
          ...berlinClock(time),
          option: { watch: [{ _: isRising ? '1' : '-1' }] },
        },
        story: {
          title: say(texts.title),
          keywords: keywordOf(underlying),
          summary: say(texts.summary),
          paragraph: [
            `${suggestStrategy}: ${say(texts.main)}`,
            `${backupStrategy}: ${say(texts.other)}`,
            `${technicalRating}: ${say(texts.rating)}`,
            '',
            say(levelsText),
            { _: disclaimer[language] },
          ],
        },
      },
    },
  }
}

route('GET /app/app-api/files/research/:file', ({ params }) => {
  // The greedy first group splits at the last underscore before the time, so a symbol may contain
  // underscores itself. The optional ".darktheme" selects the dark picture.
  const [, symbol = '', time, dark] = /^(.+)_(\d+)(\.darktheme)?\.gif$/.exec(params.file ?? '') ?? []
  must(instrument(symbol), `no research picture ${params.file}`)
  const { pivot, one, two, against } = view(symbol, Number(time))
  // Targets are green and the opposite level red in a falling view too. `far` appears in the
  // article but not in the chart.
  const levels = [
    { price: pivot, colour: '#3363AF' },
    ...[one, two].map(price => ({ price, colour: '#18A93E' })),
    { price: against, colour: '#E30E18' },
  ]
  return priceChart(symbol, Number(time), levels, !!dark)
})

/**
 * Keys are product type and product joined by a space; "null" is the text that stands for no
 * product. The position of a symbol across all groups sets its publication time, so inserting one
 * shifts the times of those after it.
 */
const groups: Record<string, string[]> = {
  'forex null': 'USDCAD- EURJPY- EURUSD- GBPJPY- USDCHF- AUDCAD- EURGBP- GBPUSD- NZDUSD- USDJPY- AUDUSD- EURCHF-'.split(
    ' ',
  ),
  'index null': ['NAS100', 'US30', 'HK50', 'GER40-', 'JPN225-', 'UK100-'],
  'commodities gold,silver': ['XAUUSD', 'XAGUSD'],
  'commodities Brent (ICE),Crude Oil (WTI)': ['UKOil', 'USOil'],
}
const cultures: Record<string, keyof Words> = { 'zh-TW': 'tc', 'zh-CN': 'sc', 'en-US': 'en' }

backEnd('GET /app/app-api/content/trading-central', ({ query, headers }) => {
  const { days, lastAt, product = 'null', productType = 'forex', culture = '' } = query
  must(days === '1' && lastAt === 'true', 'research is asked for with `days=1` and `lastAt=true`')
  const language = cultures[culture]
  must(language, `"${culture}" is no culture of the research service`)
  const group = groups[`${productType} ${product}`]
  // Only forex may name a product that isn't a group: that is how a single symbol is asked for,
  // whatever kind of instrument it is.
  must(group || productType === 'forex', `no research for "${product}" of "${productType}"`)
  // A symbol by itself: what the service has on its instrument, and nothing for most shares.
  const underlying = instrument(product)?.underlying
  const all = Object.values(groups).flat()
  // Symbols are matched by their underlying instrument, so another server's spelling of the same
  // instrument finds the article. The place still comes from `all`, which gives an article the
  // same time alone as in its group.
  const symbols = group ?? all.filter(symbol => instrument(symbol)?.underlying === underlying)
  return {
    items: symbols.length
      ? { article: symbols.map(symbol => strategy(symbol, all.indexOf(symbol), language, hostOf(headers))) }
      : {},
  }
})
