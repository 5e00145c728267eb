// The saved plans are one preference, which is written whole. So whatever reads or writes it waits for its turn, and
// writes back what it has just read: other phones save plans too.

import type { RebatePlan, RebateRow } from '@/core/api/ibTypes'
import { IbPreferenceKey, ibPreferenceApi } from '@/core/api/useIbPreference'
import { unexpected } from '@/core/api/wire'
import type { Chain } from '@/core/http/chain'
import { toast } from '@/core/toast'
import { inOrder } from '@/core/util/inOrder'
import { isRecord } from '@/core/util/is'
import { listIn, plain, type Reader, shape, texts } from '@/core/util/shape'

const rowIn = shape<RebateRow>({
  ...texts('accountGroup', 'product', 'rebateMethod', 'rebateUnit', 'amount'),
  ...plain('key', 'turnover', 'rebateType', 'maxRebate'),
})
/** The plan of a stored entry. */
export const planIn = shape<Omit<RebatePlan, 'commissionSettings'>>({
  ...texts('language', 'accountRole', 'planName', 'aeCode', 'location', 'accountGroup', 'region'),
  ibCommissionSettings: listIn(rowIn),
}) as Reader<RebatePlan>

export const withPlans = <Result>(step: () => Promise<Result>) => inOrder(`preference ${IbPreferenceKey}`, step)

/** The entries as they are stored; nothing for what is no such list. A user without plans may have no preference. */
function entriesIn(preference: unknown): unknown[] | undefined {
  const json = isRecord(preference) ? (preference.preferenceJson ?? {}) : (preference ?? {})
  const plans = isRecord(json) ? (json.plans ?? []) : undefined
  return Array.isArray(plans) ? plans : undefined
}

/** Nothing after a failure, which a list in an unknown form is too: it must not be written over. */
export async function readPlans({ ask }: Chain) {
  const reply = await ask(ibPreferenceApi.getPreference, { type: IbPreferenceKey })
  const entries = reply && entriesIn(reply.data)
  if (reply && !entries) toast(unexpected().message)
  return entries
}

export async function writePlans({ ask }: Chain, plans: unknown[]) {
  const requestBody = { preferenceKey: IbPreferenceKey, preferenceJson: { plans } }
  return !!(await ask(ibPreferenceApi.createPreference, { requestBody }))
}

export const isSameEntry = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b)
