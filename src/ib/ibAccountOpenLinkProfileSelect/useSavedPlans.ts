/*
 * Reads the saved plans into a store made for each mounted screen, and deletes entries from it. An
 * entry is marked in `deleted` before its request starts, and the hook turns that mark into
 * `isGoing`.
 */
import { useEffect, useState } from 'react'
import { createStore, useStore } from 'zustand'
import type { RebatePlan } from '@/core/api/ibTypes'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { deletePlan, planIn, readPlans } from '../invitation/plans'

/** Outlives its screen for as long as a deletion waits for its turn. */
function createPlanList() {
  /** `deleted` are told apart by identity: another plan may read the same. */
  const store = createStore<{ entries?: unknown[]; hasFailed?: boolean; deleted: unknown[] }>(() => ({ deleted: [] }))
  return {
    store,
    async onLoadPlans() {
      const chain = beginChain()
      const entries = await underOverlay(() => readPlans(chain))
      // A failure leaves earlier entries in place, and the hook reports it only while there are
      // none.
      store.setState(entries ? { entries } : { hasFailed: true })
    },
    async onDeletePlan(entry: unknown) {
      const { deleted } = store.getState()
      if (deleted.includes(entry)) return
      store.setState({ deleted: [...deleted, entry] })
      // The entries are passed as a function, so that a deletion can see what an earlier one has
      // left, not the list at the press.
      const entries = await deletePlan(beginChain(), entry, () => store.getState().entries ?? [])
      // Without a new list the mark is taken off again, and the entry can be deleted anew.
      if (entries) store.setState({ entries })
      else store.setState(now => ({ deleted: now.deleted.filter(other => other !== entry) }))
    },
  }
}

export function useSavedPlans() {
  const { popTo } = useAppNavigation()
  const [{ store, onLoadPlans, onDeletePlan }] = useState(createPlanList)
  useEffect(() => void onLoadPlans(), [onLoadPlans])
  const { entries, hasFailed, deleted } = useStore(store)
  return {
    /** Absent until they have been read. */
    plans: entries?.flatMap(entry => {
      // An entry in which planIn finds no plan is skipped.
      const plan = planIn(entry)
      return plan ? { entry, plan, isGoing: deleted.includes(entry) } : []
    }),
    hasFailed: !entries && hasFailed,
    onLoadPlans,
    onDeletePlan,
    onSelectPlan: (selectedPlan: RebatePlan) => popTo(SCREENS.IB_OPEN_LINK, { selectedPlan }),
  }
}
