import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import { deviceLanguage } from '@/core/util/deviceLanguage'
import { numbered } from '@/core/util/latest'
import { pause } from '@/core/util/pause'
import { LOCALES, type Locale, loadDictionary, translator } from '@/i18n'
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

function apply(locale: Locale) {
  translator.locale = locale
  appStore.setState({ locale })
  return storeData(ASYNC_STORAGE_KEY.LOCALE, locale)
}

/** Changes language, catalogue and storage together, once the language's texts are there; false when they can't be had. */
export async function setLanguage(locale: Locale) {
  const isLatest = changes.next()
  const isThere = await loadDictionary(locale)
  if (isThere && isLatest()) await apply(locale)
  return isThere
}

/** The interface language for a device's own; Japanese is only ever chosen by hand. */
function localeOf(device: string): Locale {
  if (/zh_(TW|HK)/.test(device)) return 'zh_tc'
  if (device.startsWith('zh')) return 'zh_cn'
  if (device.includes('th_')) return 'th'
  if (device.includes('es_')) return 'sp'
  if (device.includes('fr_')) return 'fr'
  if (device.includes('vi_')) return 'vn'
  return 'en'
}

const PATIENCE_MS = 5000
const PAUSE_MS = 300

/** A browser that has lost the texts on their way fetches them again: without them the app would speak Chinese. */
async function fetchTexts(locale: Locale, end: number) {
  while (!(await loadDictionary(locale)) && LOCALES.includes(locale) && Date.now() < end) await pause(PAUSE_MS)
}

/** The first choice of language: the stored one, else the device's. Texts that don't come never hold the start. */
export async function startLanguage() {
  const isLatest = changes.next()
  const stored = await getData(ASYNC_STORAGE_KEY.LOCALE)
  const locale = (stored || localeOf(deviceLanguage())) as Locale
  let timer: ReturnType<typeof setTimeout> | undefined
  const patience = new Promise(done => {
    timer = setTimeout(done, PATIENCE_MS)
  })
  await Promise.race([fetchTexts(locale, Date.now() + PATIENCE_MS), patience])
  clearTimeout(timer)
  if (isLatest()) apply(locale)
}
