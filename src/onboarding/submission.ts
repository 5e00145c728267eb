import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { applicationClientStatusToLiveAcRegStatus, isUnderReview } from '@/core/applications'
import { LiveAcRegStatus } from '@/core/constants'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import { toast } from '@/core/toast'

const done: Outcome<true> = { kind: 'done', data: true }

/**
 * Submits a registration once, and says whether the back office has it. `save` sends first what belongs to it; it is left
 * out when the registration is there already, by a try whose answer was lost or from another device.
 */
export async function submitRegistration(
  chain: Chain,
  accRegId: number | string,
  save = async (): Promise<Outcome<unknown>> => done,
) {
  async function find(showErrorMessage = false): Promise<Outcome<true | undefined>> {
    const read = await chain.tell(accountRegisterApi.getAccountRegister, { id: accRegId, showErrorMessage })
    if (read.kind !== 'done') return read
    const status = applicationClientStatusToLiveAcRegStatus(read.data.statusStr)
    return isUnderReview(status) || status === LiveAcRegStatus.APPROVED ? done : { kind: 'done', data: undefined }
  }
  async function send(): Promise<Outcome<true>> {
    const saved = await save()
    let message = ''
    const failAction = (told: string) => {
      message = told
    }
    const sent =
      saved.kind === 'done'
        ? await chain.tell(accountRegisterApi.submitAccountRegister, { accRegId, hiddenAlert: true, failAction })
        : saved
    if (sent.kind === 'done') return done
    const found = await find()
    if (found.kind === 'done' && found.data) return done
    toast(message) // empty when it couldn't even be saved, which has been told
    if (saved.kind !== 'done') return { kind: 'unsent' }
    return found.kind === 'done' ? sent : { kind: 'lost' }
  }
  return !!(await once({ chain, key: `submission ${accRegId}`, send, find: () => find(true) }))
}
