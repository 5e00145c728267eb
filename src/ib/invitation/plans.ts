// The saved plans are one preference, which is written whole. So whatever reads or writes it waits for its turn.
import type { RebatePlan } from '@/core/api/ibTypes'
import { IbPreferenceKey, ibPreferenceApi } from '@/core/api/useIbPreference'
import { listOf } from '@/core/api/wire'
import type { Chain } from '@/core/http/chain'
import { inOrder } from '@/core/util/inOrder'

export const withPlans = <Result>(step: () => Promise<Result>) => inOrder(`preference ${IbPreferenceKey}`, step)

/** Nothing after a failure. */
export async function readPlans({ ask }: Chain) {
  const reply = await ask(ibPreferenceApi.getPreference, { type: IbPreferenceKey })
  return reply && listOf<RebatePlan>({ data: reply.data?.preferenceJson?.plans })
}

export async function writePlans({ ask }: Chain, plans: RebatePlan[]) {
  const requestBody = { preferenceKey: IbPreferenceKey, preferenceJson: { plans } }
  return !!(await ask(ibPreferenceApi.createPreference, { requestBody }))
}
