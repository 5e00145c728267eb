import { type ReactNode, useEffect } from 'react'
import { getStaticContent, untilLoaded } from '@/core/api/staticContent'
import { appContentStore } from '@/core/state'
import { onReturn } from '@/core/util/onReturn'

/**
 * Brings the stored content back at the start, and asks again later for what hasn't arrived. Symbols have no names and
 * hidden ones show until the static content is there; a form that needs one of the lists sees to it by itself.
 */
export function AppContentProvider({ children }: { children?: ReactNode }) {
  useEffect(() => {
    appContentStore.restore()
    const ends = [onReturn(getStaticContent), untilLoaded('content')]
    return () => {
      for (const end of ends) end()
    }
  }, [])
  return children
}
