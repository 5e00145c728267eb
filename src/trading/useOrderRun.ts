import { useEffect, useRef } from 'react'
import { accountStageStore, currentAccount } from '@/core/state'
import { isOrderOut, type OrderKind, type OrderSubject, useOrderOut } from '@/gateway'
import { useOneRun } from '@/ui'

type Run = {
  /** The selected account's code. */
  account: string
  /** The user has left the screen: the order's end is told, but opens and closes nothing. */
  isLeft: () => boolean
}

/**
 * The guard of a button that sends order requests: none leaves while another one about the same thing is out, also when
 * the screen has been left and opened again meanwhile.
 */
export function useOrderRun<Kind extends OrderKind>(kind: Kind, about: OrderSubject) {
  const { run, isRunning } = useOneRun()
  const order = useOrderOut(kind, about)
  const isLeft = useRef(false)
  useEffect(() => {
    isLeft.current = false
    return () => {
      isLeft.current = true
    }
  }, [])
  return {
    isBusy: isRunning || !!order,
    /** The fields of the request that is out. */
    order,
    run: async (job: (run: Run) => unknown) => {
      const account = currentAccount(accountStageStore.getState()).data?.accountCode
      if (account && !isOrderOut(kind, about)) await run(() => job({ account, isLeft: () => isLeft.current }))
    },
  }
}
