// What concerns one client: the summary of the inbox, and notices of money and trades.
import { backEnd, type Call } from '../../router'
import { instrument, priceAt } from '../../world/market'
import { fillAll, languageOf, languageOfTag, type Words } from '../../world/words'
import { caller, member } from '../../world/world'
import { announcements } from './announcements'
import { company, forEachLanguage, moment, page } from './common'
import { promotions } from './promotions'

/**
 * Wraps the newest item in a list of one, with its title in the three languages. The time is cut
 * after the minutes and stays in UTC.
 */
const latest = ({ title }: { title: Words }, time: string, total: number) => [
  { ...forEachLanguage('msg', language => title[language]), datetime: time.slice(0, 16).replace('T', ' '), total },
]
// The results of `languageOf` and `member` are dropped: they are called as checks on the request,
// before anything is answered.
backEnd('GET /app/app-api/content/noti-summary/:id', call => {
  company(call)
  languageOf(call.query.language)
  member(call.params.id, call.query.accessToken)
  // The first of each list is taken as its latest. With an empty list the entry is undefined, and
  // the `&&` below passes that on.
  const [offer, news] = [promotions[0], announcements[0]]
  return {
    summary: [{ total: promotions.length + announcements.length }],
    promotions: offer && latest(offer, new Date(moment(offer.daysAgo)).toISOString(), promotions.length),
    announcement: news && latest(news, news.publishDate, announcements.length),
  }
})

type Notice = { title: Words; daysAgo: number }
/**
 * `noticesTo` alternates between the two texts, so deposits and withdrawals take turns, as do
 * targets and stops in the next list.
 */
const moneyNotices: Words[] = [
  {
    en: 'Your deposit of {amount} {ccy} to account {account} has arrived.',
    tc: '您存入帳戶 {account} 的 {amount} {ccy} 已到帳。',
    sc: '您存入账户 {account} 的 {amount} {ccy} 已到账。',
  },
  {
    en: 'Your withdrawal of {amount} {ccy} from account {account} is on its way.',
    tc: '您從帳戶 {account} 提取的 {amount} {ccy} 已匯出。',
    sc: '您从账户 {account} 提取的 {amount} {ccy} 已汇出。',
  },
]
const tradeNotices: Words[] = [
  {
    en: 'Target reached: {symbol} closed at {price}, account {account}.',
    tc: '止盈成交：{symbol} 於 {price} 平倉，帳戶 {account}。',
    sc: '止盈成交：{symbol} 于 {price} 平仓，账户 {account}。',
  },
  {
    en: 'Stop carried out: {symbol} closed at {price}, account {account}.',
    tc: '止損成交：{symbol} 於 {price} 平倉，帳戶 {account}。',
    sc: '止损成交：{symbol} 于 {price} 平仓，账户 {account}。',
  },
]
/**
 * Makes up thirteen notices from the client's live accounts, leaving out `accountType` 1; without
 * such an account there are none. They are worked out anew on each call, yet the ids stay the
 * same. Client 3 with a `firstId` of 20,000 has 20300 down to 20288, so thirteen fit well within
 * the hundred that separates one client's ids from the next.
 */
function noticesTo(user: ReturnType<typeof caller>, words: Words[], firstId: number): (Notice & { id: number })[] {
  const accounts = user.accounts.filter(({ isLive, accountType }) => isLive && accountType !== 1)
  if (!accounts.length) return []
  return Array.from({ length: 13 }, (_, i) => {
    const account = accounts[i % accounts.length] as (typeof accounts)[number]
    const symbol = ['XAUUSD', 'EURUSD-', 'USOil'][i % 3] as string
    const daysAgo = i * 5 + 1
    // The price is asked for the same moment that `record` gives as `createdAt`, so text and time
    // belong together.
    const price = priceAt(symbol, moment(daysAgo)).bid.toFixed(instrument(symbol)?.digits)
    // Rises by 250 a notice, from "250.00" to "3,250.00".
    const amount = ((i + 1) * 250).toLocaleString('en-US', { minimumFractionDigits: 2 })
    const values = { account: account.accountCode, ccy: account.ccy, amount, symbol, price }
    return { id: firstId + user.id * 100 - i, daysAgo, title: fillAll(words[i % 2] as Words, () => values) }
  })
}
// Both inboxes get the same pair of calls and differ in path, texts and first id.
for (const [path, words, firstId] of [
  ['margin-noti', moneyNotices, 20_000],
  ['trade-noti', tradeNotices, 50_000],
] as const) {
  // The language comes from the `accept-language` header here, not from the query as with
  // announcements.
  const record = ({ id, title, daysAgo }: Notice & { id: number }, { headers }: Call) => ({
    id,
    title: title[languageOfTag(headers['accept-language'])],
    createdAt: new Date(moment(daysAgo)).toISOString(),
  })
  backEnd(`GET /app/app-api/content/${path}`, call => {
    const user = member(call.query.memberId, call.query.accessToken)
    return page(noticesTo(user, words, firstId), call).map(notice => record(notice, call))
  })
  backEnd(`GET /app/app-api/content/${path}/:id`, call => {
    // Searches the caller's own notices only, so another client's id finds nothing and the call
    // returns undefined.
    const notice = noticesTo(caller(call), words, firstId).find(({ id }) => String(id) === call.params.id)
    return notice && record(notice, call)
  })
}
