/*
 * Checks the translator against the real dictionaries: key lookup, fallback to Chinese, missing
 * keys, placeholders, and loading a language on demand. The tests share the module-level
 * translator and dictionary objects, so they replace the common section and a hook puts it back.
 * The last test also changes the translator's locale and leaves it at French, so tests that expect
 * English must run before it.
 */
import { labelled, loadDictionary, missingI18nText, translator, withColon } from '.'
import en from './en'
import zh_cn from './zh_cn'

/**
 * Keeps references to the original sections. The tests assign new objects instead of editing
 * these, so putting the references back is a full restore.
 */
const before = { zh_cn: zh_cn.common, en: en.common }
afterEach(() => {
  zh_cn.common = before.zh_cn
  en.common = before.en
})

test('a key leads to its text, and what the language lacks comes from Chinese', () => {
  // The spread keeps the real texts, so common.confirm still resolves below; onlyHere exists in
  // Chinese alone, while bothHere is present but empty in English.
  Object.assign(zh_cn, { common: { ...zh_cn.common, onlyHere: '只有中文', bothHere: '两者' } })
  Object.assign(en, { common: { ...en.common, bothHere: '' } })
  expect(translator.t('common.confirm')).toBe('Confirm')
  expect(translator.t('sell')).toBe('Sell')
  // English has no such key, so the Chinese text is returned.
  expect(translator.lookUp('common.onlyHere')).toBe('只有中文')
  expect(translator.lookUp('common.bothHere')).toBe('') // an empty text is one
})

// The keys fail in different ways: an unknown code, a path that goes deeper, a whole section
// instead of a text, and names that every JavaScript object inherits. The inherited ones would be
// found by a plain property read, so the lookup must accept own keys only.
test.each(['tradeMessage.error.1234', 'tradeMessage.error.1.2', 'common', 'common.toString', 'constructor.name', ''])(
  'no text stands under "%s"',
  key => {
    expect(translator.lookUp(key)).toContain(missingI18nText)
    // A given default replaces the missing-text marker entirely.
    expect(translator.lookUp(key, { defaultValue: 'General error (1234)' })).toBe('General error (1234)')
  },
)

test('placeholders take the values of their names, as they are', () => {
  // Mixes both placeholder forms, %{lots} and {{name}}, with a name that gets no value and a stray
  // percent sign.
  Object.assign(en, { common: { both: 'Lots: %{lots}\n{{name}} %{absent} %R' } })
  // Zero must print as 0 and not count as absent. The name value holds $&, which String.replace
  // would expand in a replacement string, and %{lots}, which a second pass would fill; both must
  // come out untouched. %{absent} and %R stay as written.
  expect(translator.lookUp('common.both', { lots: 0, name: '$& %{lots}' })).toBe('Lots: 0\n$& %{lots} %{absent} %R')
})

/**
 * Jest hoists jest.mock above the imports and lets its factory use outer variables only when their
 * names start with "mock", so the prefix has to stay.
 */
let mockIsOffline = true
// The factory runs when ./fr is loaded, not when the mock is declared, so it reads the flag as it
// stands at that moment. Throwing imitates a failed download.
jest.mock('./fr', () => {
  if (mockIsOffline) throw new Error('no network')
  return jest.requireActual('./fr')
})

test('without its dictionary a language speaks Chinese, until the next try', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  // The locale is switched before its dictionary exists, which is the state that the Chinese
  // fallback has to cover.
  translator.locale = 'fr'
  // A failed load resolves to false instead of rejecting, so callers need no catch for it.
  expect(await loadDictionary('fr')).toBe(false)
  expect(translator.t('common.confirm')).toBe(zh_cn.common.confirm)
  // The second load must try the import again; if the first failure were remembered, French could
  // not arrive without a restart.
  mockIsOffline = false
  expect(await loadDictionary('fr')).toBe(true)
  expect(translator.t('common.cancel')).toBe('Annuler')
  expect([labelled('Prix', 1.5), withColon('Prix')]).toEqual(['Prix\u00a0: 1.5', 'Prix\u00a0:'])
  // An inherited object name must not pass for a language code.
  expect(await loadDictionary('constructor')).toBe(false)
})
