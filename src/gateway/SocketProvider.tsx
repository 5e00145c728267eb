import { type ReactNode, useEffect } from 'react'
import { stopClock } from './clock'
import { deactivate } from './connection'

/** Owns what the gateway connection leaves running; the connection itself is a store's matter. */
export function SocketProvider({ children }: { children?: ReactNode }) {
  useEffect(
    () => () => {
      deactivate()
      stopClock()
    },
    [],
  )
  return children
}
