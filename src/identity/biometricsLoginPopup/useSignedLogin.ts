import { loginApi } from '@/core/api/useLogin'
import { authStore, systemContextStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { type Run, useOneRun } from '@/ui'
import { openProfile } from '../enter'
import { useBiometrics } from '../useBiometrics'
import { useEntry } from '../useEntry'

const close = () => systemContextStore.getState().setShowBiometricsLogin(false)

/** Log-in by a signature of the phone's key pair. `failed` is what the user reads when there is none. */
export function useSignedLogin(failed: string) {
  const { signBiometric } = useBiometrics()
  const { run, isRunning, leave } = useOneRun()
  const { enter, isIn, repeat, drop } = useEntry(() => {
    close()
    openProfile()
  })

  async function logIn({ tell, isLeft, holds }: Run) {
    if (isIn({ identifier: 'SIGNATURE' })) return repeat()
    const enrolled = authStore.getState().biometricsIdentifier
    if (!enrolled) return toast(failed)
    const { companyId, userId } = enrolled
    const signature = await signBiometric(`${companyId};${userId}`)
    if (isLeft()) return
    if (!signature)
      return toast(signature === '' ? failed : translator.t('biometricsLogin.biometricsTemporarilyUnavailable'))
    const answer = await tell(loginApi.login, {
      // The company that the signed text names, whatever company the app is at.
      requestBody: {
        companyId: Number(companyId),
        userId: Number(userId),
        type: 'BIOMETRICS',
        identifier: 'SIGNATURE',
        password: signature,
      },
      // Nobody waits for it any more.
      get hiddenAlert() {
        return isLeft()
      },
    })
    if (isLeft() || !holds()) return
    if (answer.kind === 'done') return enter(answer.data, { identifier: 'SIGNATURE', signature })
    if (answer.kind !== 'refused') return // a bad line says nothing about the signature
    authStore.getState().setBiometricsEnabled(false)
    authStore.getState().setBiometricsIdentifier(undefined)
    close()
  }

  return {
    isBusy: isRunning,
    logIn: () => run(logIn),
    /** The user wants another way, or none. */
    turnAway() {
      leave()
      drop()
    },
  }
}
