// What the broker publishes: banners, promotions, announcements, notices to one client, notes and the pop-up.
import en from '../../src/i18n/en/openingAcInstructions'
import sc from '../../src/i18n/zh_cn/openingAcInstructions'
import tc from '../../src/i18n/zh_tc/openingAcInstructions'
import { outsideOf, page as outsidePage, pages } from '../outside/outside'
import { backEnd, type Call, must, Refusal, route } from '../router'
import { instrument, priceAt } from '../world/market'
import { placard, poster, type Tone } from '../world/pictures'
import { fillAll, languageOf, languageOfTag, type Words } from '../world/words'
import { COMPANY, caller } from '../world/world'
import './research'

/**
 * Serves the published content in three languages, most of it generated from templates instead of
 * stored. Promotions and announcements are built once at load, while the notices to a client are
 * computed anew for each request from the user and an index. List handlers cut their answer with
 * `page`, and `forEachLanguage` spreads a text over one field per language. Pictures are drawn on
 * demand from the id and language in their file name, so the names built here and the patterns
 * that read them must agree.
 */
const DAY = 86_400_000
/**
 * Midnight in UTC. Times counted from it stay the same through the day, whereas counting from now
 * would shift them with each request.
 */
const startOfToday = () => Math.floor(Date.now() / DAY) * DAY
/** Some hours into a day gone by, or one to come. */
const moment = (daysAgo: number, hour = 2) => Math.min(startOfToday() - daysAgo * DAY + hour * 3_600_000, Date.now())
const dateText = (time: number) => new Date(time).toISOString().slice(0, 10)

const companies = Object.values(COMPANY).map(String)
/**
 * Query values are text, hence the ids turned into text above. A missing `companyId` is refused
 * too.
 */
const company = ({ query }: Call) => must(companies.includes(query.companyId ?? ''), 'content names its `companyId`')

/** A page of a list: `limit` records after the first `offset`. */
function page<Item>(items: Item[], { query: { limit, offset } }: Call) {
  // Both are required. `limit` starts at 1, while `offset` may be 0.
  must(/^[1-9]\d*$/.test(limit ?? '') && /^\d+$/.test(offset ?? ''), 'a list takes `limit` and `offset`')
  // `limit=5` with `offset=10` gives the records at positions 10 to 14. An offset past the end
  // gives an empty list.
  return items.slice(Number(offset), Number(offset) + Number(limit))
}

// --- Promotions and banners ---------------------------------------------------------------------------------------

type Offer = { title: Words; line: Words; body: Words; tone: Tone; hasPage?: boolean }
/**
 * The order matters: position sets the age and id of a promotion, the first four become banners,
 * and the pop-up takes the first two.
 */
