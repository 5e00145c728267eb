import zh_cn from './zh_cn'

export const LOCALES = ['zh_cn', 'zh_tc', 'en', 'th', 'vn', 'sp', 'fr', 'jp'] as const
export type Locale = (typeof LOCALES)[number]
export type Dictionary = { [key: string]: string | Dictionary }
type Values = { defaultValue?: string; [name: string]: string | number | undefined }

/** Callers test a looked-up text for this prefix to tell a missing text from a real one. */
export const missingI18nText = '[missing "'

// Simplified Chinese fills every gap, so it is always there; each other language is a chunk of its own.
const dictionaries: Partial<Record<Locale, Dictionary>> = { zh_cn }
const loaders: Record<Exclude<Locale, 'zh_cn'>, () => Promise<{ default: Dictionary }>> = {
  zh_tc: () => import('./zh_tc'),
  en: () => import('./en'),
  th: () => import('./th'),
  vn: () => import('./vn'),
  sp: () => import('./sp'),
  fr: () => import('./fr'),
  jp: () => import('./jp'),
}

/** Fetches a language's texts; false when they can't be had now. The next call tries again. */
export async function loadDictionary(locale: string) {
  if (Object.hasOwn(dictionaries, locale)) return true
  if (!Object.hasOwn(loaders, locale)) return false
  const load = loaders[locale as keyof typeof loaders]
  try {
    dictionaries[locale as Locale] = (await load()).default
    return true
  } catch (error) {
    console.warn(`loadDictionary: ${locale}: ${error}`)
    return false
  }
}

function find(locale: string, path: string[]) {
  let node: string | Dictionary | undefined = dictionaries[locale as Locale]
  for (const segment of path)
    node = typeof node === 'object' && Object.hasOwn(node, segment) ? node[segment] : undefined
  return typeof node === 'string' ? node : undefined // an empty text is a text
}

function t(key: string, { defaultValue, ...values }: Values = {}) {
  const path = key.split('.')
  const text =
    find(translator.locale, path) ?? find('zh_cn', path) ?? defaultValue ?? `${missingI18nText}${key}" translation]`
  return text.replace(/%\{(\w+)\}|\{\{(\w+)\}\}/g, (placeholder, a, b) => String(values[a ?? b] ?? placeholder))
}

/** Every text of the app, by dotted key, in the language that `locale` names. */
export const translator = { locale: 'zh_cn' as Locale, t, translate: t }
