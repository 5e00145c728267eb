import { type ReactNode, useEffect } from 'react'
import { runDriver } from './driver'

/** Keeps the gateway connection of the selected account. Stands once, when the account stage is initialised. */
export function AppStateMiddleware({ children }: { children?: ReactNode }) {
  useEffect(runDriver, [])
  return children
}
