import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'
import { lockAsync, OrientationLock } from 'expo-screen-orientation'

/** Holds the screen upright, or lets it lie for a while. Desktop browsers know no such thing. */
export const lockScreen = (how: 'upright' | 'lying') =>
  lockAsync(how === 'upright' ? OrientationLock.PORTRAIT_UP : OrientationLock.LANDSCAPE).catch(() => {})

/** Keeps the screen lit until the function that it gives is called. */
export function keepAwake() {
  const lit = activateKeepAwakeAsync('app').catch(() => {}) // a browser refuses while its page is hidden
  return () => void lit.then(() => deactivateKeepAwake('app')).catch(() => {})
}
