import type { LoginReply } from '@/core/api/types'
import { loginApi } from '@/core/api/useLogin'
import { authStore, type BiometricsIdentifier, systemContextStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { enter, openProfile } from '../enter'
import { useBiometrics } from '../useBiometrics'

const close = () => systemContextStore.getState().setShowBiometricsLogin(false)

/** Log-in by a signature of the phone's key pair. `failed` is what the user reads when there is none. */
export function useSignedLogin(failed: string) {
  const { signBiometric } = useBiometrics()
  const { run, isRunning } = useOneRun()

  async function logIn() {
    const enrolled = authStore.getState().biometricsIdentifier
    if (!enrolled) return toast(failed)
    const signature = await signBiometric(`${enrolled.companyId};${enrolled.userId}`)
    if (signature) await send(enrolled, signature)
    else toast(signature === '' ? failed : translator.t('biometricsLogin.biometricsTemporarilyUnavailable'))
  }

  async function send({ companyId, userId }: BiometricsIdentifier, signature: string) {
    let entering: Promise<void> | undefined
    const holds = thisLogin()
    await loginApi.login({
      // The company that the signed text names, whatever company the app is at.
      requestBody: {
        companyId: Number(companyId),
        userId: Number(userId),
        type: 'BIOMETRICS',
        identifier: 'SIGNATURE',
        password: signature,
      },
      successAction: reply => {
        entering = goOn(reply, signature)
      },
      failAction: () => {
        if (!holds()) return
        authStore.getState().setBiometricsEnabled(false)
        authStore.getState().setBiometricsIdentifier(undefined)
        close()
      },
    })
    await entering
  }

  async function goOn(reply: LoginReply, signature: string) {
    if (!(await enter(reply, { identifier: 'SIGNATURE', signature }))) return
    close()
    openProfile()
  }

  return { isBusy: isRunning, logIn: () => run(logIn) }
}