const offers: Offer[] = [
  {
    tone: 'red',
    hasPage: true,
    title: { en: 'Welcome credit for new accounts', tc: '新帳戶迎新贈金', sc: '新账户迎新赠金' },
    line: { en: 'USD 50 after your first deposit', tc: '首次入金即享 50 美元', sc: '首次入金即享 50 美元' },
    body: {
      en: 'Open a live account, deposit USD 200 or more within 30 days and trade one lot. The credit arrives within two working days.',
      tc: '開立真實帳戶，於 30 日內入金 200 美元或以上並完成一手交易，贈金將於兩個工作天內存入。',
      sc: '开立真实账户，于 30 日内入金 200 美元或以上并完成一手交易，赠金将于两个工作日内存入。',
    },
  },
  {
    tone: 'gold',
    hasPage: true,
    title: { en: 'Gold at half the spread', tc: '黃金點差減半', sc: '黄金点差减半' },
    line: { en: 'On all ECN accounts this month', tc: '本月所有 ECN 帳戶適用', sc: '本月所有 ECN 账户适用' },
    body: {
      en: 'Trade XAUUSD.ecn with half of the usual spread until the end of the month. No registration is needed.',
      tc: '即日起至月底，XAUUSD.ecn 點差減半，無需登記。',
      sc: '即日起至月底，XAUUSD.ecn 点差减半，无需登记。',
    },
  },
  {
    tone: 'blue',
    title: { en: 'Copy a provider free of fees', tc: '跟單首月免分成', sc: '跟单首月免分成' },
    line: { en: 'Your first month of copy trading', tc: '首次跟單用戶專享', sc: '首次跟单用户专享' },
    body: {
      en: 'We take over the performance fee of your first copied provider for one month, up to USD 100.',
      tc: '首次跟單的客戶，首月表現費由我們承擔，上限 100 美元。',
      sc: '首次跟单的客户，首月业绩分成由我们承担，上限 100 美元。',
    },
  },
  {
    tone: 'green',
    hasPage: true,
    title: { en: 'Refer a friend', tc: '推薦好友', sc: '推荐好友' },
    line: {
      en: 'USD 80 for you, USD 30 for them',
      tc: '您得 80 美元，好友得 30 美元',
      sc: '您得 80 美元，好友得 30 美元',
    },
    body: {
      en: 'Send your invitation link. Once your friend has traded three lots, both credits are paid.',
      tc: '分享您的邀請連結，好友完成三手交易後，雙方均可獲得贈金。',
      sc: '分享您的邀请链接，好友完成三手交易后，双方均可获得赠金。',
    },
  },
]
/**
 * The time zone is fixed to UTC so that a time close to midnight does not slip into the
 * neighbouring month on a server elsewhere.
 */
const months = (language: keyof Words, time: number) =>
  new Date(time).toLocaleDateString(language === 'en' ? 'en-US' : 'zh-CN', { month: 'long', timeZone: 'UTC' })
const contest: Offer = {
  tone: 'grey',
  title: { en: 'Trading contest of {month}', tc: '{month}交易大賽', sc: '{month}交易大赛' },
  line: { en: 'Share a prize of USD 10,000', tc: '瓜分 10,000 美元獎金', sc: '瓜分 10,000 美元奖金' },
  body: {
    en: 'The ten accounts with the highest return share the prize. Every live account takes part from its first trade.',
    tc: '回報率最高的十個帳戶瓜分獎金。真實帳戶完成首筆交易即自動參賽。',
    sc: '回报率最高的十个账户瓜分奖金。真实账户完成首笔交易即自动参赛。',
  },
}

/** Newest first: the offers, then the contest of each month gone by. */
const promotions = [
  ...offers.map((offer, i) => ({ ...offer, daysAgo: i * 6 + 1 })),
  ...Array.from({ length: 8 }, (_, i) => {
    // Starts behind the last offer, which is 19 days old, and goes back in steps of 30 days: 27,
    // 57 and so on up to 237.
    const daysAgo = 27 + i * 30
    // The month is asked for per language, as its name differs between them. It is fixed at load,
    // like the titles.
    const title = fillAll(contest.title, language => ({ month: months(language, moment(daysAgo)) }))
    return { ...contest, title, daysAgo }
  }),
].map((promotion, i, all) => ({ ...promotion, id: 300 + all.length - i }))

/**
 * Builds the keys by capitalising the code: `title` gives `titleSc`, `titleTc` and `titleEn`. A
 * null value keeps its key.
 */
const forEachLanguage = (name: string, value: (language: keyof Words) => string | null) =>
  Object.fromEntries((['sc', 'tc', 'en'] as const).map(code => [name + code[0]?.toUpperCase() + code[1], value(code)]))
const pageOf = (id: number, language: keyof Words, call: Call) => `${outsideOf(call)}/promotion/${id}/${language}`

/**
 * Dates are worked out per request from `daysAgo`, so a promotion keeps its age however long the
 * server runs.
 */
