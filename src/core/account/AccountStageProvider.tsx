import { type ReactNode, useEffect } from 'react'

type Props = {
  /** Called with true once the app may show its screens, and never with false. */
  setIsAccountInit: (isInit: boolean) => void
  children?: ReactNode
}

export function AccountStageProvider({ setIsAccountInit, children }: Props) {
  useEffect(() => setIsAccountInit(true), [setIsAccountInit])
  return children
}
