import { type ReactNode, useEffect } from 'react'
import { findBackEnd } from '@/core/api/domain'
import { reportNetwork } from '@/core/http/request'
import { translator } from '@/i18n'

type Props = {
  /** Gets the trading gateway's base address; "" while there is none. */
  setMt4Domain: (base: string) => void
  /** Gets what to tell the user when no back end was found; "" when one was. */
  setDomainError: (text: string) => void
  children?: ReactNode
}

/** Finds the back end at the start. The children show meanwhile. */
export function DomainProvider({ setMt4Domain, setDomainError, children }: Props) {
  useEffect(() => {
    let isMounted = true
    findBackEnd().then(base => {
      if (!isMounted) return
      setMt4Domain(base && `${base}/mt4-gw`)
      setDomainError(base ? '' : translator.t('alert.domainExpcetion'))
      if (!base) reportNetwork()
    })
    return () => {
      isMounted = false
    }
  }, [setMt4Domain, setDomainError])
  return children
}