const promotionRecord = ({ id, daysAgo, title, body, hasPage }: (typeof promotions)[number], call: Call) => ({
  id,
  createdAt: new Date(moment(daysAgo, 1)).toISOString(),
  pushTime: new Date(moment(daysAgo, 2)).toISOString(),
  ...forEachLanguage('title', language => title[language]),
  ...forEachLanguage('description', language => `<p>${body[language]}</p>`),
  ...forEachLanguage('image', language => `/app/app-api/files/promotion/${id}_${language}.svg`),
  ...forEachLanguage('linkUrl', language => (hasPage ? pageOf(id, language, call) : null)),
})
/**
 * Ids run from 312 for the newest down to 301. They are compared as text, so a missing id finds
 * nothing.
 */
const promotion = (id: string | undefined) => promotions.find(one => String(one.id) === id)

const terms: Words = {
  en: 'Korvel may change or end this offer. Trading on margin can cost you more than you have put in.',
  tc: 'Korvel 保留更改或終止活動的權利。保證金交易的虧損可能超出您的投入。',
  sc: 'Korvel 保留更改或终止活动的权利。保证金交易的亏损可能超出您的投入。',
}
pages.set('promotion', ({ pathname }) => {
  // The path starts with a slash, so "/promotion/312/en" splits into an empty piece, "promotion",
  // "312" and "en"; the first two are skipped.
  const [, , id, code] = pathname.split('/')
  const language = languageOf(code)
  const { title, line, body } = promotion(id) ?? contest
  return outsidePage(
    title[language],
    `<h1>${title[language]}</h1><p><b>${line[language]}</b></p><p>${body[language]}</p><small>${terms[language]}</small>`,
  )
})

backEnd('GET /app/app-api/content/promotions', call => {
  company(call)
  return page(promotions, call).map(one => promotionRecord(one, call))
})
backEnd('GET /app/app-api/content/promotion/:id', call => {
  const found = promotion(call.params.id)
  // An unknown id yields undefined instead of a refusal.
  return found && promotionRecord(found, call)
})
route('GET /app/app-api/files/promotion/:file', ({ params }) => {
  // "312_tc.svg" gives id "312" and language "tc". A name of another form leaves the id undefined,
  // so the lookup fails and the check below refuses it.
  const [, id, language = ''] = /^(\d+)_(\w+)\.svg$/.exec(params.file ?? '') ?? []
  const found = promotion(id)
  must(found, `no picture ${params.file}`)
  const { title, line, tone } = found
  const code = languageOf(language)
  return poster({ title: title[code], line: line[code], tone })
})

backEnd('GET /app/app-api/content/banners', call => {
  company(call)
  const language = languageOf(call.query.locale)
  // The image address has the same form as in `promotionRecord`, so the file route above draws
  // both.
  return promotions.slice(0, 4).map(({ id, hasPage }) => ({
    image: `/app/app-api/files/promotion/${id}_${language}.svg`,
    linkUrl: hasPage ? pageOf(id, language, call) : '',
  }))
})

// --- Announcements ------------------------------------------------------------------------------------------------

type Note = { title: Words; body: Words }
/**
 * The marks in braces are filled when the announcements are built. A template may use `date`, `n`,
 * `name` and `event`; a new mark needs a value there too.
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
const expiry: Note = {
  title: { en: 'Contract change of {name}', tc: '{name}合約轉倉通知', sc: '{name}合约转仓通知' },
  body: {
    en: '<p>The present {name} contract ends on {date}. Open positions move to the next contract at the close of that day. The price difference between the two is booked to your balance, so your profit and loss stays the same.</p><p>If you do not want your position moved, please close it before.</p>',
    tc: '<p>現行{name}合約將於 {date} 到期，未平倉部位將於當日收市後轉入下一期合約，兩期價差將於結餘中調整，不影響您的盈虧。</p><p>如不希望轉倉，請於到期前平倉。</p>',
    sc: '<p>现行{name}合约将于 {date} 到期，未平仓头寸将于当日收盘后转入下一期合约，两期价差将在余额中调整，不影响您的盈亏。</p><p>如不希望转仓，请于到期前平仓。</p>',
  },
}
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
 * The keys are what `about` in `cycle` refers to. One text serves as a product or as an event,
 * depending on the template.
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
 * Eight entries, repeated until there are 23 announcements: the one at index 8 is about `rates`
 * again, 32 days older than the first.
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
 * Newest first, with ids from 900 down to 878. Unlike promotions, these get their dates once, at
 * load.
 */
