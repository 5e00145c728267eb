import { type ReactNode, useEffect, useState } from 'react'
import { runDriver } from './driver'

/**
 * Keeps the gateway connection of the selected account. Stands once, when the account stage is initialised. It asks for the
 * connection before its children are drawn: both take their time.
 */
export function AppStateMiddleware({ children }: { children?: ReactNode }) {
  const [isRunning, setRunning] = useState(false)
  useEffect(() => {
    const end = runDriver()
    setRunning(true)
    return end
  }, [])
  return isRunning ? children : null
}
