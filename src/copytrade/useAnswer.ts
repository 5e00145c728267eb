import { useEffect, useRef, useState } from 'react'
import { beginChain, type Chain } from '@/core/http/chain'
import type { Outcome } from '@/core/http/operation'
import { untilAnswered } from '@/core/http/untilAnswered'

/** `quiet` keeps a repeated failure from being told. */
type Tell<Data> = (chain: Chain, quiet: { hiddenAlert: boolean }) => Promise<Outcome<Data>> | undefined

/**
 * For what shows "-" or nothing as long as there is no answer, and has no button to retry: it is asked for until one
 * comes. `tell` gives nothing where there is nothing to ask.
 */
export function useAnswer<Data>(subject: unknown, tell: Tell<Data>, version?: unknown) {
  const [held, setHeld] = useState<{ subject: unknown; data: Data }>()
  const newest = useRef(tell)
  newest.current = tell
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new version asks again
  useEffect(() => {
    const chain = beginChain()
    return untilAnswered<Data>(
      async hiddenAlert => {
        const outcome = await newest.current(chain, { hiddenAlert })
        return outcome && chain.holds() ? outcome : { kind: 'refused' }
      },
      data => setHeld({ subject, data }),
    )
  }, [subject, version])
  return held && held.subject === subject ? held.data : undefined
}
