import { useState } from 'react'
import { underOverlay } from '@/core/overlay'
import { accountStageStore, useAccountStage } from '@/core/state'
import { toast, toastStore } from '@/core/toast'
import { translator } from '@/i18n'
import { type Run, useOneRun } from '@/ui'
import { notePortalChange } from '../portalChanges'
import { attain, type Goal } from './bind'

const lastToast = () => toastStore.getState().id

/** Tells at each press whether the user has read the terms of this moment; new ones show without the pop-up. */
type IsAgreed = (run: Run, hidePopup: () => void) => Promise<boolean>

/**
 * The model of a confirmation screen that needs the selected log-in on the portal. `start` handles its button, `popup`
 * holds the properties of its `LoginMT4Popup`. A retry resumes where the last attempt has ended.
 */
export function usePortalBinding<Made>(goal: Goal<Made>, isAgreed: IsAgreed = async () => true) {
  const account = useAccountStage(s => s.selectedAccountCode) ?? ''
  const [showInputPwd, setShowInputPwd] = useState(false)
  const { run, isRunning, leave } = useOneRun()

  const press = (password?: string) =>
    run(async chain => {
      const { isLeft, holds } = chain
      const login = accountStageStore.getState().selectedAccountCode
      if (!login) return
      let toastBefore = lastToast()
      let isAsking = false
      const askPassword = () => {
        isAsking = true
        if (!isLeft()) setShowInputPwd(true)
      }
      const onToken = () => {
        if (!isLeft()) setShowInputPwd(false)
        toastBefore = lastToast() // what the poll has said explains no later failure
      }
      const made = await underOverlay(async () => {
        if (!(await isAgreed(chain, () => setShowInputPwd(false)))) return undefined
        return attain({ goal, login, chain, password, askPassword, onToken })
      })
      if (isLeft()) return notePortalChange()
      if (made || isAsking || !holds()) return
      if (lastToast() === toastBefore) toast(translator.t('alert.unexpectedError'))
    })

  return {
    start: () => press(),
    isRunning,
    popup: {
      showInputPwd,
      account,
      isBusy: isRunning,
      onConfirm: press,
      onCancel() {
        leave()
        setShowInputPwd(false)
      },
    },
  }
}
