import { useEffect, useRef, useState } from 'react'
import { beginChain, type Chain } from '@/core/http/chain'

/**
 * What the portal answers about `subject`, and nothing before that or after a failure. Another subject starts from
 * nothing again; a new `version` asks again and keeps the answer before until a better one is there.
 */
export function useAnswer<Data>(
  subject: unknown,
  load: (chain: Chain) => Promise<{ data: Data } | undefined>,
  version?: unknown,
) {
  const [held, setHeld] = useState<{ subject: unknown; data: Data }>()
  const newest = useRef(load)
  newest.current = load
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new version asks again
  useEffect(() => {
    let isWanted = true
    newest.current(beginChain()).then(answer => answer && isWanted && setHeld({ subject, data: answer.data }))
    return () => {
      isWanted = false
    }
  }, [subject, version])
  return held?.subject === subject ? held?.data : undefined
}
