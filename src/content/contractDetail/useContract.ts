import { useRef, useState } from 'react'
import { contents } from '@/core/api/useContents'
import { useLoad } from '@/ui'

/** A contract's terms at the chosen leverage. They stay in place while those of another one load. */
export function useContract(id: number | string) {
  const [lever, setLever] = useState('1')
  const { data, area } = useLoad(`${id} ${lever}`, async () => {
    const answer = await contents.getContractDetail({ id, levers: lever })
    const terms = answer.kind === 'done' && answer.data.data
    return terms ? { data: { lever, terms } } : undefined
  })
  const shown = useRef(data)
  if (data) shown.current = data
  const isOfLever = shown.current?.lever === lever
  const failure = { ...area, hasFailed: area.hasFailed && !isOfLever }
  return { terms: shown.current?.terms, lever, setLever, isOfLever, failure }
}
