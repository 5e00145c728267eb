import { useState } from 'react'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { accountStageStore, useAccountStage } from '@/core/state'
import { toast, toastStore } from '@/core/toast'
import { translator } from '@/i18n'
import type { Attempts } from './attempts'
import { bind, complete, type Goal } from './bind'
import { retryGetTradeToken } from './newLoginToken'

const lastToast = () => toastStore.getState().id

/**
 * The model of a confirmation that needs the selected log-in on the portal. `start` is its button, `popup` the
 * properties of its `LoginMT4Popup`. Each press goes on from where the one before has ended.
 */
export function usePortalBinding<Made>(attempts: Attempts<Made>, goal: Goal<Made>, subject?: number) {
  const account = useAccountStage(s => s.selectedAccountCode) ?? ''
  const [showInputPwd, setShowInputPwd] = useState(false)

  async function press(password?: string) {
    const login = accountStageStore.getState().selectedAccountCode
    if (!login) return
    const attempt = attempts.of(login, subject)
    if (attempt.isRunning) return
    const chain = beginChain()
    const run = { goal, attempt, chain, password }
    let toastBefore = lastToast()

    const proceed = async () => {
      if (!attempt.accountId && !attempt.made) {
        const outcome = await bind(run)
        if (outcome === 'needsPassword') setShowInputPwd(true)
        if (outcome !== 'bound') return outcome === 'needsPassword'
      }
      if (!attempt.token) {
        attempt.token = await retryGetTradeToken(login, chain)
        if (!attempt.token) return false
        setShowInputPwd(false)
        toastBefore = lastToast() // what the poll has said explains no later failure
      }
      return complete(run, attempt.token)
    }

    let isWell = false
    attempt.isRunning = true
    try {
      isWell = await underOverlay(proceed)
    } finally {
      attempt.isRunning = false
      if (!isWell && chain.holds() && lastToast() === toastBefore) toast(translator.t('alert.unexpectedError'))
    }
  }

  return {
    start: () => press(),
    popup: { showInputPwd, account, onConfirm: press, onCancel: () => setShowInputPwd(false) },
  }
}
