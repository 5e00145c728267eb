import { useEffect, useReducer, useState } from 'react'
import { type AnalysisArticle, contents } from '@/core/api/useContents'
import { useApp } from '@/core/state'
import type { Locale } from '@/i18n'

const NEXT_PAGE_MS = 500

/** What is loaded in each language. A pull begins a new one, and late replies go to the old. */
const newArchive = () => ({ lists: new Map<Locale, Map<number, AnalysisArticle>>(), whole: new Set<Locale>() })

/** The broker's articles in the language of the app: page after page, until one brings nothing new. */
export function useAnalysis() {
  const locale = useApp(s => s.locale) || 'en'
  const [archive, setArchive] = useState(newArchive)
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const [isRefreshing, setRefreshing] = useState(false)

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
        successAction: articles => {
          const before = { listed: list.size, met: met.size }
          for (const article of articles) {
            met.add(article.id)
            if (!list.has(article.id)) list.set(article.id, article)
          }
          if (!isLatest) return
          const isAtEnd = met.size === before.met || (archive.whole.has(locale) && list.size === before.listed)
          if (isAtEnd) archive.whole.add(locale)
          else next = setTimeout(() => load(page + 1), NEXT_PAGE_MS)
        },
        finalAction: () => {
          redraw()
          if (isLatest) setRefreshing(false)
        },
      })
    load(1)
    return () => {
      isLatest = false
      clearTimeout(next)
    }
  }, [locale, archive])

  const refresh = () => {
    setRefreshing(true)
    setArchive(newArchive())
  }
  return { articles: [...(archive.lists.get(locale)?.values() ?? [])], isRefreshing, refresh }
}
