import { useEffect, useState } from 'react'
import { createStore, useStore } from 'zustand'
import type { RebatePlan } from '@/core/api/ibTypes'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { readPlans, withPlans, writePlans } from '../invitation/plans'

/** Outlives its screen for as long as a deletion waits for its turn. */
function createPlanList() {
  const store = createStore<{ plans?: RebatePlan[] }>(() => ({}))
  return {
    store,
    async onLoadPlans() {
      const chain = beginChain()
      const plans = await underOverlay(() => withPlans(() => readPlans(chain)))
      if (plans) store.setState({ plans })
    },
    /** Plans are told apart by identity: their names may be the same. */
    onDeletePlan(plan: RebatePlan) {
      const chain = beginChain()
      return withPlans(async () => {
        const held = store.getState().plans ?? []
        const plans = held.filter(other => other !== plan)
        if (plans.length < held.length && (await writePlans(chain, plans))) store.setState({ plans })
      })
    },
  }
}

export function useSavedPlans() {
  const { popTo } = useAppNavigation()
  const [{ store, onLoadPlans, onDeletePlan }] = useState(createPlanList)
  useEffect(() => void onLoadPlans(), [onLoadPlans])
  return {
    /** Absent until they have been read. */
    plans: useStore(store).plans,
    onDeletePlan,
    onSelectPlan: (selectedPlan: RebatePlan) => popTo(SCREENS.IB_OPEN_LINK, { selectedPlan }),
  }
}
