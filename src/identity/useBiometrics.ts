import { useRef } from 'react'
import { Platform } from 'react-native'
import { loggedInClient } from '@/core/account'
import { userApi } from '@/core/api/useUser'
import { config } from '@/core/config'
import { beginChain, type Chain } from '@/core/http/chain'
import { accountStageStore, authStore } from '@/core/state'
import { toast } from '@/core/toast'
import { inOrder } from '@/core/util/inOrder'
import { type KeyIn, translator } from '@/i18n'
import * as keys from '@/platform/biometrics'
import { openAppSettings, requestFaceRecognition } from '@/platform/permissions'

type BiometryCheck = { available: boolean; biometryType?: string }

const say = (key: KeyIn<'biometricsLogin'>) => toast(translator.t(`biometricsLogin.${key}`))
const promptTexts = () => ({
  title: translator.t('biometricsLogin.biometricsLoginTitle'),
  cancel: translator.t('common.cancel'),
})

/** A browser has no sensor; only development builds pretend to one. */
const canHaveSensor = () => Platform.OS !== 'web' || config.env === 'dev'

/** The enrolment doesn't count when its key pair has gone, or when the client who has logged in is another one. */
async function isStale() {
  const { biometricsIdentifier: enrolled } = authStore.getState()
  const { clientInfo } = accountStageStore.getState()
  if (enrolled && clientInfo && String(enrolled.userId) !== String(clientInfo.id)) return true
  return !(await keys.hasKeys())
}

/** Whether the phone has a sensor that is, or can be made, usable. Clears an enrolment that doesn't count any more. */
async function checkBiometrics(): Promise<BiometryCheck> {
  if (!canHaveSensor()) return { available: false }
  try {
    const { available, type, error = '' } = await keys.sensor()
    if (!available && !/denied|locked/.test(error)) return { available, biometryType: type }
    if (authStore.getState().biometricsEnabled && (await isStale())) {
      authStore.getState().setBiometricsEnabled(false)
      authStore.getState().setBiometricsIdentifier(undefined)
      await keys.deleteKeys()
    }
    return { available: true, biometryType: type }
  } catch (error) {
    console.error('Error checking biometrics:', error)
    return { available: false }
  }
}

/** Face recognition needs a permission, and the user may have to give it in the system's settings. */
async function mayUseSensor() {
  const { available, type } = await keys.sensor()
  if (available && type !== 'FaceID') return true
  const answer = await requestFaceRecognition()
  if (answer === 'granted' || answer === 'denied') return true // "denied": the prompt itself asks
  if (answer === 'unavailable') say('biometricsUnavailable')
  else await openAppSettings()
  return false
}

/** The start may not have got the client's record: a press would do nothing without it, and say nothing. */
async function readClient() {
  await loggedInClient()
  return accountStageStore.getState().clientInfo
}

/** The signature, "" when the user or the phone refused, and nothing when something unforeseen failed. */
async function signBiometric(payload: string) {
  try {
    if (!(await mayUseSensor())) return ''
    const signature = await keys.sign(payload, promptTexts())
    if (!signature) await checkBiometrics() // the key pair may just have turned out void
    return signature ?? ''
  } catch (error) {
    console.error('Error updating biometric settings:', error)
    return undefined
  }
}

// One key pair serves the whole phone: whoever makes or removes it waits until the one before is through.
const changingKeys = <T>(step: () => Promise<T>) => inOrder('biometric key pair', step)

/** The device's side of biometric log-in. */
export function useBiometrics() {
  const isBusy = useRef(false)

  async function enrol({ ask }: Chain) {
    const client = (await mayUseSensor()) ? await readClient() : undefined
    if (!client?.id) return false
    if (!(await keys.prompt(promptTexts()))) {
      say('enableFailed')
      return false
    }
    const { id: userId, companyId } = client
    const publicKey = await keys.createKeys()
    const isAccepted = !!(await ask(userApi.updateBiometrics, {
      publicKey,
      userId,
      failAction: () => say('enableFailed'),
    }))
    if (!isAccepted) {
      await keys.deleteKeys()
      return false
    }
    authStore.getState().setBiometricsIdentifier({
      userId,
      companyId: companyId ?? Number(authStore.getState().companyId),
      email: client.email ?? '',
      mobile: `${client.mobileNoArea}-${client.mobileNo}`,
    })
    authStore.getState().setBiometricsEnabled(true)
    say('enableSuccess')
    return true
  }

  async function withdraw({ ask }: Chain) {
    const client = (await mayUseSensor()) ? await readClient() : undefined
    if (!client?.id) return true
    const { id: userId } = client
    if (!(await keys.prompt(promptTexts()))) {
      say('disableFailed')
      return true
    }
    // The phone is withdrawn whatever the back end answers.
    changingKeys(async () => {
      if (await ask(userApi.deleteBiometrics, { userId, failAction: () => say('disableFailed') })) say('disableSuccess')
      authStore.getState().setBiometricsIdentifier(undefined)
      await keys.deleteKeys()
    }).catch(error => console.error('Error updating biometric settings:', error))
    authStore.getState().setBiometricsEnabled(false)
    return false
  }

  /** Resolves with the state of the enrolment afterwards; a second call meanwhile changes nothing. */
  async function enrollBiometric(enable: boolean) {
    if (isBusy.current) return enable
    isBusy.current = true
    const chain = beginChain() // the prompt may stay open for long
    try {
      return await (enable ? changingKeys(() => enrol(chain)) : withdraw(chain))
    } catch (error) {
      console.error('Error updating biometric settings:', error)
      say('biometricsTemporarilyUnavailable')
      return !enable
    } finally {
      isBusy.current = false
    }
  }

  return { checkBiometrics, enrollBiometric, signBiometric }
}
