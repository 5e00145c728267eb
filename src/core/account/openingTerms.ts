import type { OpeningTerms } from '@/core/api/types'
import { systemServiceApi } from '@/core/api/useSystemService'
import type { Chain } from '@/core/http/chain'
import { accountStageStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'

/** The IB code, account group and commissions under which a new account is opened; undefined while one is missing. */
export function heldTerms(): OpeningTerms | undefined {
  const { aeCode, accGroup, accCommission } = accountStageStore.getState()
  return aeCode && accGroup && accCommission ? { aeCode, accGroup, accCommission } : undefined
}

export function tellOpeningFailure(message?: string): undefined {
  toast(message || translator.t('alert.unexpectedError2'))
}

/** The held terms and the applicant's region; undefined after a failure, which the user has seen as a toast. */
export async function openingTerms({ ask }: Chain) {
  const terms = heldTerms()
  if (!terms) return tellOpeningFailure()
  const region = await ask(systemServiceApi.getAccountRegionWithIpAddress, { failAction: tellOpeningFailure })
  if (!region) return undefined
  return region.data ? { ...terms, region: region.data } : tellOpeningFailure()
}
