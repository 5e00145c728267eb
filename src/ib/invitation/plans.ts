// The saved plans are one preference, which is written whole. So whatever reads or writes it waits for its turn.

import type { RebatePlan, RebateRow } from '@/core/api/ibTypes'
import { IbPreferenceKey, ibPreferenceApi } from '@/core/api/useIbPreference'
import { manyOf } from '@/core/api/wire'
import type { Chain } from '@/core/http/chain'
import { inOrder } from '@/core/util/inOrder'
import { listIn, plain, type Reader, shape, texts } from '@/core/util/shape'

const rowIn = shape<RebateRow>({
  ...texts('accountGroup', 'product', 'rebateMethod', 'rebateUnit', 'amount'),
  ...plain('key', 'turnover', 'rebateType', 'maxRebate'),
})
const planIn = shape<Omit<RebatePlan, 'commissionSettings'>>({
  ...texts('language', 'accountRole', 'planName', 'aeCode', 'location', 'accountGroup', 'region'),
  ibCommissionSettings: listIn(rowIn),
}) as Reader<RebatePlan>

export const withPlans = <Result>(step: () => Promise<Result>) => inOrder(`preference ${IbPreferenceKey}`, step)

/** Nothing after a failure. */
export async function readPlans({ ask }: Chain) {
  const reply = await ask(ibPreferenceApi.getPreference, { type: IbPreferenceKey })
  return reply && manyOf(planIn)({ data: reply.data?.preferenceJson?.plans })
}

export async function writePlans({ ask }: Chain, plans: RebatePlan[]) {
  const requestBody = { preferenceKey: IbPreferenceKey, preferenceJson: { plans } }
  return !!(await ask(ibPreferenceApi.createPreference, { requestBody }))
}
