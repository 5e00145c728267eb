import { useCallback, useRef, useState } from 'react'
import { beginChain, type Chain } from '@/core/http/chain'

/**
 * The guard of a button that submits something: until the job of one press has ended, however it ends, further presses
 * do nothing. `const save = () => run(async ({ ask }) => { if (await ask(saveMark, { price })) navigation.goBack() })`
 */
export function useOneRun() {
  const isBusy = useRef(false) // a second press can come before the next draw
  const [isRunning, setRunning] = useState(false)
  const run = useCallback(async (job: (chain: Chain) => unknown) => {
    if (isBusy.current) return
    isBusy.current = true
    setRunning(true)
    try {
      await job(beginChain())
    } finally {
      isBusy.current = false
      setRunning(false)
    }
  }, [])
  return { run, isRunning }
}
