import dayjs, { type ConfigType, type Dayjs } from 'dayjs'
import 'dayjs/locale/es'
import 'dayjs/locale/fr'
import 'dayjs/locale/th'
import 'dayjs/locale/vi'
import 'dayjs/locale/zh-cn'
import 'dayjs/locale/zh-hk'
import { deviceLanguage } from './deviceLanguage'

type Codes = { api: string; web: string; dates: string }
const english: Codes = { api: 'en', web: 'en-US', dates: 'en' }
const codes: Partial<Record<string, Codes>> = {
  zh_cn: { api: 'sc', web: 'zh-CN', dates: 'zh-cn' },
  zh_tc: { api: 'tc', web: 'zh-HK', dates: 'zh-hk' },
  en: english,
  th: { api: 'th', web: 'th-TH', dates: 'th' },
  vn: { api: 'vn', web: 'vi-VN', dates: 'vi' },
  sp: { api: 'sp', web: 'es-ES', dates: 'es' },
  fr: { api: 'fr', web: 'fr-AF', dates: 'fr' }, // the web centres have a French for Africa only
  jp: { api: 'jp', web: 'ja-JP', dates: 'en' },
}
const codesOf = (locale: string) => codes[locale] ?? english

/** The language code that the back end expects. */
export const getApiLangMapper = (locale: string) => codesOf(locale).api

/** The language tag of the web pages of the client and IB centres. */
export const getIbLangMapper = (locale: string) => codesOf(locale).web

/** The language tag of the phone's own language, whatever the app is set to. */
export function getOsLangMapper() {
  const language = deviceLanguage()
  if (/zh_(TW|HK)/.test(language)) return 'zh-HK'
  if (language.includes('en')) return 'en-US'
  if (language.includes('vi_')) return 'vi-VN'
  if (language.includes('th_')) return 'th-TH'
  return 'zh-CN'
}

/** A date in the words of the interface language; empty when it is no date. */
export function getMomentLocaleString(date: Dayjs, locale: string, format = 'YYYY-MM-DD') {
  if (!date.isValid()) return ''
  const text = date.locale(codesOf(locale).dates).format(format)
  return locale === 'vn' ? text.charAt(0).toUpperCase() + text.slice(1) : text
}

export const getFormattedDate = (date?: ConfigType) => dayjs(date).format('YYYY-MM-DD')
