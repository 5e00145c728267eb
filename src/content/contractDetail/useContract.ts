import { useEffect, useState } from 'react'
import type { ContractSpecification } from '@/core/api/contentRecords'
import { contents } from '@/core/api/useContents'

/** A contract's terms at the chosen leverage. They stay in place while those of another one load. */
export function useContract(id: number | string) {
  const [lever, setLever] = useState('1')
  const [shown, setShown] = useState<{ lever: string; terms?: ContractSpecification }>()
  const [failedLever, setFailedLever] = useState<string>()
  const [attempt, setAttempt] = useState(1)
  const [isLoading, setLoading] = useState(true)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new attempt asks again
  useEffect(() => {
    let isLatest = true
    setLoading(true)
    contents.getContractDetail({
      id,
      levers: lever,
      successAction({ data }) {
        if (!isLatest) return
        if (data) setShown({ lever, terms: data })
        setFailedLever(data ? undefined : lever)
      },
      failAction: () => isLatest && setFailedLever(lever),
      finalAction: () => isLatest && setLoading(false),
    })
    return () => {
      isLatest = false
    }
  }, [id, lever, attempt])
  const isOfLever = shown?.lever === lever
  const failure = { hasFailed: !isOfLever && failedLever === lever, isLoading, onRetry: () => setAttempt(attempt + 1) }
  return { terms: shown?.terms, lever, setLever, isOfLever, failure }
}
