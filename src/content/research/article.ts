import dayjs from 'dayjs'
import type { StrategyArticle } from '@/core/api/contentRecords'
import { directionOf, publishedAtOf } from '@/core/api/strategyArticle'
import { isText } from '@/core/util/is'
import { translator } from '@/i18n'

const SHOWN_PARAGRAPHS = 5

/** What the screens show of a research article. What it lacks is missing here. */
export function readStrategy(article: StrategyArticle | undefined, isDark: boolean) {
  const { header, story } = article?.analysis?.content ?? {}
  const picture = header?.media?._ ?? ''
  const paragraphs = story?.paragraph ?? []
  return {
    title: story?.title,
    keywords: story?.keywords,
    summary: story?.summary,
    paragraphs: paragraphs.slice(0, SHOWN_PARAGRAPHS).filter(isText).filter(Boolean),
    picture: isDark ? picture.replace('.gif', '.darktheme.gif') : picture,
    publishedAt: publishedAtOf(article),
    direction: directionOf(article),
  }
}

/** By the phone's calendar, so that a day of 23 or 25 hours is one too. */
const daysSince = (time: number) => dayjs().startOf('day').diff(dayjs(time).startOf('day'), 'day')
const daysAgo = (time: number) => translator.t('newsMain.strategyDetail.daysAgo', { time })

/** "Today", "Yesterday", "3 days ago". A clock that is behind the service's makes no day of the future. */
export function dayLabel(time: number) {
  const days = daysSince(time)
  return days > 1 ? daysAgo(days) : translator.t(days === 1 ? 'homePage.yesterday' : 'homePage.today')
}

/** "5 minutes ago", "2 hours ago", "2 days ago". */
export function ageLabel(time: number) {
  const minutes = Math.floor((Date.now() - time) / 60_000)
  if (minutes < 60) return translator.t('newsMain.strategyDetail.minutesAgo', { time: Math.max(1, minutes) })
  if (minutes < 24 * 60) return translator.t('newsMain.strategyDetail.hoursAgo', { time: Math.floor(minutes / 60) })
  return daysAgo(Math.max(1, daysSince(time)))
}
