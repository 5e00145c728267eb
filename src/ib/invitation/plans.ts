// The saved plans are one preference, which is written whole. So whatever reads or writes it waits for its turn, and
// writes back what it has just read: other phones save plans too.

import type { RebatePlan } from '@/core/api/ibTypes'
import { IbPreferenceKey, ibPreferenceApi } from '@/core/api/useIbPreference'
import { unexpected } from '@/core/api/wire'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import { toast } from '@/core/toast'
import { inOrder } from '@/core/util/inOrder'
import { isRecord } from '@/core/util/is'
import { ids, listIn, partial, type Reader, texts } from '@/core/util/shape'

const rowIn = partial({
  ...texts('accountGroup', 'product', 'rebateMethod', 'rebateUnit', 'amount'),
  ...ids('key', 'turnover', 'rebateType', 'maxRebate'),
})
/** The plan of a stored entry. Its rows are checked where it is applied. */
export const planIn = partial({
  ...texts('language', 'accountRole', 'planName', 'aeCode', 'location', 'accountGroup', 'region'),
  ibCommissionSettings: listIn(rowIn),
}) as Reader<RebatePlan>

const withPlans = <Result>(step: () => Promise<Result>) => inOrder(`preference ${IbPreferenceKey}`, step)

/** The entries as they are stored; nothing for what is no such list. A user without plans may have no preference. */
function entriesIn(preference: unknown): unknown[] | undefined {
  const json = isRecord(preference) ? (preference.preferenceJson ?? {}) : (preference ?? {})
  const plans = isRecord(json) ? (json.plans ?? []) : undefined
  return Array.isArray(plans) ? plans : undefined
}

/** Nothing after a failure, which a list in an unknown form is too: it must not be written over. */
async function read({ ask }: Chain) {
  const reply = await ask(ibPreferenceApi.getPreference, { type: IbPreferenceKey })
  const entries = reply && entriesIn(reply.data)
  if (reply && !entries) toast(unexpected().message)
  return entries
}
const write = ({ tell }: Chain, plans: unknown[]) =>
  tell(ibPreferenceApi.createPreference, {
    requestBody: { preferenceKey: IbPreferenceKey, preferenceJson: { plans } },
  })

/** The text of an entry, whatever the order in which the back end keeps its fields. */
const textOf = (entry: unknown) =>
  JSON.stringify(entry, (_, value) =>
    isRecord(value) ? Object.fromEntries(Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1))) : value,
  )
const placesOf = (entry: unknown, entries: unknown[]) =>
  entries.flatMap((other, i) => (textOf(other) === textOf(entry) ? [i] : []))

export const readPlans = (chain: Chain) => withPlans(() => read(chain))

/** Appends the plan. Gives nothing after a failure. */
export const savePlan = (chain: Chain, plan: RebatePlan) =>
  once<unknown>({
    chain,
    key: `plan ${textOf(plan)}`,
    send: () =>
      withPlans(async () => {
        const stored = await read(chain)
        return stored ? write(chain, [...stored, plan]) : { kind: 'unsent' }
      }),
    async find() {
      const stored = await readPlans(chain)
      if (!stored) return { kind: 'lost' }
      return { kind: 'done', data: placesOf(plan, stored).length ? plan : undefined }
    },
  })

/**
 * Takes one entry out of the list, and gives what is left. `shown` gives the entries on the screen: where the back end
 * has fewer like this one, it has gone already, perhaps by a deletion whose answer was lost.
 */
export const deletePlan = (chain: Chain, entry: unknown, shown: () => unknown[]) =>
  withPlans(async () => {
    const stored = await read(chain)
    if (!stored) return undefined
    const [place, ...others] = placesOf(entry, stored)
    if (place === undefined || 1 + others.length < placesOf(entry, shown()).length) return stored
    const left = stored.filter((_, i) => i !== place)
    return (await write(chain, left)).kind === 'done' ? left : undefined
  })
