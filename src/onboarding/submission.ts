import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { applicationClientStatusToLiveAcRegStatus, isUnderReview } from '@/core/applications'
import { LiveAcRegStatus } from '@/core/constants'
import type { Chain } from '@/core/http/chain'
import { toast } from '@/core/toast'

/** Whether the back office has the registration. Silent; false when the back end doesn't say. */
export async function hasArrived({ ask }: Chain, id: number | string) {
  const read = await ask(accountRegisterApi.getAccountRegister, { id })
  const status = applicationClientStatusToLiveAcRegStatus(read?.data.statusStr)
  return isUnderReview(status) || status === LiveAcRegStatus.APPROVED
}

/** Submits a registration. A failure may be just a lost answer, so it is told only when nothing has arrived. */
export async function submitRegistration(chain: Chain, accRegId: number | string) {
  let message = ''
  const failAction = (told: string) => {
    message = told
  }
  if (await chain.ask(accountRegisterApi.submitAccountRegister, { accRegId, hiddenAlert: true, failAction }))
    return true
  if (await hasArrived(chain, accRegId)) return true
  toast(message)
  return false
}
