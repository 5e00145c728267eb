// The sandbox writes in English and both kinds of Chinese, as the real back end does; other languages read English.
import { must } from '../router'

export type Words = { en: string; tc: string; sc: string }

const known = /^(sc|tc|en|th|vn|sp|fr|jp)$/
/** The language that a call names, in its `language` or `locale`. */
export function languageOf(code: string | undefined): keyof Words {
  must(known.test(code ?? ''), `"${code}" is no language code of the back end`)
  return code === 'sc' || code === 'tc' ? code : 'en'
}
/** The same from a header such as "zh-HK". */
export const languageOfTag = (tag = ''): keyof Words => (/^zh-(HK|TW)/.test(tag) ? 'tc' : /^zh/.test(tag) ? 'sc' : 'en')

/** "{name}" takes its value. */
export const fill = (text: string, values: Record<string, string | number>) =>
  text.replace(/\{(\w+)\}/g, (all, name) => String(values[name] ?? all))
export const fillAll = (
  { en, tc, sc }: Words,
  values: (language: keyof Words) => Record<string, string | number>,
): Words => ({
  en: fill(en, values('en')),
  tc: fill(tc, values('tc')),
  sc: fill(sc, values('sc')),
})
