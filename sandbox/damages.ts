// Replies as a peer sends them after a change that nobody has announced: whole in form, but not in what they carry.

import { type Dice, diceOf } from './world/dice'

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Changes every text, number, flag and null, however deep it lies; what becomes `undefined` is missing in the reply. */
function eachValue(data: unknown, change: (value: unknown) => unknown): unknown {
  if (Array.isArray(data)) return data.map(each => eachValue(each, change))
  if (!isRecord(data)) return change(data)
  return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, eachValue(value, change)]))
}
function eachList(data: unknown, change: (list: unknown[]) => unknown): unknown {
  if (Array.isArray(data)) return change(data)
  if (!isRecord(data)) return data
  return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, eachList(value, change)]))
}
const eachField = (data: unknown, value: unknown) =>
  isRecord(data) ? Object.fromEntries(Object.keys(data).map(name => [name, value])) : [value]

const odd = [null, undefined, '', 'odd', 7, -1, true, {}, [], [null]]
/** Puts something else in place of a few parts, whole records and lists among them. */
function hereAndThere(data: unknown, dice: Dice): unknown {
  if (dice.chance(0.05)) return dice.pick(odd)
  if (Array.isArray(data)) return data.map(each => hereAndThere(each, dice))
  if (!isRecord(data)) return data
  return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, hereAndThere(value, dice)]))
}

export const damages = {
  'no data': () => null,
  'a text': () => 'odd',
  'a number': () => 7,
  'an empty record': () => ({}),
  'an empty list': () => [],
  'missing values': data => eachValue(data, () => undefined),
  'null values': data => eachValue(data, () => null),
  'other types': data =>
    eachValue(data, value => (typeof value === 'string' ? 7 : typeof value === 'number' ? 'odd' : {})),
  'records in place of texts': data => eachValue(data, value => (typeof value === 'string' ? { value } : value)),
  'records in place of numbers': data => eachValue(data, value => (typeof value === 'number' ? { value } : value)),
  'null fields': data => eachField(data, null),
  'text fields': data => eachField(data, 'odd'),
  'lists of nothing': data => eachList(data, () => [null]),
  'records in place of lists': data => eachList(data, list => ({ ...list })),
  /** The seed decides where. */
  'here and there': (data, seed) => hereAndThere(data, diceOf(seed)),
} satisfies Record<string, (data: unknown, seed: number) => unknown>
export type Damage = keyof typeof damages
