import { useCallback, useEffect, useReducer, useRef, useState } from 'react'
import type { AnalysisArticle } from '@/core/api/contentRecords'
import { contents } from '@/core/api/useContents'
import { useApp } from '@/core/state'
import type { Locale } from '@/i18n'

const NEXT_PAGE_MS = 500

/** What is loaded in each language. A pull begins a new one, and late replies go to the old. */
const newArchive = () => ({
  lists: new Map<Locale, Map<number, AnalysisArticle>>(),
  /** In these languages a first page has come or failed. */
  begun: new Set<Locale>(),
  whole: new Set<Locale>(),
})

/**
 * The broker's articles in the language of the app: page after page, until one brings nothing new. After a page that
 * failed, `goOn` asks for it again. Without `articles`, the first are still on their way.
 */
export function useAnalysis() {
  const locale = useApp(s => s.locale) || 'en'
  const [archive, setArchive] = useState(newArchive)
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const [isRefreshing, setRefreshing] = useState(false)
  /** The page that failed last, also while it is asked for again. */
  const failed = useRef<{ ask: () => unknown; isOut: boolean }>(undefined)

  useEffect(() => {
    const list = archive.lists.get(locale) ?? new Map<number, AnalysisArticle>()
    archive.lists.set(locale, list)
    // Counted for this walk, not for the list: one that a change of language broke off goes on past its known pages.
    const met = new Set<number>()
    let isLatest = true
    let next: ReturnType<typeof setTimeout> | undefined

    const load = (page: number) =>
      contents.getAnalysis({
        offset: page,
        locale,
        failAction: () => {
          if (isLatest) failed.current = { ask: () => load(page), isOut: false }
        },
        successAction: articles => {
          const before = { listed: list.size, met: met.size }
          for (const article of articles) {
            met.add(article.id)
            if (!list.has(article.id)) list.set(article.id, article)
          }
          if (!isLatest) return
          failed.current = undefined
          const isAtEnd = met.size === before.met || (archive.whole.has(locale) && list.size === before.listed)
          if (isAtEnd) archive.whole.add(locale)
          else next = setTimeout(() => load(page + 1), NEXT_PAGE_MS)
        },
        finalAction: () => {
          archive.begun.add(locale)
          redraw()
          if (isLatest) setRefreshing(false)
        },
      })
    load(1)
    return () => {
      isLatest = false
      failed.current = undefined
      clearTimeout(next)
    }
  }, [locale, archive])

  const goOn = useCallback(() => {
    const page = failed.current
    if (!page || page.isOut) return // one request for all the scroll events of a moment
    page.isOut = true
    redraw()
    page.ask()
  }, [])
  const refresh = () => {
    setRefreshing(true)
    setArchive(newArchive())
  }
  const list = archive.lists.get(locale)
  const articles = list?.size || archive.begun.has(locale) ? [...(list?.values() ?? [])] : undefined
  return { articles, hasFailed: !!failed.current, isRetrying: !!failed.current?.isOut, isRefreshing, refresh, goOn }
}
