import type { OpeningTerms } from '@/core/api/types'
import { isCompanyAssumed, registerTokenApi } from '@/core/api/useRegisterToken'
import { systemServiceApi } from '@/core/api/useSystemService'
import type { Chain } from '@/core/http/chain'
import { accountStageStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'

/** The IB code, account group and commissions under which a new account is opened; undefined while one is missing. */
function heldTerms(): OpeningTerms | undefined {
  const { aeCode, accGroup, accCommission } = accountStageStore.getState()
  return aeCode && accGroup && accCommission ? { aeCode, accGroup, accCommission } : undefined
}

export function tellOpeningFailure(message?: string): undefined {
  toast(message || translator.t('alert.unexpectedError2'))
}

/**
 * The company's own terms, which the start may not have got; undefined after a failure, which has been told. A guest's
 * company comes with them, so that nobody is registered with one company on the terms of another.
 */
export async function companyTerms() {
  const isInitCompanyId = isCompanyAssumed()
  if (isInitCompanyId || !heldTerms()) await registerTokenApi.initCommissionData({ isInitCompanyId })
  return (isCompanyAssumed() ? undefined : heldTerms()) ?? tellOpeningFailure()
}

/** The same with the applicant's region. */
export async function openingTerms({ ask }: Chain) {
  const terms = await companyTerms()
  if (!terms) return undefined
  const region = await ask(systemServiceApi.getAccountRegionWithIpAddress, { failAction: tellOpeningFailure })
  if (!region) return undefined
  return region.data ? { ...terms, region: region.data } : tellOpeningFailure()
}
