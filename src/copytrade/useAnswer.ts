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

/** For what is loaded once: a new `version` asks again only for an answer that hasn't come yet. */
export function useFirstAnswer<Data>(
  id: number | undefined,
  load: (ask: Chain['ask'], id: number) => Promise<{ data: Data } | undefined>,
  version: unknown,
) {
  const isHeld = useRef(false)
  const data = useAnswer(id, async ({ ask }) => (id && !isHeld.current ? load(ask, id) : undefined), version)
  isHeld.current = !!data
  return data
}
