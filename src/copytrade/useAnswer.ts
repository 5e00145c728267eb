import { useEffect, useMemo, useRef, useState } from 'react'
import { beginChain, type Chain } from '@/core/http/chain'
import type { Outcome } from '@/core/http/operation'
import { untilAnswered } from '@/core/http/untilAnswered'

type Load<Data> = (chain: Chain) => Promise<{ data: Data } | undefined>

/**
 * What the portal answers about `subject`, and how its `LoadArea` stands. Another subject starts from nothing again; a new
 * `version` asks again and keeps the answer before until a better one is there.
 */
export function useLoad<Data>(subject: unknown, load: Load<Data>, version?: unknown) {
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
      setState(held => ({ ...(held?.subject === subject && held), ...answer, subject, request }))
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

/** For what is loaded once: a new `version` asks again only for an answer that hasn't come yet. */
export function useFirstLoad<Data>(
  id: number | undefined,
  load: (ask: Chain['ask'], id: number) => Promise<{ data: Data } | undefined>,
  version: unknown,
) {
  const isHeld = useRef(false)
  const answer = useLoad(id, async ({ ask }) => (id && !isHeld.current ? load(ask, id) : undefined), version)
  isHeld.current = !!answer.data
  return answer
}

/** The same for what has no button to retry. */
export function useFirstAnswer<Data>(
  id: number | undefined,
  load: (tell: Chain['tell'], id: number, quiet: { hiddenAlert: boolean }) => Promise<Outcome<Data>>,
  version: unknown,
) {
  const isHeld = useRef(false)
  const data = useAnswer(id, ({ tell }, quiet) => (id && !isHeld.current ? load(tell, id, quiet) : undefined), version)
  isHeld.current = !!data
  return data
}
