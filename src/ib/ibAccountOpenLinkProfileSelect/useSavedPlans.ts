import { useEffect, useState } from 'react'
import { createStore, useStore } from 'zustand'
import type { RebatePlan } from '@/core/api/ibTypes'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { deletePlan, planIn, readPlans } from '../invitation/plans'

/** Outlives its screen for as long as a deletion waits for its turn. */
function createPlanList() {
  const store = createStore<{ entries?: unknown[] }>(() => ({}))
  /** Told apart by identity: another plan may read the same. */
  const deleted = new Set<unknown>()
  return {
    store,
    async onLoadPlans() {
      const chain = beginChain()
      const entries = await underOverlay(() => readPlans(chain))
      if (entries) store.setState({ entries })
    },
    async onDeletePlan(entry: unknown) {
      if (deleted.has(entry)) return
      deleted.add(entry)
      const entries = await deletePlan(beginChain(), entry, () => store.getState().entries ?? [])
      if (entries) store.setState({ entries })
      else deleted.delete(entry)
    },
  }
}

export function useSavedPlans() {
  const { popTo } = useAppNavigation()
  const [{ store, onLoadPlans, onDeletePlan }] = useState(createPlanList)
  useEffect(() => void onLoadPlans(), [onLoadPlans])
  const entries = useStore(store).entries
  return {
    /** Absent until they have been read. */
    plans: entries?.flatMap(entry => {
      const plan = planIn(entry)
      return plan ? { entry, plan } : []
    }),
    onDeletePlan,
    onSelectPlan: (selectedPlan: RebatePlan) => popTo(SCREENS.IB_OPEN_LINK, { selectedPlan }),
  }
}
