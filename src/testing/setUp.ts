import AsyncStorage from '@react-native-async-storage/async-storage'
import { errorLog } from '@/core/http/errorLog'
import { appStore, domainStore } from '@/core/state'
import { resetAllHolders } from '@/core/state/holder'
import { trackingClass } from '@/core/tracking'
import { loadDictionary, translator } from '@/i18n'
import { answerFetch, backEnd } from './backEnd'
import { browserStorage } from './browserStorage'
import { network } from './network'
import { vault } from './vault'

/** Each test starts with a fresh app that speaks English, has found its back end and is online. */
export function setUpTests() {
  // Started with their modules, they would keep the test run alive.
  errorLog.stopTracking()
  trackingClass.stopTracking()
  beforeAll(() => loadDictionary('en'))
  beforeEach(async () => {
    global.fetch = answerFetch as typeof fetch
    backEnd.reset()
    network.set({ isConnected: true })
    vault.isLocked = false
    browserStorage.clear()
    await AsyncStorage.clear()
    resetAllHolders()
    translator.locale = 'en'
    appStore.setState({ locale: 'en' })
    domainStore.setState({ domain: 'https://broker.test' })
  })
}
