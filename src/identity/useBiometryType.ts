import { useEffect, useState } from 'react'
import { translator } from '@/i18n'
import { useBiometrics } from './useBiometrics'

type Biometry = 'faceid' | 'touchid' | 'biometrics'

/** Whether the phone has a usable sensor, its kind, and the texts that go with it: `textOf('LoginTitle')`. */
export function useBiometryType() {
  const { checkBiometrics } = useBiometrics()
  const [type, setType] = useState<Biometry>('biometrics')
  const [isAvailable, setAvailable] = useState(false)
  // biome-ignore lint/correctness/useExhaustiveDependencies: one look at the sensor, at the first draw
  useEffect(() => {
    checkBiometrics().then(({ available, biometryType }) => {
      setAvailable(available)
      const name = biometryType?.toLowerCase()
      if (name === 'faceid' || name === 'touchid') setType(name)
    })
  }, [])
  const textOf = (part: 'LoginTitle' | 'LoginDesc' | 'LoginFailed') => translator.t(`biometricsLogin.${type}${part}`)
  return { type, isAvailable, textOf }
}
