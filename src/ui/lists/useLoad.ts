import { useEffect, useMemo, useRef, useState } from 'react'
import { beginChain, type Chain } from '@/core/http/chain'

/** An outcome will do, and what `ask` of the chain gives: without `data` it has failed. */
type Answer<Data> = { kind?: string; data?: Data } | undefined

/**
 * What a peer answers about `subject`, and how its `LoadArea` stands. Another subject starts from nothing again; a new
 * `version` asks again and keeps the answer before until a better one is there.
 */
export function useLoad<Data>(subject: unknown, load: (chain: Chain) => Promise<Answer<Data>>, version?: unknown) {
  const [attempt, setAttempt] = useState(0)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new object for each request
  const request = useMemo(() => ({}), [subject, version, attempt])
  const [state, setState] = useState<{ subject: unknown; request: object; data?: Data }>()
  const newest = useRef(load)
  newest.current = load
  // biome-ignore lint/correctness/useExhaustiveDependencies: the request changes with the subject
  useEffect(() => {
    let isWanted = true
    newest.current(beginChain()).then(answer => {
      if (!isWanted) return
      setState(held => {
        const before = held && held.subject === subject ? held.data : undefined
        return { subject, request, data: answer?.data === undefined ? before : answer.data }
      })
    })
    return () => {
      isWanted = false
    }
  }, [request])
  const held = state?.subject === subject ? state : undefined
  const data = held?.data
  return {
    data,
    area: {
      isLoading: data === undefined && held?.request !== request,
      hasFailed: !!held && data === undefined,
      onRetry: () => setAttempt(attempt + 1),
    },
  }
}
