import { useRef } from 'react'
import { useAppNavigation } from '@/core/routes'
import { currentAccount, useAccountStage } from '@/core/state'
import { canTrade, isOrderOut, type OrderKind, type OrderSubject, useCanTrade, useOrderOut } from '@/gateway'
import { useOneRun } from '@/ui'

type OrderRun = {
  /** The account that was selected when the screen opened: another one must not get its orders. */
  account: string
  /** The screen is gone or covered by another one: the order's end is told, but opens and closes nothing. */
  isLeft: () => boolean
}

/**
 * The guard of a button that sends order requests: none leaves while another one about the same thing is out, also when
 * the screen has been left and opened again meanwhile, and none before the gateway is ready for it. Name the symbol of
 * what is carried out at its market price: that waits for the price, too. A change or deletion needs none, and the market
 * may be closed.
 */
export function useOrderRun<Kind extends OrderKind>(kind: Kind, about: OrderSubject) {
  const { run, isRunning } = useOneRun()
  const { isFocused } = useAppNavigation()
  const order = useOrderOut(kind, about)
  const selected = useAccountStage(s => currentAccount(s).data?.accountCode)
  const opened = useRef(selected)
  opened.current ??= selected // the accounts may be loaded later
  const isWaiting = !useCanTrade(opened.current, about.symbol)
  return {
    isBusy: isRunning || !!order || isWaiting,
    /** For the log-in or the price. */
    isWaiting,
    /** The fields of the request that is out. */
    order,
    run: async (job: (run: OrderRun) => unknown) => {
      const account = opened.current
      if (!account || !canTrade(account, about.symbol) || isOrderOut(kind, about)) return
      await run(({ isLeft }) => job({ account, isLeft: () => isLeft() || !isFocused() }))
    },
  }
}
