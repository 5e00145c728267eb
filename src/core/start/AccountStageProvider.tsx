import { type ReactNode, useEffect } from 'react'
import { watchAccount } from '@/core/account/watch'

type Props = {
  /** Called with true once the screens may come up, and never with false. */
  setIsAccountInit: (isInit: boolean) => void
  /** The same, once all else that belongs to the account has an answer. */
  setIsAccountLoaded?: (isLoaded: boolean) => void
  children?: ReactNode
}

export function AccountStageProvider({ setIsAccountInit, setIsAccountLoaded, children }: Props) {
  useEffect(
    () =>
      watchAccount(
        () => setIsAccountInit(true),
        () => setIsAccountLoaded?.(true),
      ),
    [setIsAccountInit, setIsAccountLoaded],
  )
  return children
}
