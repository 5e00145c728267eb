import { useEffect, useState } from 'react'
import { translator } from '@/i18n'
import { useBiometrics } from './useBiometrics'

export type Biometry = 'faceid' | 'touchid' | 'biometrics'

/** What kind of sensor the phone has, and the texts that go with it: `textOf('LoginTitle')`. */
export function useBiometryType() {
  const { checkBiometrics } = useBiometrics()
  const [type, setType] = useState<Biometry>('biometrics')
  // biome-ignore lint/correctness/useExhaustiveDependencies: one look at the sensor, when the pop-up comes into being
  useEffect(() => {
    checkBiometrics().then(({ biometryType }) => {
      const name = biometryType?.toLowerCase()
      if (name === 'faceid' || name === 'touchid') setType(name)
    })
  }, [])
  const textOf = (part: 'LoginTitle' | 'LoginDesc' | 'LoginFailed') => translator.t(`biometricsLogin.${type}${part}`)
  return { type, textOf }
}
