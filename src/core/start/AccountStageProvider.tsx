import { type ReactNode, useEffect, useRef } from 'react'
import { watchAccount } from '@/core/account/watch'

type Props = {
  /** Called with true once the app may show its screens, and never with false. */
  setIsAccountInit: (isInit: boolean) => void
  children?: ReactNode
}

export function AccountStageProvider({ setIsAccountInit, children }: Props) {
  const tell = useRef(setIsAccountInit)
  tell.current = setIsAccountInit
  useEffect(() => watchAccount(() => tell.current(true)), [])
  return children
}
