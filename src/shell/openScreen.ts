import { CommonActions } from '@react-navigation/native'
import { Platform } from 'react-native'
import { config } from '@/core/config'
import { rootNavigationRef, SCREENS, type ScreenName } from '@/core/routes'
import { setLanguage } from '@/core/state'
import { readAllHolders } from '@/core/state/holder'

declare global {
  /** Test builds in a browser show any screen from the console: `openScreen('TRADE_DETAIL', { symbol: 'EURUSD' })`. */
  var openScreen: (name: ScreenName, params?: object) => void
  /** The names on the stack, the one in front last. */
  var openScreens: () => string[]
  /** What every store holds. */
  var readStores: typeof readAllHolders
  /** Changes the language under the screens that are open, as a member setting does. */
  var switchLanguage: typeof setLanguage
}

export function offerScreens() {
  if (config.env !== 'dev' || Platform.OS !== 'web') return
  globalThis.openScreen = (name, params) => {
    if (!rootNavigationRef.isReady()) throw new Error('The app is still starting: wait for its first tab')
    if (!rootNavigationRef.getRootState()?.routeNames.includes(name))
      throw new Error(`src/shell/screens.ts has no screen ${name}`)
    // The tabs stand once, at the bottom of the stack: the way to them leads back.
    rootNavigationRef.dispatch(CommonActions.navigate(name, params, { pop: name === SCREENS.MAIN }))
  }
  globalThis.readStores = readAllHolders
  globalThis.switchLanguage = setLanguage
  globalThis.openScreens = () => (rootNavigationRef.getRootState()?.routes ?? []).map(({ name }) => name)
}
