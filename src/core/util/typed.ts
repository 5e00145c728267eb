import { isNumber, isRecord, isText } from './is'

/** The number that a peer means: some send "12.5". */
export function numberIn(value: unknown) {
  const number = isText(value) && value.trim() ? Number(value) : value
  return isNumber(number) ? number : undefined
}
/** The text that a peer means: some send codes as numbers. */
export const textIn = (value: unknown) => (isText(value) ? value : isNumber(value) ? String(value) : undefined)

/** The record with its named fields as texts and numbers; what is of another kind there counts as missing. */
export function typed<T>(record: object, fields: { texts?: string[]; numbers?: string[] }) {
  const given = record as Record<string, unknown>
  const read = (names: string[] = [], as: (value: unknown) => unknown) =>
    names.filter(name => name in given).map(name => [name, as(given[name])])
  return { ...given, ...Object.fromEntries([...read(fields.texts, textIn), ...read(fields.numbers, numberIn)]) } as T
}

/** What a field for a number keeps of a typed text: a comma shows as the point that it means. */
export const asTyped = (text: string) => text.replaceAll(',', '.')

/** The records of a peer's list; none where it is no list. */
export const recordsIn = <T>(list: T[] | undefined) => (Array.isArray(list) ? list.filter(isRecord) : []) as T[]
