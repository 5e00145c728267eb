import { useCallback, useRef, useState } from 'react'
import { underOverlay } from '@/core/account'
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

/** `useOneRun` with the loading overlay on from the press to the end of its job. */
export function useRunUnderOverlay() {
  const { run } = useOneRun()
  return useCallback((job: (chain: Chain) => Promise<unknown>) => run(chain => underOverlay(() => job(chain))), [run])
}
