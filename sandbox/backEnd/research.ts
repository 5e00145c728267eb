// Market research: every figure in it is one of the sandbox's own prices.
import en from '../../src/i18n/en/tradeDetail'
import sc from '../../src/i18n/zh_cn/tradeDetail'
import tc from '../../src/i18n/zh_tc/tradeDetail'
import { worthOf } from '../portal/traders'
import { backEnd, must, route } from '../router'
import { allInstruments, barsOf, type Instrument, instrument, priceAt } from '../world/market'
import { cover, priceChart, type Tone, trend } from '../world/pictures'
import { fill, languageOf, type Words } from '../world/words'
import { symbolName } from './reference'

const HOUR = 3_600_000
/**
 * The address is built from the request's own `host` header, so that the picture links in an
 * answer lead back to wherever the caller reached the sandbox.
 */
const hostOf = (headers: Record<string, string | undefined>) => `http://${headers.host}`

// --- Strategies of the research service ---------------------------------------------------------------------------

const labels = { en, tc, sc }
/** How the service writes an instrument. */
const keywordOf = (underlying: string) =>
  /^[A-Z]{6}$/.test(underlying) ? `${underlying.slice(0, 3)}/${underlying.slice(3)}` : underlying

const disclaimer: Words = {
  en: 'This research is general information and no advice to trade. Past moves say nothing about future ones.',
  tc: '本分析僅為一般資訊，不構成交易建議。過往走勢並不代表將來表現。',
  sc: '本分析仅为一般信息，不构成交易建议。过往走势并不代表将来表现。',
}
/**
 * The placeholders are the keys that `view` returns, plus `name`. Renaming a level there means
 * renaming it in these texts, in `falling` and in `levelsText`.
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
 * `satisfies typeof rising` holds both sets to the same keys, since `strategy` picks one of them
 * and then reads the same five entries. Here `against` and `far` lie above the pivot, because the
 * step in `view` is negative.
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
 * One line serves both directions: a rising view lists its levels from highest to lowest, a
 * falling one from lowest to highest.
 */
const levelsText: Words = {
  en: 'Levels to watch: {two}, {one}, {pivot} (pivot), {against}, {far}.',
  tc: '關鍵價位：{two}、{one}、{pivot}（樞軸）、{against}、{far}。',
  sc: '关键价位：{two}、{one}、{pivot}（枢轴）、{against}、{far}。',
}

/** Articles come out every two hours, each instrument some minutes after the one before. */
const publishedAt = (place: number) => {
  // The instrument's delay is taken off before rounding down and put back afterwards, so the
  // result is never in the future and at most two hours old. Place 3 has a delay of 21 minutes: at
  // 10:15 UTC that leaves 9:54, rounded down to 8:00, published at 8:21. From 10:21 on it is
  // 10:21.
  const last = Math.floor((Date.now() - place * 7 * 60_000) / (2 * HOUR)) * 2 * HOUR
  return last + place * 7 * 60_000
}

/**
 * Works out the levels from the symbol and the time alone. `strategy` calls it for the text and
 * the picture route calls it again with the time from the file name, so both must go through here
 * for the chart's lines to agree with the article. It needs at least one hourly bar, as `Math.max`
 * of nothing is -Infinity.
 */
