import { type ReactNode, useEffect } from 'react'
import { getStaticContent } from '@/core/api/staticContent'
import { appContentStore } from '@/core/state'
import { onReturn } from '@/core/util/onReturn'

/** Brings the stored content back at the start, and asks again later for what hasn't arrived. */
export function AppContentProvider({ children }: { children?: ReactNode }) {
  useEffect(() => {
    appContentStore.restore()
    return onReturn(getStaticContent)
  }, [])
  return children
}
