/*
 * Sends the closure application and, once it is accepted, shows an alert whose button starts the
 * log-out. A submission that got no answer leaves open whether it arrived; `apply` settles that
 * through `find` and `send`, which share the flag `isInDoubt`. Refusals are told to the client and
 * leave the form usable.
 */
import { useState } from 'react'
import { Keyboard } from 'react-native'
import { loggedInClient } from '@/core/account'
import { accountCloseApplicationApi, type ClosureFailure } from '@/core/api/useAccountCloseApplication'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import { authStore, systemContextStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { openProfile } from '../enter'
import { isUnderReview } from '../personalProfile/checkClosure'

const EXISTS = 'AS-308'
const NOT_SETTLED = 'AS-378'
const RETURN_AFTER_MS = 300

/** The application that closes the client's account, and the log-out that follows it. */
export function useClosure() {
  const { run, isRunning } = useOneRun()
  const [reason, setReason] = useState('')
  const [isAccepted, setAccepted] = useState(false) // the form stays in view until the log-out has ended

  const submit = () =>
    run(async chain => {
      // Only an empty reason stops here; a single space counts as one.
      if (!reason) return
      Keyboard.dismiss()
      const client = await loggedInClient()
      if (!client) return
      // Whatever failed has been told inside `apply`, so there is nothing to add.
      if (!(await apply(chain, { clientUserId: client.id, reason }))) return
      setAccepted(true)
      // Also for somebody who has left the form: the days until the closure are running.
      systemContextStore.getState().setSystemAlert({
        title: translator.t('accountDeleteReason.submitSuccess'),
        description: translator.t('accountDeleteReason.description'),
        confirmBtnText: translator.t('accountDeleteReason.iUnderStand'),
        // Checked when the button is pressed, not when the alert opens, as the chain may have
        // ended in between.
        onConfirmBtnClick: () => chain.holds() && logOut(),
      })
    })

  return { reason, setReason, canSubmit: !!reason && !isAccepted, isRunning, submit }
}

function apply(chain: Chain, requestBody: { clientUserId: string; reason: string }) {
  const { createUserCloseApplication, getAccountCloseApplicationStage } = accountCloseApplicationApi
  // Decides what AS-308 means. Refused on the first submission, it is an older application and a
  // failure. If that submission got no answer and the next one is refused with AS-308, the first
  // is taken to have arrived, and this is success.
  let isInDoubt = false
  return once({
    chain,
    key: 'closure',
    // Only after a submission without an answer. An older application is no success.
    async find(): Promise<Outcome<true | undefined>> {
      isInDoubt = true
      const failAction = () => toast(translator.t('alert.unexpectedError'))
      // A stage that isn't under review becomes undefined, meaning nothing was found, rather than
      // false, which would be a result.
      const stage = await chain.tell(getAccountCloseApplicationStage, { failAction })
      return stage.kind === 'done' ? { kind: 'done', data: isUnderReview(stage.data) || undefined } : stage
    },
    async send(): Promise<Outcome<true>> {
      const failAction = (failure: ClosureFailure) => {
        // Silent in the one case that counts as success below.
        if (!isInDoubt || failure.errorCode !== EXISTS) tellFailure(failure)
      }
      const sent = await chain.tell(createUserCloseApplication, { requestBody, failAction })
      const isThere = sent.kind === 'done' || (isInDoubt && sent.kind === 'refused' && sent.code === EXISTS)
      return isThere ? { kind: 'done', data: true } : sent
    },
  })
}

const logOut = () =>
  authStore.getState().setNeedForceLogout({
    value: true,
    // The profile opens 300 ms after this action is called, not at once.
    navigationAction: () => setTimeout(openProfile, RETURN_AFTER_MS),
  })

function tellFailure({ errorCode, errorMessage }: ClosureFailure) {
  // Every refusal but AS-378 is a toast with the server's message; that one gets an alert with a
  // text of its own.
  if (errorCode !== NOT_SETTLED) return toast(errorMessage)
  systemContextStore.getState().setSystemAlert({
    title: translator.t('accountDelete.title'),
    description: translator.t('accountDelete.reminder'),
    confirmBtnText: translator.t('common.confirm'),
    onConfirmBtnClick: () => {}, // an alert without a handler has no button
  })
}
