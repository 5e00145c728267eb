// What the calls for content share.
import { type Call, must, order } from '../../router'
import type { Words } from '../../world/words'
import { COMPANY } from '../../world/world'

export const DAY = 86_400_000
const startOfToday = () => Math.floor(Date.now() / DAY) * DAY
/** Some hours into a day gone by, or one to come. */
export const moment = (daysAgo: number, hour = 2) =>
  Math.min(startOfToday() - daysAgo * DAY + hour * 3_600_000, Date.now())
export const dateText = (time: number) => new Date(time).toISOString().slice(0, 10)

const companies = Object.values(COMPANY).map(String)
export const company = ({ query }: Call) =>
  must(companies.includes(query.companyId ?? ''), 'content names its `companyId`')

/** A page of a list: `limit` records after the first `offset`. */
export function page<Item>(items: Item[], { query: { limit, offset } }: Call) {
  must(/^[1-9]\d*$/.test(limit ?? '') && /^\d+$/.test(offset ?? ''), 'a list takes `limit` and `offset`')
  return items.slice(Number(offset), Number(offset) + Number(limit))
}

export const forEachLanguage = (name: string, value: (language: keyof Words) => string | null) =>
  Object.fromEntries((['sc', 'tc', 'en'] as const).map(code => [name + code[0]?.toUpperCase() + code[1], value(code)]))

export const HOUR = 3_600_000
export const hostOf = (headers: Record<string, string | undefined>) => `http://${headers.host}`

/** How the service writes an instrument. */
export const keywordOf = (underlying: string) =>
  /^[A-Z]{6}$/.test(underlying) ? `${underlying.slice(0, 3)}/${underlying.slice(3)}` : underlying

/** `POST /sandbox/content` {"popup": false} keeps the pop-up away; {"articles": 300} fills the archive of analysis. */
export const shown = { popup: true, articles: 20, articlesAPage: 6 }
order('POST /sandbox/content', '{ popup, articles }: what the home tab shows', ({ body }) => Object.assign(shown, body))
