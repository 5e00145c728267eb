import { useState } from 'react'
import { refreshOverview } from '@/core/account'
import type { Chain } from '@/core/http/chain'
import { useFlowNavigation } from '@/core/routes'

/**
 * The end of a form that binds a bank account or a wallet: the request, the overview's reload, the success screen.
 * When only the reload has failed, the form stays, and a further press with the same request must not bind it twice.
 */
export function usePayoutBinding(success: 'BIND_CARD_SUCCESS' | 'BIND_CRYPTO_WALLET_SUCCESS') {
  const { replace } = useFlowNavigation()
  const [accepted] = useState(() => new Set<string>())
  /** `send` gives something true once the back end has accepted the request. */
  return async (chain: Chain, request: object, send: () => Promise<unknown>) => {
    const key = JSON.stringify(request)
    if (!accepted.has(key) && !(await send())) return
    accepted.add(key)
    if (await refreshOverview(chain)) replace(success)
  }
}
