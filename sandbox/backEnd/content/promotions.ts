// Promotions, their pages, and the banners that lead to them.
import { outsideOf, page as outsidePage, pages } from '../../outside/outside'
import { backEnd, type Call, must, route } from '../../router'
import { poster, type Tone } from '../../world/pictures'
import { fillAll, languageOf, type Words } from '../../world/words'
import { company, forEachLanguage, moment, page } from './common'

/**
 * Builds one list of promotions, the offers followed by eight monthly contests, and serves it as
 * app records, banners, pictures and web pages. The list is made once, when the module loads, and
 * gives each entry its id. Records and banners write that id and a language into the addresses of
 * pictures and pages, and the picture route and the page handler read them back to find the entry.
 * A change to an address has to be made on both sides.
 */
type Offer = { title: Words; line: Words; body: Words; tone: Tone; hasPage?: boolean }
/**
 * Order matters: the pop-up takes the first two offers by index, and the position also sets an
 * offer's age and id. An offer without `hasPage` is listed without a link.
 */
export const offers: Offer[] = [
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
 * UTC keeps the month the same whatever time zone the machine is in. Both Chinese languages use
 * the zh-CN month names.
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
export const promotions = [
  ...offers.map((offer, i) => ({ ...offer, daysAgo: i * 6 + 1 })),
  ...Array.from({ length: 8 }, (_, i) => {
    // The offers are 1, 7, 13 and 19 days old and the contests 27, 57 and so on up to 237, which
    // keeps the list newest first. A sixth offer would be 31 days old and break that order.
    const daysAgo = 27 + i * 30
    // `contest` itself stays a template with `{month}` in it; each copy gets a title filled in for
    // its own date, in every language.
    const title = fillAll(contest.title, language => ({ month: months(language, moment(daysAgo)) }))
    return { ...contest, title, daysAgo }
  }),
].map((promotion, i, all) => ({ ...promotion, id: 300 + all.length - i }))

/**
 * The page handler takes this path apart by position, so id and language must stay in this order.
 */
const pageOf = (id: number, language: keyof Words, call: Call) => `${outsideOf(call)}/promotion/${id}/${language}`

/**
 * Texts, pictures and links are given once per language. The link is null in all of them when the
 * promotion has no page.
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
 * Ids are compared as text because they come out of addresses. With twelve promotions they run
 * from 312 for the first down to 301 for the last; an offer added at the front leaves the ids of
 * the others as they are.
 */
const promotion = (id: string | undefined) => promotions.find(one => String(one.id) === id)

const terms: Words = {
  en: 'Korvel may change or end this offer. Trading on margin can cost you more than you have put in.',
  tc: 'Korvel 保留更改或終止活動的權利。保證金交易的虧損可能超出您的投入。',
  sc: 'Korvel 保留更改或终止活动的权利。保证金交易的亏损可能超出您的投入。',
}
pages.set('promotion', ({ pathname }) => {
  // The leading slash yields an empty first part: "/promotion/312/en" splits into "", "promotion",
  // "312" and "en".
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
  // An unknown id gives undefined here, whereas the picture route stops at its `must`.
  const found = promotion(call.params.id)
  return found && promotionRecord(found, call)
})
route('GET /app/app-api/files/promotion/:file', ({ params }) => {
  // A name of another shape leaves `id` undefined, which matches no promotion, so it ends at the
  // same `must` as an unknown id.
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
  // With four offers at the head of the list, the banners are exactly the offers. A missing page
  // is an empty string here, not null as in the records.
  return promotions.slice(0, 4).map(({ id, hasPage }) => ({
    image: `/app/app-api/files/promotion/${id}_${language}.svg`,
    linkUrl: hasPage ? pageOf(id, language, call) : '',
  }))
})