const announcements = Array.from({ length: 23 }, (_, i) => {
  const { note, about = '', n = 0 } = cycle[i % cycle.length] as (typeof cycle)[number]
  // One every four days at an hour from 3 to 7: index 6 lies 24 days back at 04:00 UTC. For index
  // 0 that hour may still be ahead, and `moment` then gives the present time.
  const published = moment(i * 4, 3 + (i % 5))
  const values = (language: keyof Words) => {
    const name = wording[about]?.[language] ?? ''
    // The event in the text is set three days after publication. `name` and `event` carry the same
    // wording, since the templates differ only in which of them they use.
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

backEnd('GET /app/app-api/content/announcements', call => {
  company(call)
  isGuestOr(call.query.accessToken)
  const language = languageOf(call.query.language)
  // The list leaves out `content`; the call for one announcement delivers it.
  return page(announcements, call).map(({ id, publishDate, title }) => ({ id, publishDate, title: title[language] }))
})
backEnd('GET /app/app-api/content/announcement/:id', call => {
  company(call)
  const language = languageOf(call.query.language)
  const found = announcements.find(({ id }) => String(id) === call.params.id)
  return found && { id: found.id, title: found.title[language], content: found.content[language] }
})

// --- What concerns one client -------------------------------------------------------------------------------------

function member(id: string | undefined, token: string | undefined) {
  // The token is passed by itself because these calls carry it in the query. The user it belongs
  // to must also be the one named by the id.
  const user = caller({ token })
  if (String(user.id) !== id) throw new Refusal('ACS-003', 403)
  return user
}

/**
 * A list with a single entry. The time is cut to minutes: "2024-05-06T02:00:00.000Z" becomes
 * "2024-05-06 02:00".
 */
const latest = ({ title }: { title: Words }, time: string, total: number) => [
  { ...forEachLanguage('msg', language => title[language]), datetime: time.slice(0, 16).replace('T', ' '), total },
]
backEnd('GET /app/app-api/content/noti-summary/:id', call => {
  company(call)
  languageOf(call.query.language)
  member(call.params.id, call.query.accessToken)
  // Both lists are sorted newest first, so index 0 is the latest.
  const [offer, news] = [promotions[0], announcements[0]]
  return {
    summary: [{ total: promotions.length + announcements.length }],
    promotions: offer && latest(offer, new Date(moment(offer.daysAgo)).toISOString(), promotions.length),
    announcement: news && latest(news, news.publishDate, announcements.length),
  }
})

type Notice = { title: Words; daysAgo: number }
/**
 * Notices take these two by turns, so the order decides which indexes are deposits: the even ones.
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
 * Nothing is stored: the same user and index give the same id, account and age each time, which
 * lets the call for one notice find it by building the list again. For user 73 and a first id of
 * 20,000 the ids run from 27,300 down to 27,288. With 13 notices to a block of 100, two users
 * never share an id in the same list.
 */
function noticesTo(user: ReturnType<typeof caller>, words: Words[], firstId: number): (Notice & { id: number })[] {
  // Broker accounts, those of type 1, are left out, as are demo accounts. A user with no others
  // gets an empty list, which also keeps the remainder below from dividing by zero.
  const accounts = user.accounts.filter(({ isLive, accountType }) => isLive && accountType !== 1)
  if (!accounts.length) return []
  return Array.from({ length: 13 }, (_, i) => {
    const account = accounts[i % accounts.length] as (typeof accounts)[number]
    const symbol = ['XAUUSD', 'EURUSD-', 'USOil'][i % 3] as string
    // From 1 to 61 days back, in steps of five.
    const daysAgo = i * 5 + 1
    // The price is the bid at the time of the notice, rounded to the digits of its instrument.
    const price = priceAt(symbol, moment(daysAgo)).bid.toFixed(instrument(symbol)?.digits)
    // Grows with the index: 250.00 for the first, 1,000.00 for the fourth.
    const amount = ((i + 1) * 250).toLocaleString('en-US', { minimumFractionDigits: 2 })
    const values = { account: account.accountCode, ccy: account.ccy, amount, symbol, price }
    return { id: firstId + user.id * 100 - i, daysAgo, title: fillAll(words[i % 2] as Words, () => values) }
  })
}
// Registers a list and a detail call for each kind of notice. Only the texts and the first id
// differ.
for (const [path, words, firstId] of [
  ['margin-noti', moneyNotices, 20_000],
  ['trade-noti', tradeNotices, 50_000],
] as const) {
  // The language comes from the `Accept-Language` header here, while the other content takes it
  // from the query.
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
    // The search covers only the caller's own notices, so the id of another user's notice finds
    // nothing.
    const notice = noticesTo(caller(call), words, firstId).find(({ id }) => String(id) === call.params.id)
    return notice && record(notice, call)
  })
}

// --- Sections of the app and the pop-up ---------------------------------------------------------------------------

const notice = { en, tc, sc }
backEnd('GET /app/app-api/content/static', ({ query }) => {
  must(query.section === 'openingAcInstructions', `no section "${query.section}"`)
  // The app puts the line breaks between the paragraphs by itself.
  const { accept, ...texts } = notice[languageOf(query.locale)]
  // `accept` was split off above and is not sent. Trimming removes the line breaks around each
  // text but keeps those inside.
  return Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, text.trim()]))
})

