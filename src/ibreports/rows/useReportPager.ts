import { useEffect } from 'react'
import { overlayJob } from '@/core/overlay'
import { usePager } from '@/ui'

/** The pager of the report lists and tabs: further pages load under the app's overlay. */
export function useReportPager<Row, Query = void>(options: Parameters<typeof usePager<Row, Query>>[0]) {
  const pager = usePager(options)
  const isReadingOn = pager.loading === 'next'
  useEffect(() => {
    if (!isReadingOn) return
    const setLoading = overlayJob()
    setLoading(true)
    return () => setLoading(false)
  }, [isReadingOn])
  return pager
}
