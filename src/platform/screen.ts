import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'
import { lockAsync, OrientationLock } from 'expo-screen-orientation'
import { widenPage } from './pageStyle'

/** Holds the screen upright, or lets it lie for a while. Desktop browsers give the app their whole width instead. */
export function lockScreen(how: 'upright' | 'lying') {
  widenPage(how === 'lying')
  return lockAsync(how === 'upright' ? OrientationLock.PORTRAIT_UP : OrientationLock.LANDSCAPE_LEFT).catch(() => {})
}

/** Keeps the screen lit until the function that it gives is called. */
export function keepAwake() {
  const lit = activateKeepAwakeAsync('app').catch(() => {}) // a browser refuses while its page is hidden
  return () => void lit.then(() => deactivateKeepAwake('app')).catch(() => {})
}
