import type { Dictionary, Locale } from '.'
import en from './en'
import fr from './fr'
import jp from './jp'
import sp from './sp'
import th from './th'
import vn from './vn'
import zh_cn from './zh_cn'
import zh_tc from './zh_tc'

const dictionaries: Record<Locale, Dictionary> = { zh_cn, zh_tc, en, th, vn, sp, fr, jp }

/** The texts of a dictionary with their dotted keys, in their order. */
const textsOf = (node: Dictionary | string, key = ''): [key: string, text: string][] =>
  typeof node === 'string'
    ? [[key, node]]
    : Object.entries(node).flatMap(([name, inner]) => textsOf(inner, key ? `${key}.${name}` : name))

const chinese = new Map(textsOf(zh_cn))
/** What code fills in or splits at, and so must stand in every translation. */
const marksOf = (text: string) => text.match(/%\{\w+\}|\{\{\w+\}\}|#bull|#block/g)?.sort() ?? []

test.each(Object.entries(dictionaries))('%s has the same keys, placeholders and markers as the others', (_, given) => {
  const texts = textsOf(given)
  expect(texts.map(([key]) => key)).toEqual([...chinese.keys()])
  const marks = (entries: Iterable<[string, string]>) =>
    [...entries].map(([key, text]) => [key, marksOf(text)] as const).filter(([, found]) => found.length)
  expect(marks(texts)).toEqual(marks(chinese))
})
