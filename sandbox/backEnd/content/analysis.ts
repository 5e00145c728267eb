// The broker's own analysis, one article a day.
import { backEnd, must, route } from '../../router'
import { barsOf, instrument } from '../../world/market'
import { cover, type Tone } from '../../world/pictures'
import { fill, languageOf, type Words } from '../../world/words'
import { HOUR, hostOf, keywordOf, shown } from './common'

/** A list shows twenty characters of a title: `name` is short. */
const subjects: { symbol: string; name: Words; tone: Tone; why: { up: Words; down: Words } }[] = [
  {
    symbol: 'XAUUSD',
    name: { en: 'Gold', tc: '黃金', sc: '黄金' },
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
    name: { en: 'Oil', tc: '原油', sc: '原油' },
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
    name: { en: 'Euro', tc: '歐元', sc: '欧元' },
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
    name: { en: 'Nasdaq', tc: '納斯達克', sc: '纳斯达克' },
    tone: 'green',
    why: {
      up: { en: 'strong results of the large chip makers', tc: '大型晶片商業績理想', sc: '大型芯片商业绩理想' },
      down: { en: 'high valuations ahead of the earnings season', tc: '業績期前估值偏高', sc: '财报季前估值偏高' },
    },
  },
  {
    symbol: 'USDJPY-',
    name: { en: 'USD/JPY', tc: '美元兌日圓', sc: '美元兑日元' },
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
 * Templates whose braces are filled from the `values` of `article`, so a new placeholder needs a
 * key of the same name there. The cells of `head` are split at the bars and must keep the order in
 * which `article` builds its rows.
 */
const report = {
  up: {
    en: '{name} up {change}%',
    tc: '{name}單日上升 {change}%',
    sc: '{name}单日上涨 {change}%',
  },
  down: { en: '{name} down {change}%', tc: '{name}單日下跌 {change}%', sc: '{name}单日下跌 {change}%' },
  summary: { en: 'Closed at {close}', tc: '收報 {close}', sc: '收报 {close}' },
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

/** One article for each day gone by. Its id is the day, with the language's number in front. */
const languages = ['en', 'tc', 'sc'] as const
/**
 * Days are counted in whole UTC days since 1970. At 20000.6 days this gives 19999, the last day
 * that is complete.
 */
const yesterday = () => Math.floor(Date.now() / (24 * HOUR)) - 1

/**
 * Works an article out from the day number and the language, with nothing stored, so the list and
 * the single article agree as long as the bars do. Subjects take turns: day 20000 has remainder 0
 * of 5 and is about gold, day 20001 about oil.
 */
function article(day: number, language: keyof Words, host: string) {
  const subject = subjects[day % subjects.length] as (typeof subjects)[number]
  const { symbol } = subject
  const { digits = 2 } = instrument(symbol) ?? {}
  // Midnight UTC at the end of `day`, also used as the time of publication.
  const until = (day + 1) * 24 * HOUR
  // The trading server's day ends two or three hours before.
  const days = barsOf(symbol, 'D01', 5, until - 3 * HOUR - 1)
  // The last bar stands for the article's day, which relies on the bars running from old to new.
  // The cast hides `undefined` from the compiler, so at least one bar has to exist.
  const bar = days.at(-1) as (typeof days)[number]
  // A close equal to the open counts as up. The direction picks both the headline and the reason,
  // so the two can't contradict each other.
  const direction = bar.bidClose >= bar.bidOpen ? 'up' : 'down'
  const price = (value: number) => value.toFixed(digits)
  // The change loses its sign because the headline already says up or down. An open of 2000 and a
  // close of 1990 give -0.5, printed as "Gold down 0.50%".
  const values = {
    name: subject.name[language],
    change: Math.abs((bar.bidClose / bar.bidOpen - 1) * 100).toFixed(2),
    close: price(bar.bidClose),
    high: price(bar.bidHigh),
    low: price(bar.bidLow),
    why: subject.why[direction][language],
  }
  const say = (words: Words) => fill(words[language], values)
  // Twelve hours are added because the server's day starts on the evening before in UTC: a bar
  // from 22:00 on the 4th lands at 10:00 on the 5th and is dated the 5th. The slice keeps month
  // and day.
  const rows = days.map(({ recordTime, bidOpen, bidHigh, bidLow, bidClose }) => [
    new Date(recordTime + 12 * HOUR).toISOString().slice(5, 10),
    ...[bidOpen, bidHigh, bidLow, bidClose].map(price),
  ])
  const cells = (tag: string, row: string[]) => `<tr>${row.map(cell => `<${tag}>${cell}</${tag}>`).join('')}</tr>`
  // The language's index is the last digit of the id: day 20000 in `tc` gives 200001. The cover's
  // address holds only the day, since the picture is the same for the three languages.
  return {
    id: day * 10 + languages.indexOf(language),
    title: say(report[direction]),
    description: `<p>${say(report.summary)}</p>`,
    cover: `${host}/app/app-api/files/cover/${day}.svg`,
    pubtime: new Date(until).toISOString(),
    content: `<p>${say(report.lead)}</p><p>${say(report.range)}</p>
<table border="1" cellspacing="0" cellpadding="6" style="border-collapse:collapse;white-space:nowrap">${cells('th', say(report.head).split('|'))}${rows.map(row => cells('td', row)).join('')}</table>
<p>${say(report.close)}</p>`,
  }
}

// Newest first, starting from yesterday. With 20 articles and 6 a page, page 4 covers 18 to 20 and
// has two rows; page 5 would have a length of -4, which `Math.max` turns into an empty list.
backEnd('GET /app/app-api/content/analysis', ({ query, headers }) => {
  must(query.companyId, 'analysis names its `companyId`')
  // Page 0 would make `first` negative and lead to days that are still to come.
  must(/^[1-9]\d*$/.test(query.page ?? ''), 'pages of analysis count from 1')
  const first = (Number(query.page) - 1) * shown.articlesAPage
  const last = Math.min(first + shown.articlesAPage, shown.articles)
  return Array.from({ length: Math.max(0, last - first) }, (_, i) => {
    // The body is taken out of the rows; a reader gets it by id from the next call.
    const { content, ...row } = article(yesterday() - first - i, languageOf(query.locale), hostOf(headers))
    return row
  })
})
// Takes the id apart again: 200001 is day 20000 and language 1, `tc`. A last digit above 2 falls
// back to English. An id that is no number becomes NaN, which fails the comparison with 0.
backEnd('GET /app/app-api/content/analysis/:id', ({ params, headers }) => {
  const id = Number(params.id)
  must(id > 0, `no analysis article ${params.id}`)
  const { cover, title, content } = article(Math.floor(id / 10), languages[id % 10] ?? 'en', hostOf(headers))
  return { cover, title, content }
})
// `parseInt` stops at the dot, so "20000.svg" gives 20000. The subject is chosen by the same
// remainder as in `article`, and the end time is the same too; change them together or the picture
// no longer fits the text.
route('GET /app/app-api/files/cover/:file', ({ params }) => {
  const day = Number.parseInt(params.file ?? '', 10)
  const { symbol, tone } = subjects[day % subjects.length] as (typeof subjects)[number]
  return cover(symbol, keywordOf(instrument(symbol)?.underlying ?? symbol), 'H01', (day + 1) * 24 * HOUR, tone)
})
