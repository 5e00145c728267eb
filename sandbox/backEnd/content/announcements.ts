// What the broker announces to all clients.
import { backEnd } from '../../router'
import { fillAll, languageOf, type Words } from '../../world/words'
import { caller } from '../../world/world'
import { company, DAY, dateText, moment, page } from './common'

/**
 * Both parts hold the three languages, with placeholders that are filled when `announcements` is
 * built.
 */
type Note = { title: Words; body: Words }
/**
 * Takes `{n}` and `{date}`; the hours are fixed in the text, so only the day varies.
 */
const maintenance: Note = {
  title: {
    en: 'MetaTrader {n} maintenance on {date}',
    tc: 'MetaTrader {n} 系統維護（{date}）',
    sc: 'MetaTrader {n} 系统维护（{date}）',
  },
  body: {
    en: '<p>The MetaTrader {n} servers are maintained on {date} from 22:00 to 23:00 (UTC). You can neither place nor change orders during that hour. Pending orders, stops and targets stay in place and are carried out once the servers are back.</p>',
    tc: '<p>MetaTrader {n} 伺服器將於 {date} 22:00 至 23:00（UTC）進行維護，期間無法下單或修改訂單。掛單、止損及止盈將予保留，並於恢復後繼續執行。</p>',
    sc: '<p>MetaTrader {n} 服务器将于 {date} 22:00 至 23:00（UTC）进行维护，期间无法下单或修改订单。挂单、止损及止盈将予保留，并于恢复后继续执行。</p>',
  },
}
/**
 * Takes `{name}` and `{date}`, so an entry of `cycle` that uses it needs an `about`.
 */
const expiry: Note = {
  title: { en: 'Contract change of {name}', tc: '{name}合約轉倉通知', sc: '{name}合约转仓通知' },
  body: {
    en: '<p>The present {name} contract ends on {date}. Open positions move to the next contract at the close of that day. The price difference between the two is booked to your balance, so your profit and loss stays the same.</p><p>If you do not want your position moved, please close it before.</p>',
    tc: '<p>現行{name}合約將於 {date} 到期，未平倉部位將於當日收市後轉入下一期合約，兩期價差將於結餘中調整，不影響您的盈虧。</p><p>如不希望轉倉，請於到期前平倉。</p>',
    sc: '<p>现行{name}合约将于 {date} 到期，未平仓头寸将于当日收盘后转入下一期合约，两期价差将在余额中调整，不影响您的盈亏。</p><p>如不希望转仓，请于到期前平仓。</p>',
  },
}
/**
 * Takes `{event}`, which receives the same wording as `{name}`. It has no date of its own, as the
 * text counts its hours from the event.
 */
const margins: Note = {
  title: {
    en: 'Higher margins before {event}',
    tc: '{event}前保證金要求調整',
    sc: '{event}前保证金要求调整',
  },
  body: {
    en: '<p>Prices may jump when {event} comes out. From one hour before until one hour after, new positions need twice the usual margin. Positions that are open already are not affected.</p><table border="1" cellspacing="0" cellpadding="6"><tr><th>Products</th><th>Leverage</th></tr><tr><td>Forex</td><td>1:100</td></tr><tr><td>Gold, silver</td><td>1:50</td></tr></table>',
    tc: '<p>{event}公布時市場或會大幅波動。公布前一小時至後一小時內，新開倉保證金要求將提高一倍，已持有的部位不受影響。</p><table border="1" cellspacing="0" cellpadding="6"><tr><th>產品</th><th>槓桿</th></tr><tr><td>外匯</td><td>1:100</td></tr><tr><td>黃金、白銀</td><td>1:50</td></tr></table>',
    sc: '<p>{event}公布时市场可能大幅波动。公布前一小时至后一小时内，新开仓保证金要求将提高一倍，已持有的头寸不受影响。</p><table border="1" cellspacing="0" cellpadding="6"><tr><th>产品</th><th>杠杆</th></tr><tr><td>外汇</td><td>1:100</td></tr><tr><td>黄金、白银</td><td>1:50</td></tr></table>',
  },
}
/**
 * The keys are what `about` in `cycle` refers to. The type accepts any string there, so a misspelt
 * key isn't caught by the compiler and leaves a gap in the text.
 */
const wording: Record<string, Words> = {
  oil: { en: 'US crude oil', tc: '美國原油', sc: '美国原油' },
  brent: { en: 'Brent crude oil', tc: '布蘭特原油', sc: '布伦特原油' },
  nikkei: { en: 'Japan 225', tc: '日本225', sc: '日本225' },
  payrolls: { en: 'the US employment report', tc: '美國就業報告', sc: '美国就业报告' },
  rates: { en: 'the US interest-rate decision', tc: '美國議息結果', sc: '美国利率决议' },
  inflation: { en: 'the US inflation figures', tc: '美國通脹數據', sc: '美国通胀数据' },
}
/**
 * The eight entries repeat in this order: the ninth announcement is again about `rates`. `n` fills
 * the maintenance note, `about` the other two.
 */
const cycle: { note: Note; about?: string; n?: number }[] = [
  { note: margins, about: 'rates' },
  { note: maintenance, n: 5 },
  { note: expiry, about: 'oil' },
  { note: margins, about: 'payrolls' },
  { note: maintenance, n: 4 },
  { note: expiry, about: 'brent' },
  { note: margins, about: 'inflation' },
  { note: expiry, about: 'nikkei' },
]
/**
 * Built once when the module loads, so the ids, times and texts stay the same for as long as the
 * process runs. Ids fall from 900 to 878 while the age rises by four days a step, which keeps the
 * list newest first; the inbox summary relies on that when it takes the first one.
 */
export const announcements = Array.from({ length: 23 }, (_, i) => {
  const { note, about = '', n = 0 } = cycle[i % cycle.length] as (typeof cycle)[number]
  // The hour varies from 3 to 7 UTC. The first is due today at 03:00, and before that hour
  // `moment` caps it at the present, so nothing is published in the future.
  const published = moment(i * 4, 3 + (i % 5))
  // Worked out per language because the name inserted differs between them. The date is three days
  // after publication: the second note, four days old, speaks of yesterday.
  const values = (language: keyof Words) => {
    const name = wording[about]?.[language] ?? ''
    return { date: dateText(published + 3 * DAY), n, name, event: name }
  }
  return {
    id: 900 - i,
    publishDate: new Date(published).toISOString(),
    title: fillAll(note.title, values),
    content: fillAll(note.body, values),
  }
})

/** A token in the query must be one that holds; guests send none. */
const isGuestOr = (token?: string) => !token || caller({ token })

// Pages first and picks the language afterwards, leaving the body out of the rows. The token is
// looked at only for its check; the list is the same for guests and clients.
backEnd('GET /app/app-api/content/announcements', call => {
  company(call)
  isGuestOr(call.query.accessToken)
  const language = languageOf(call.query.language)
  return page(announcements, call).map(({ id, publishDate, title }) => ({ id, publishDate, title: title[language] }))
})
backEnd('GET /app/app-api/content/announcement/:id', call => {
  company(call)
  const language = languageOf(call.query.language)
  // Compared as text, so "0900" doesn't find 900. An unknown id leaves `found` undefined, and that
  // is what the call returns.
  const found = announcements.find(({ id }) => String(id) === call.params.id)
  return found && { title: found.title[language], content: found.content[language] }
})
