// Replies as a peer sends them after a change that nobody has announced: whole in form, but not in what they carry.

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
  'null fields': data => eachField(data, null),
  'text fields': data => eachField(data, 'odd'),
  'lists of nothing': data => eachList(data, () => [null]),
  'records in place of lists': data => eachList(data, list => ({ ...list })),
} satisfies Record<string, (data: unknown) => unknown>
export type Damage = keyof typeof damages
