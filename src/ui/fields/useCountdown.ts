import { useCallback, useEffect, useRef, useState } from 'react'

/**
 * Seconds that are left, and what starts them. They are counted from an end time, so they are right again after the
 * phone slept or the page was hidden. Nothing, a time that has passed or no number at all leaves 0.
 */
export function useCountdown() {
  const [seconds, setSeconds] = useState(0)
  const endsAt = useRef(0)
  const start = useCallback((wait: number) => {
    const next = Number.isFinite(wait) ? Math.max(0, Math.floor(wait)) : 0
    endsAt.current = Date.now() + next * 1000
    setSeconds(next)
  }, [])
  const isRunning = seconds > 0
  useEffect(() => {
    if (!isRunning) return
    const update = () => setSeconds(Math.max(0, Math.ceil((endsAt.current - Date.now()) / 1000)))
    const timer = setInterval(update, 250)
    return () => clearInterval(timer)
  }, [isRunning])
  return [seconds, start] as const
}

/** For the button that asks for a one-time code: busy until the answer, then counting down to the next. */
export function useCodeRequest(request: (startCountdown: (seconds: number) => void) => unknown) {
  const [seconds, start] = useCountdown()
  const [isAsking, setAsking] = useState(false)
  const latest = useRef(request)
  latest.current = request
  const ask = useCallback(async () => {
    setAsking(true)
    try {
      await latest.current(start)
    } finally {
      setAsking(false)
    }
  }, [start])
  return { seconds, isAsking, ask }
}
