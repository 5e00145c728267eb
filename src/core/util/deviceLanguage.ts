import { languageTag } from '@/platform/device'

/**
 * The device's language and region, joined by "_": "en_GB". For Chinese the script decides, since a reader of
 * traditional characters may live anywhere: "zh-Hant-MY" gives "zh_TW". A language without region ends in "_".
 */
export function deviceLanguage() {
  const found = /^([a-z]{2,3})(?:[-_]([a-z]{4}))?(?:[-_]([a-z]{2}|\d{3}))?(?![a-z\d])/i.exec(languageTag() ?? '')
  if (!found) return 'zh_cn'
  const [, language = '', script = '', region = ''] = found
  if (language !== 'zh' || !script) return `${language}_${region.toUpperCase()}`
  if (script.toLowerCase() !== 'hant') return 'zh_CN'
  return region.toUpperCase() === 'HK' ? 'zh_HK' : 'zh_TW'
}
