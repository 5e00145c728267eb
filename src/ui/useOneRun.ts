import { useCallback, useEffect, useRef, useState } from 'react'
import { beginChain, type Chain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { lock, useScreenKey } from './lock'

export type Run = Chain & {
  /**
   * The user has left the screen, or cancelled: what ends now opens, closes and fills nothing, and logs nobody in. What
   * was made still has to reach the lists.
   */
  isLeft: () => boolean
}
type Options = {
  /** The screen's fields keep their values while a job runs. Not for what sends no field, as in a chat. */
  locks?: boolean
}

/**
 * The guard of a button that submits something: until the job of one press has ended, however it ends, further presses
 * do nothing. `const save = () => run(async ({ ask }) => { if (await ask(saveMark, { price })) navigation.goBack() })`
 */
export function useOneRun({ locks = true }: Options = {}) {
  const screen = useScreenKey()
  /** The present job's end; set at once, since a second press can come before the next render. */
  const end = useRef<() => void>(undefined)
  const [isRunning, setRunning] = useState(false)
  /** For a sheet that closes or a Cancel button: leaves the job that is out, and lets the next press begin another. */
  const leave = useCallback(() => end.current?.(), [])
  useEffect(() => leave, [leave])
  const run = useCallback(
    async (job: (run: Run) => unknown) => {
      if (end.current) return
      const unlock = locks ? lock(screen) : undefined
      let isLeft = false
      const endThis = () => {
        isLeft = true
        if (end.current !== endThis) return
        end.current = undefined
        unlock?.()
        setRunning(false)
      }
      end.current = endThis
      setRunning(true)
      try {
        await job({ ...beginChain(), isLeft: () => isLeft })
      } finally {
        endThis()
      }
    },
    [locks, screen],
  )
  return { run, isRunning, leave }
}

/** `useOneRun` with the loading overlay on from the press to the end of its job. */
export function useRunUnderOverlay() {
  const { run } = useOneRun()
  return useCallback((job: (run: Run) => Promise<unknown>) => run(each => underOverlay(() => job(each))), [run])
}