function view(symbol: string, time: number) {
  const day = barsOf(symbol, 'H01', 24, time)
  const [high, low] = [Math.max(...day.map(bar => bar.bidHigh)), Math.min(...day.map(bar => bar.bidLow))]
  const now = priceAt(symbol, time).bid
  // With a high of 110, a low of 100 and a price of 108 the pivot is 106 and the view is rising.
  // The step is 4.5, which gives the targets 112.3 and 115.9, and 101.5 and 97.9 on the other
  // side.
  const pivot = (high + low + now) / 3
  // Comparing with the pivot comes to the same as asking whether the price is in the upper half of
  // the day's range; exactly in the middle counts as rising.
  const isRising = now >= pivot
  // The sign carries the direction, so the sums below need no second version for a falling market.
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

/**
 * The British format gives day/month/year, a comma and a 24-hour clock; `berlinClock` relies on
 * exactly that shape. Summer time is left to the time zone's rules.
 */
const berlin = new Intl.DateTimeFormat('en-GB', {
  timeZone: 'Europe/Berlin',
  dateStyle: 'short',
  timeStyle: 'short',
})
function berlinClock(time: number) {
  // "05/03/2024, 14:07" is cut at the comma, and the date's parts are turned round to give
  // "20240305" beside "14:07".
  const [date = '', hour] = berlin.format(time).split(', ')
  return { date: date.split('/').reverse().join(''), hour }
}

/**
 * Builds one article in the nested form of the service. `place` does nothing but fix the
 * publishing time, which then decides the levels, the clock in the header and the picture's name.
 */
function strategy(symbol: string, place: number, language: keyof Words, host: string) {
  const time = publishedAt(place)
  const { digits = 2, underlying = symbol } = instrument(symbol) ?? {}
  // Taking `isRising` out leaves only numbers in `levels`, which the `toFixed` two lines further
  // down needs.
  const { isRising, ...levels } = view(symbol, time)
  const texts = isRising ? rising : falling
  // Every level is rounded to the instrument's own digits, and only here, after the sums, so no
  // rounding error is carried from one level to another.
  const prices = Object.fromEntries(Object.entries(levels).map(([name, price]) => [name, price.toFixed(digits)]))
  // The placeholders receive the finished price texts under the names of the levels, so one helper
  // fills each of the templates.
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

// The file name is all the route knows: "XAUUSD_1700000000000.darktheme.gif" gives the symbol, the
// time in milliseconds and the dark variant. The first group is greedy, so a symbol with an
// underscore of its own is still cut at the last one. A name of another form leaves the symbol
// empty.
route('GET /app/app-api/files/research/:file', ({ params }) => {
  const [, symbol = '', time, dark] = /^(.+)_(\d+)(\.darktheme)?\.gif$/.exec(params.file ?? '') ?? []
  must(instrument(symbol), `no research picture ${params.file}`)
  const { pivot, one, two, against } = view(symbol, Number(time))
  // The pivot is blue, the two targets green and the first level on the other side red, whichever
  // way the market goes. `far` is named in the text but not drawn.
  const levels = [
    { price: pivot, colour: '#3363AF' },
    ...[one, two].map(price => ({ price, colour: '#18A93E' })),
    { price: against, colour: '#E30E18' },
  ]
  return priceChart(symbol, Number(time), levels, !!dark)
})

/**
 * The keys are the product type and the product as the query sends them, joined by a space; "null"
 * is the literal text for no product. The order matters too: a symbol's position in the flattened
 * lists sets its publishing minute, so moving an entry shifts the times of those behind it.
 */
const groups: Record<string, string[]> = {
  'forex null': 'USDCAD- EURJPY- EURUSD- GBPJPY- USDCHF- AUDCAD- EURGBP- GBPUSD- NZDUSD- USDJPY- AUDUSD- EURCHF-'.split(
    ' ',
  ),
  'index null': ['NAS100', 'US30', 'HK50', 'GER40', 'JPN225', 'UK100'],
  'commodities gold,silver': ['XAUUSD', 'XAGUSD'],
  'commodities Brent (ICE),Crude Oil (WTI)': ['UKOil', 'USOil'],
}
/**
 * The keys are also the full list of accepted cultures; another value finds no language and is
 * turned down by the handler.
 */
const cultures: Record<string, keyof Words> = { 'zh-TW': 'tc', 'zh-CN': 'sc', 'en-US': 'en' }

backEnd('GET /app/app-api/content/trading-central', ({ query, headers }) => {
  // The defaults stand for a query without product or type, which then reads "forex null" and gets
  // the whole currency list.
  const { days, lastAt, product = 'null', productType = 'forex', culture = '' } = query
  must(days === '1' && lastAt === 'true', 'research is asked for with `days=1` and `lastAt=true`')
  const language = cultures[culture]
  must(language, `"${culture}" is no culture of the research service`)
  const group = groups[`${productType} ${product}`]
  // A missing group is allowed for `forex` alone, since a single symbol of whatever kind is asked
  // for under that type. "forex XAUUSD" is no group and goes on to the search by instrument.
  must(group || productType === 'forex', `no research for "${product}" of "${productType}"`)
  // A symbol by itself: what the service has on its instrument, and nothing for most shares.
  const underlying = instrument(product)?.underlying
  // Places are counted over all groups together, not within the one asked for. XAUUSD is at place
  // 18 and so comes out 126 minutes after the even hour, whether it was reached through its group
  // or by itself.
  const all = Object.values(groups).flat()
  // Comparing the underlying instead of the symbol lets a differently written symbol of the same
  // instrument find the listed one. Without a match the list is empty, and `items` is then an
  // empty object with no `article` in it.
  const symbols = group ?? all.filter(symbol => instrument(symbol)?.underlying === underlying)
  return {
    items: symbols.length
      ? { article: symbols.map(symbol => strategy(symbol, all.indexOf(symbol), language, hostOf(headers))) }
      : {},
  }
})

// --- The broker's own analysis ------------------------------------------------------------------------------------

const subjects: { symbol: string; tone: Tone; why: { up: Words; down: Words } }[] = [
  {
    symbol: 'XAUUSD',
    tone: 'gold',
    why: {
      up: {
        en: 'lower bond yields and steady purchases by central banks',
        tc: '債息回落及各國央行持續買入',
        sc: '债券收益率回落及各国央行持续买入',
      },
      down: {
        en: 'a firmer dollar and profit-taking after a strong month',
        tc: '美元走強及連月上升後的獲利回吐',
        sc: '美元走强及连月上升后的获利了结',
      },
    },
  },
  {
    symbol: 'USOil',
    tone: 'grey',
    why: {
      up: {
        en: 'falling stocks in the weekly inventory report',
        tc: '每週庫存報告顯示庫存下降',
        sc: '每周库存报告显示库存下降',
      },
      down: {
        en: 'doubts about demand and well-filled storage',
        tc: '市場憂慮需求放緩而庫存充裕',
        sc: '市场担忧需求放缓而库存充裕',
      },
    },
  },
  {
    symbol: 'EURUSD-',
    tone: 'blue',
    why: {
      up: { en: 'better surveys from the euro area', tc: '歐元區調查數據好轉', sc: '欧元区调查数据好转' },
      down: {
        en: 'hopes for an early rate cut in the euro area',
        tc: '市場預期歐元區提早減息',
        sc: '市场预期欧元区提早降息',
      },
    },
  },
  {
    symbol: 'NAS100',
    tone: 'green',
    why: {
      up: { en: 'strong results of the large chip makers', tc: '大型晶片商業績理想', sc: '大型芯片商业绩理想' },
      down: { en: 'high valuations ahead of the earnings season', tc: '業績期前估值偏高', sc: '财报季前估值偏高' },
    },
  },
  {
    symbol: 'USDJPY-',
    tone: 'red',
    why: {
      up: {
        en: 'the wide gap between American and Japanese interest rates',
        tc: '美日息差維持寬闊',
        sc: '美日利差维持宽阔',
      },
      down: { en: 'talk of another rate rise in Japan', tc: '市場傳日本將再度加息', sc: '市场传日本将再度加息' },
    },
  },
]
/**
 * The `head` entry holds five column titles split at the bar, in the order in which `article`
 * fills its rows: date, open, high, low, close.
 */
const report = {
  up: {
    en: '{name} gains {change}% on the day',
    tc: '{name}單日上升 {change}%',
    sc: '{name}单日上涨 {change}%',
  },
  down: { en: '{name} loses {change}% on the day', tc: '{name}單日下跌 {change}%', sc: '{name}单日下跌 {change}%' },
  lead: {
    en: '{name} closed at {close}. The market points to {why}.',
    tc: '{name}收報 {close}，主要受{why}影響。',
    sc: '{name}收报 {close}，主要受{why}影响。',
  },
  range: {
    en: 'Prices moved between {low} and {high} during the session. The table shows the last five days.',
    tc: '日內價格介乎 {low} 至 {high}。下表為最近五日的走勢。',
    sc: '日内价格介于 {low} 至 {high}。下表为最近五日的走势。',
  },
  head: { en: 'Date|Open|High|Low|Close', tc: '日期|開市|最高|最低|收市', sc: '日期|开盘|最高|最低|收盘' },
  close: {
    en: 'Keep an eye on your margin before important data is released, and use stops to limit losses.',
    tc: '重要數據公布前請留意保證金水平，並設置止損以控制風險。',
    sc: '重要数据公布前请留意保证金水平，并设置止损以控制风险。',
  },
} satisfies Record<string, Words>

const PAGE = 6
/**
 * With six to a page this makes four pages, the last with two articles.
 */
const ARTICLES = 20
/** One article for each day gone by. Its id is the day, with the language's number in front. */
const languages = ['en', 'tc', 'sc'] as const
/**
 * Days are counted in UTC from the epoch. Today's is left out because an article is published at
 * the end of its day, which for yesterday has already passed.
 */
const yesterday = () => Math.floor(Date.now() / (24 * HOUR)) - 1

/**
 * The same day and language lead to the same subject, id and time of publication, so nothing has
 * to be stored: the list and the single article each build it afresh.
 */
function article(day: number, language: keyof Words, host: string) {
  // The subjects take turns by day. There are five, so day 19800 gets the first one and day 19801
  // the second.
  const subject = subjects[day % subjects.length] as (typeof subjects)[number]
  const { symbol } = subject
  const { digits = 2 } = instrument(symbol) ?? {}
  const until = (day + 1) * 24 * HOUR
  // The trading server's day ends two or three hours before.
  const days = barsOf(symbol, 'D01', 5, until - 3 * HOUR - 1)
  // The type can't tell that there is a bar, hence the cast; the lines below need at least one.
  const bar = days.at(-1) as (typeof days)[number]
  // An unchanged price counts as up. The direction picks the title and the reason together, so the
  // two can't contradict each other.
  const direction = bar.bidClose >= bar.bidOpen ? 'up' : 'down'
  const price = (value: number) => value.toFixed(digits)
  // `change` is given without its sign, because the title already says gains or loses: from 2000
  // to 1990 it reads "loses 0.50%".
  const values = {
    name: symbolName[symbol]?.[language] ?? symbol,
    change: Math.abs((bar.bidClose / bar.bidOpen - 1) * 100).toFixed(2),
    close: price(bar.bidClose),
    high: price(bar.bidHigh),
    low: price(bar.bidLow),
    why: subject.why[direction][language],
  }
  const say = (words: Words) => fill(words[language], values)
  // The half day moves a bar that opens at 21:00 or 22:00 UTC on the eve well into the day it
  // stands for. Cutting the plain time to its date would show such a bar one day early.
  const rows = days.map(({ recordTime, bidOpen, bidHigh, bidLow, bidClose }) => [
    new Date(recordTime + 12 * HOUR).toISOString().slice(0, 10),
    ...[bidOpen, bidHigh, bidLow, bidClose].map(price),
  ])
  const cells = (tag: string, row: string[]) => `<tr>${row.map(cell => `<${tag}>${cell}</${tag}>`).join('')}</tr>`
  // The id packs day and language into one number: day 19800 gives 198000 in English, 198001 and
  // 198002 in the two Chinese scripts. The route for a single article takes it apart again, so
  // both must change together.
  return {
    id: day * 10 + languages.indexOf(language),
    title: say(report[direction]),
    description: `<p>${say(report.lead)}</p>`,
    cover: `${host}/app/app-api/files/cover/${day}.svg`,
    pubtime: new Date(until).toISOString(),
    content: `<p>${say(report.lead)}</p><p>${say(report.range)}</p>
<table border="1" cellspacing="0" cellpadding="6" style="border-collapse:collapse">${cells('th', say(report.head).split('|'))}${rows.map(row => cells('td', row)).join('')}</table>
<p>${say(report.close)}</p>`,
  }
}

backEnd('GET /app/app-api/content/analysis', ({ query, headers }) => {
  must(query.companyId, 'analysis names its `companyId`')
  // The pattern refuses a missing page, 0, signs and leading zeros, so `first` below can't become
  // negative.
  must(/^[1-9]\d*$/.test(query.page ?? ''), 'pages of analysis count from 1')
  const first = (Number(query.page) - 1) * PAGE
  // Page 4 runs from 18 to 20. Page 5 would start at 24, behind the end, and the `Math.max`
  // further down turns that into an empty list instead of a negative length.
  const last = Math.min(first + PAGE, ARTICLES)
  return Array.from({ length: Math.max(0, last - first) }, (_, i) => {
    // The newest article comes first. Its `content` is taken off, so a row has the title,
    // description and cover, and the full text comes from the route by id.
    const { content, ...row } = article(yesterday() - first - i, languageOf(query.locale), hostOf(headers))
    return row
  })
})
backEnd('GET /app/app-api/content/analysis/:id', ({ params, headers }) => {
  const id = Number(params.id)
  // Text that is no number becomes NaN, which isn't greater than 0 and so is refused as well.
  must(id > 0, `no analysis article ${params.id}`)
  // This request needs no locale, as the language is the id's last digit; a digit above 2 falls
  // back to English.
  return article(Math.floor(id / 10), languages[id % 10] ?? 'en', hostOf(headers))
})
route('GET /app/app-api/files/cover/:file', ({ params }) => {
  // `parseInt` stops at the first character that is no digit, so "19800.svg" gives 19800. The
  // subject and the closing time follow from the day exactly as in `article`, which keeps the
  // cover on the article's instrument.
  const day = Number.parseInt(params.file ?? '', 10)
  const { symbol, tone } = subjects[day % subjects.length] as (typeof subjects)[number]
  return cover(symbol, keywordOf(instrument(symbol)?.underlying ?? symbol), 'H01', (day + 1) * 24 * HOUR, tone)
})

// --- Popular products ---------------------------------------------------------------------------------------------

/** Keys as different trading servers write them; the last has more products than the app shows. */
const popular = {
  XAUUSD: 3,
  'EURUSD-': 2,
  USOil: 2,
  NAS100_S: 1,
  'GBPUSD.x': 1,
  XAGUSD: 1,
  'USDJPY-': 0,
  US30: 0,
  TSLA: 1,
  UKOil: 0,
}
backEnd('GET /app/app-api/content/hot-products', () =>
  Object.fromEntries(
    Object.entries(popular).map(([key, index]) => {
      // Cuts off what a server adds to a symbol: "NAS100_S" becomes "NAS100" and "GBPUSD.x"
      // becomes "GBPUSD". Only the picture's name uses the short form; the answer keeps the key as
      // written.
      const base = key.split(/[._-]/)[0]
      const picture = (colour: string) => `/app/app-api/files/trend/${base}-${colour}.svg`
      return [key, [{ 'img-green': picture('green'), 'img-red': picture('red'), 'hot-index': index }]]
    }),
  ),
)
route('GET /app/app-api/files/trend/:file', ({ params }) => {
  // A base has no hyphen left, so the single hyphen in "EURUSD-green.svg" divides symbol and
  // colour.
  const [base, colour] = (params.file ?? '').replace('.svg', '').split('-')
  // The short name is matched as a beginning, which finds "EURUSD-" for "EURUSD". With several
  // candidates the first in the market's order wins.
  const found = allInstruments().find(({ symbol }) => symbol.startsWith(base ?? '?'))
  must(found, `no trend picture ${params.file}`)
  return trend(found.symbol, colour === 'red' ? '#E30E18' : '#18A93E')
})

// --- Contract specifications --------------------------------------------------------------------------------------

const categories: Record<Instrument['category'], Words> = {
  F: { en: 'Forex', tc: '外匯', sc: '外汇' },
  B: { en: 'Commodities', tc: '商品', sc: '商品' },
  I: { en: 'Indices', tc: '指數', sc: '指数' },
  S: { en: 'US Stocks', tc: '美股', sc: '美股' },
}
const shownAs = (symbol: string) => symbol.replace(/-$/, '')
/**
 * The ids are positions counted from 1 after filtering, fixed once when the module loads. Both
 * contract routes read this one list; numbering it separately in each would let an id from the
 * overview open another contract.
 */
const contracts = allInstruments()
  .filter(({ canShow, canTrade }) => canShow && canTrade)
  .map((found, i) => ({ id: i + 1, found }))

backEnd('GET /app/app-api/content/contract-details', ({ query }) => {
  const language = languageOf(query.locale)
  // The group ids follow the order of the keys in `categories`, and a group without contracts
  // still appears, with no children.
  return Object.entries(categories).map(([category, name], i) => ({
    id: i + 1,
    name: name[language],
    children: contracts
      .filter(({ found }) => found.category === category)
      .map(({ id, found: { symbol } }) => {
        // EURUSD- shows as "EURUSD - Euro / US Dollar". An instrument without a name shows its
        // symbol alone.
        const fullName = symbolName[symbol]?.[language]
        return { id, title: fullName ? `${shownAs(symbol)} - ${fullName}` : shownAs(symbol) }
      }),
  }))
})

/**
 * Nine labels, matched by position with the nine entries of `info` in the contract's handler.
 * Adding or moving one here calls for the same change there, and in all three languages.
 */
const rows: Words = {
  en: 'Contract size|Smallest price step|Typical spread|Minimum volume|Maximum volume|Volume step|Stop distance|Profit currency|Trading hours',
  tc: '合約單位|最小價格變動|參考點差|最小交易手數|最大交易手數|手數間隔|止損止盈距離|盈虧貨幣|交易時間',
  sc: '合约单位|最小价格变动|参考点差|最小交易手数|最大交易手数|手数间隔|止损止盈距离|盈亏货币|交易时间',
}
const phrases = {
  points: { en: '{n} points', tc: '{n} 點', sc: '{n} 点' },
  lots: { en: '{n} lots', tc: '{n} 手', sc: '{n} 手' },
  always: {
    en: 'Monday to Sunday, 00:00 to 24:00',
    tc: '星期一至星期日 00:00–24:00',
    sc: '星期一至星期日 00:00–24:00',
  },
  held: { en: 'Volume held', tc: '持倉手數', sc: '持仓手数' },
  margin: { en: 'Margin (USD)', tc: '保證金（美元）', sc: '保证金（美元）' },
  note: {
    en: 'Margins follow the price of {name} and are worked out for a leverage of {lever}. Spreads may widen when important data is released.',
    tc: '保證金按 {name} 現價及 {lever} 槓桿計算。重要數據公布時點差或會擴大。',
    sc: '保证金按 {name} 现价及 {lever} 杠杆计算。重要数据公布时点差可能扩大。',
  },
} satisfies Record<string, Words>
/**
 * The ids are texts from "1" to "4", as the query sends them: "2" stands for 200x. `times` is for
 * the sums and is dropped from the answer.
 */
const levers = [100, 200, 400, 500].map((times, i) => ({ id: String(i + 1), name: `${times}x`, times }))

backEnd('GET /app/app-api/content/contract-detail', ({ query }) => {
  const language = languageOf(query.locale)
  // The id is compared as text, so a missing id or one such as "01" finds nothing.
  const found = contracts.find(({ id }) => String(id) === query.id)?.found
  const lever = levers.find(({ id }) => id === query.levers)
  must(found && lever, `no contract ${query.id} with the lever ${query.levers}`)
  const say = (words: Words, values: Record<string, string | number> = {}) => fill(words[language], values)
  const points = (n: number) => say(phrases.points, { n })
  const lots = (n: number) => say(phrases.lots, { n })
  const info = [
    found.contractSize.toLocaleString('en-US'),
    found.point.toFixed(found.digits),
    points(found.spreadPoints + found.spreadDiff),
    lots(found.lotMin),
    lots(found.lotMax),
    lots(found.lotStep),
    points(found.limitStopLevel),
    found.currency,
    say(phrases.always),
  ]
  const volumes = [1, 5, 10, 20]
  // The margin for one lot. A worth of 100,000 at 200x gives 500, and the column for 1, 5, 10 and
  // 20 lots then reads 500.00, 2,500.00, 5,000.00 and 10,000.00.
  const margin = worthOf(found) / lever.times
  // Turns a list into `field1`, `field2` and so on. Labels and values both pass through it, which
  // is what keeps each pair under the same key.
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
