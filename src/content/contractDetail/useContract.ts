import { useEffect, useState } from 'react'
import type { ContractSpecification } from '@/core/api/contentRecords'
import { contents } from '@/core/api/useContents'

/** A contract's terms at the chosen leverage. They stay in place while those of another one load. */
export function useContract(id: number | string) {
  const [lever, setLever] = useState('1')
  const [shown, setShown] = useState<{ lever: string; terms?: ContractSpecification }>()
  useEffect(() => {
    let isLatest = true
    contents.getContractDetail({
      id,
      levers: lever,
      successAction: ({ data }) => isLatest && setShown({ lever, terms: data }),
    })
    return () => {
      isLatest = false
    }
  }, [id, lever])
  return { terms: shown?.terms, lever, setLever, isOfLever: shown?.lever === lever }
}
