import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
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

test('the catalogue is complete', () => {
  expect(Object.keys(zh_cn)).toHaveLength(95)
  expect(chinese.size).toBe(2468)
})

test.each(Object.entries(dictionaries))('%s has the same keys, placeholders and markers as the others', (_, given) => {
  const texts = textsOf(given)
  expect(texts.map(([key]) => key)).toEqual([...chinese.keys()])
  const marks = (entries: Iterable<[string, string]>) =>
    [...entries].map(([key, text]) => [key, marksOf(text)] as const).filter(([, found]) => found.length)
  expect(marks(texts)).toEqual(marks(chinese))
})

/** What a file's own `t` puts before its keys, as in: const t = (key: string) => translator.t(`placeOrder.${key}`) */
const prefixesOf = (source: string) => {
  const before = source.match(/const t = .*translator\.t\(`(.*)\.\$\{key\}`/)?.[1]
  if (!before) return ['']
  const choices = [...before.matchAll(/'([\w.]+)'/g)].map(([, name]) => name)
  return (choices.length ? choices : [before]).map(name => `${name}.`)
}

test('every key that the code names exists', () => {
  const names = Object.keys(zh_cn).join('|')
  const text = /(['"`])([^'"`$]*)(\1|\$\{)/.source
  const patterns = [
    new RegExp(`\\.(?:t|translate)\\(\\s*${text}`, 'g'),
    new RegExp(`(['"\`])((?:${names})\\.[\\w.-]*)(\\1|\\$\\{)`, 'g'), // in tables, say
  ]
  const ownCall = new RegExp(`(?<![.\\w])t\\(\\s*${text}`, 'g')
  // The rest of a key that is put together comes at run time.
  const isKnown = (key: string, end?: string) =>
    end === '${' ? [...chinese.keys()].some(each => each.startsWith(key)) : chinese.has(key)

  const unknown: string[] = []
  for (const file of readdirSync('src', { recursive: true }) as string[]) {
    if (!/\.tsx?$/.test(file) || /\.(test|generated)\.|^i18n\/|^testing\//.test(file)) continue
    const source = readFileSync(join('src', file), 'utf8')
    const prefixes = prefixesOf(source)
    for (const [, , key = '', end] of source.matchAll(ownCall))
      if (!prefixes.some(prefix => isKnown(prefix + key, end))) unknown.push(`${file}: ${prefixes[0]}${key}`)
    for (const [, , key = '', end] of patterns.flatMap(pattern => [...source.matchAll(pattern)]))
      if (!isKnown(key, end)) unknown.push(`${file}: ${key}`)
  }
  expect(unknown).toEqual([])
})
