import type en from './en'
import zh_cn from './zh_cn'

export const LOCALES = ['zh_cn', 'zh_tc', 'en', 'th', 'vn', 'sp', 'fr', 'jp'] as const
export type Locale = (typeof LOCALES)[number]
export type Dictionary = { [key: string]: string | Dictionary }

type KeysOf<Node> = {
  [Name in keyof Node & (string | number)]: Node[Name] extends string ? `${Name}` : `${Name}.${KeysOf<Node[Name]>}`
}[keyof Node & (string | number)]
/** The dotted key of a text. */
export type TextKey = KeysOf<typeof zh_cn>
type Before<Key> = Key extends `${infer First}.${infer Rest}` ? First | `${First}.${Before<Rest>}` : never
export type Namespace = Before<TextKey>
type Behind<Key, Name extends string> = Key extends `${Name}.${infer Rest}` ? Rest : never
/** The keys of a namespace, without its name. */
export type KeyIn<Name extends Namespace> = Behind<TextKey, Name>

type Values = { defaultValue?: string; [name: string]: string | number | undefined }

/** Callers test a looked-up text for this prefix to tell a missing text from a real one. */
export const missingI18nText = '[missing "'

// Simplified Chinese fills every gap, so it is always there; each other language is a chunk of its own.
// A language that lacks a text doesn't compile here, and neither does this one.
const dictionaries: Partial<Record<Locale, Dictionary>> = { zh_cn: zh_cn satisfies typeof en }
const loaders = {
  zh_tc: () => import('./zh_tc'),
  en: () => import('./en'),
  th: () => import('./th'),
  vn: () => import('./vn'),
  sp: () => import('./sp'),
  fr: () => import('./fr'),
  jp: () => import('./jp'),
} satisfies Record<Exclude<Locale, 'zh_cn'>, () => Promise<{ default: typeof zh_cn }>>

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

function lookUp(key: string, { defaultValue, ...values }: Values = {}) {
  const path = key.split('.')
  const text =
    find(translator.locale, path) ?? find('zh_cn', path) ?? defaultValue ?? `${missingI18nText}${key}" translation]`
  return text.replace(/%\{(\w+)\}|\{\{(\w+)\}\}/g, (placeholder, a, b) => String(values[a ?? b] ?? placeholder))
}

const t: (key: TextKey, values?: Values) => string = lookUp

/**
 * Every text of the app, by dotted key, in the language that `locale` names. `lookUp` is for a key that holds a peer's
 * code, which the compiler can't check: its text may be missing.
 */
export const translator = { locale: 'zh_cn' as Locale, t, translate: t, lookUp }

/** "Label: value", with the colon of the language. */
export const labelled = (label: string, value: string | number) => t('common.labelled', { label, value })
/** "Label:", for a value that is drawn by itself. */
export const withColon = (label: string) => labelled(label, '').trimEnd()

/** The texts of one namespace: `const t = textsOf('placeOrder')`, then `t('title')`. */
export const textsOf =
  <Name extends Namespace>(namespace: Name) =>
  (key: KeyIn<Name>, values?: Values) =>
    lookUp(`${namespace}.${key}`, values)
