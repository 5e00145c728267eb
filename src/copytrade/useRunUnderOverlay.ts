import { useCallback } from 'react'
import { underOverlay } from '@/core/account'
import type { Chain } from '@/core/http/chain'
import { useOneRun } from '@/ui'

/** `useOneRun` with the loading overlay on from the press to the end of its job. */
export function useRunUnderOverlay() {
  const { run } = useOneRun()
  return useCallback((job: (chain: Chain) => Promise<unknown>) => run(chain => underOverlay(() => job(chain))), [run])
}
