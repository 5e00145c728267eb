import { useEffect, useState } from 'react'
import type { StrategyArticle } from '@/core/api/contentRecords'
import { directionOf, publishedAtOf } from '@/core/api/strategyArticle'
import { contents } from '@/core/api/useContents'
import { untilAnswered } from '@/core/http/untilAnswered'
import { currentAccount, systemContextStore, useAccountStage } from '@/core/state'
import { translateDateBefore } from '@/core/util/time'
import { type KeyIn, translator } from '@/i18n'

export type NewsBrief = {
  title: string
  /** "Today 14:05" */
  date: string
  /** Rising above 0; an article may name none. */
  direction?: number
  /** What the article says under each label, in the order of reading. */
  sections: { label: string; text: string }[]
}

/** Articles in English carry these labels, whatever the app speaks. */
const headings = {
  suggestStrategy: 'Trading Strategy',
  backupStrategy: 'Alternative Strategy',
  technicalRating: 'Technical Analysis',
}

/** The paragraph that carries the label, without it. */
function sectionOf(paragraphs: unknown[], key: KeyIn<'tradeDetail'>, english: string) {
  for (const label of [translator.t(`tradeDetail.${key}`), english]) {
    const found = paragraphs.find((text): text is string => typeof text === 'string' && text.includes(label))
    if (found) return found.replace(`${label}: `, '')
  }
  return undefined
}

/** What the screen shows of a research article; nothing when it has no title. */
export function readArticle(article?: StrategyArticle): NewsBrief | undefined {
  const story = article?.analysis?.content?.story
  if (!story?.title) return undefined
  const paragraphs = story.paragraph ?? []
  const last = paragraphs.at(-1)
  const disclaimer = typeof last === 'object' ? last?._ : undefined
  const publishedAt = publishedAtOf(article)
  const texts = [
    ...(Object.keys(headings) as (keyof typeof headings)[]).map(
      key => [key, sectionOf(paragraphs, key, headings[key])] as const,
    ),
    ['disclaimer', disclaimer] as const,
  ]
  return {
    title: story.title,
    date: publishedAt ? translateDateBefore(publishedAt) : '',
    direction: directionOf(article),
    sections: texts.flatMap(([key, text]) => (text ? [{ label: translator.t(`tradeDetail.${key}`), text }] : [])),
  }
}

/** The newest research on the symbol. */
export function useNewsBrief(symbol: string) {
  const account = useAccountStage(s => currentAccount(s).data?.accountCode)
  const [held, hold] = useState<{ symbol: string; news?: NewsBrief }>()
  useEffect(() => {
    const { globalLoading } = systemContextStore.getState()
    if (!account || globalLoading) return
    const request = { product: symbol, productType: 'forex', hiddenAlert: true } // it might pass for the answer to an order
    return untilAnswered(
      () => contents.getTradingCentral(request),
      ({ data }) => hold({ symbol, news: readArticle(data?.items?.article?.[0]) }),
    )
  }, [symbol, account])
  return held?.symbol === symbol ? held.news : undefined
}
