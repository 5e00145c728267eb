// Reading an article of the research service. Any of its fields may be missing.
import { convertMt4TimeToLocal } from '@/core/util/time'
import { numberIn } from '@/core/util/typed'
import type { StrategyArticle } from './contentRecords'

const headerOf = (article?: StrategyArticle) => article?.analysis?.content?.header

/** When it came out, in milliseconds. The service writes the time of Berlin. */
export function publishedAtOf(article?: StrategyArticle) {
  const { date, hour } = headerOf(article) ?? {}
  const time = convertMt4TimeToLocal({
    time: `${date} ${hour}`,
    currentFormat: 'YYYYMMDD HH:mm',
    currentTimezone: 'Europe/Berlin',
    targetFormat: 'YYYY-MM-DDTHH:mm:ssZ',
  })
  return time ? Date.parse(time) : undefined
}

/** Above 0 the service sees the price rising, otherwise falling; nothing when it doesn't say. */
export const directionOf = (article?: StrategyArticle) => numberIn(headerOf(article)?.option?.watch?.[0]?._)