/** `POST /sandbox/content` {"popup": false} keeps the pop-up away. */
const shown = { popup: true }
// Merges the body into the switch, so keys it does not name keep their value.
route('POST /sandbox/content', ({ body }) => Object.assign(shown, body))

/**
 * The id ties the two pop-up calls together: the first puts it into the picture's file name, the
 * second finds the offer by it. The offers are taken by position, so reordering them changes the
 * pop-ups.
 */
const invitations = {
  BEFORE_LOGIN: { id: 71, offer: offers[0] },
  AFTER_LOGIN: { id: 72, offer: offers[1] },
}
const button: Words = { en: 'See promotions', tc: '查看活動', sc: '查看活动' }
backEnd('GET /app/app-api/content/popup', call => {
  company(call)
  const { region, loginStatus = '', locale } = call.query
  // Only a parameter that is absent altogether is refused.
  must(region !== undefined, 'the pop-up is asked for with a `region`, if only an empty one')
  must(loginStatus in invitations, `"${loginStatus}" is no log-in status`)
  const { id } = invitations[loginStatus as keyof typeof invitations]
  // Comes after the checks, so a malformed request is refused even while the pop-up is switched
  // off.
  if (!shown.popup) return null
  return {
    id,
    updatedAt: new Date(moment(3)).toISOString(),
    image: `/app/app-api/files/popup/${id}_${languageOf(locale)}.svg`,
  }
})
route('GET /app/app-api/files/popup/:file', ({ params }) => {
  const [, id, language = ''] = /^(\d+)_(\w+)\.svg$/.exec(params.file ?? '') ?? []
  // Looks the offer up in reverse, from id to entry: "72_en.svg" leads to the one shown after
  // log-in.
  const offer = Object.values(invitations).find(one => String(one.id) === id)?.offer
  must(offer, `no picture ${params.file}`)
  const code = languageOf(language)
  return placard({ title: offer.title[code], line: offer.line[code], button: button[code], tone: offer.tone })
})
