import { useState } from 'react'
import { Keyboard } from 'react-native'
import { accountCloseApplicationApi, type ClosureFailure } from '@/core/api/useAccountCloseApplication'
import { accountStageStore, authStore, systemContextStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { openProfile } from '../enter'

const NOT_SETTLED = 'AS-378'
const RETURN_AFTER_MS = 300

/** The application that closes the client's account, and the log-out that follows it. */
export function useClosure() {
  const { run, isRunning } = useOneRun()
  const [reason, setReason] = useState('')
  const [isAccepted, setAccepted] = useState(false) // the form stays in view until the log-out has ended

  const submit = () =>
    run(async ({ ask, holds }) => {
      const clientId = accountStageStore.getState().clientInfo?.id
      if (!reason || !clientId) return
      Keyboard.dismiss()
      const requestBody = { clientUserId: String(clientId), reason }
      if (!(await ask(accountCloseApplicationApi.createUserCloseApplication, { requestBody, failAction: tellFailure })))
        return
      setAccepted(true)
      systemContextStore.getState().setSystemAlert({
        title: translator.t('accountDeleteReason.submitSuccess'),
        description: translator.t('accountDeleteReason.description'),
        confirmBtnText: translator.t('accountDeleteReason.iUnderStand'),
        onConfirmBtnClick: () => holds() && logOut(),
      })
    })

  return { reason, setReason, canSubmit: !!reason && !isAccepted, isRunning, submit }
}

const logOut = () =>
  authStore.getState().setNeedForceLogout({
    value: true,
    navigationAction: () => setTimeout(openProfile, RETURN_AFTER_MS),
  })

function tellFailure({ errorCode, errorMessage }: ClosureFailure) {
  if (errorCode !== NOT_SETTLED) return toast(errorMessage)
  systemContextStore.getState().setSystemAlert({
    title: translator.t('accountDelete.title'),
    description: translator.t('accountDelete.reminder'),
    confirmBtnText: translator.t('common.confirm'),
    onConfirmBtnClick: () => {}, // an alert without a handler has no button
  })
}
