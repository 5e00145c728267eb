import { type ReactNode, useEffect } from 'react'
import { authStore } from '@/core/state'

/** Brings the biometric settings back at the start. The tokens are the account stage's to restore. */
export function AuthProvider({ children }: { children?: ReactNode }) {
  useEffect(() => void authStore.restore(), [])
  return children
}
