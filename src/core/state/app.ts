import { ASYNC_STORAGE_KEY, storeData } from '@/core/storage'
import { numbered } from '@/core/util/latest'
import { type Locale, loadDictionary, translator } from '@/i18n'
import { fieldHolder } from './holder'

export const appStore = fieldHolder({
  /** Empty until the start has chosen it; nothing that reads it is drawn before. */
  locale: '' as Locale | '',
  appInsets: { top: 0, right: 0, bottom: 0, left: 0 },
  screenAwake: false,
})
export const useApp = appStore
/** Hands out the store to code that is given a context. */
export const AppContext = appStore

const changes = numbered()

/** Changes language, catalogue and storage together, once the language's texts are there. */
export async function setLanguage(locale: Locale) {
  const isLatest = changes.next()
  await loadDictionary(locale)
  if (!isLatest()) return
  translator.locale = locale
  appStore.setState({ locale })
  await storeData(ASYNC_STORAGE_KEY.LOCALE, locale)
}
