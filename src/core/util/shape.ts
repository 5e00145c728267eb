// Reads a response's records. A value of the wrong type counts as missing, so that no screen renders an object as a
// text or calculates with one.
import { isListOf, isNumber, isRecord, isText } from './is'
import { numberIn, textIn } from './typed'

export type Reader<T> = (value: unknown) => T | undefined
type Readers = Record<string, Reader<unknown>>

/** Fields that no reader names stay as they came. */
function readWith(fields: Readers): Reader<Record<string, unknown>> {
  const readers = Object.entries(fields)
  return given => {
    if (!isRecord(given)) return undefined
    // An export reads tens of thousands: a sound record isn't copied.
    let record = given
    for (const [name, read] of readers) {
      if (given[name] === undefined) continue
      const value = read(given[name])
      if (value === given[name]) continue
      if (record === given) record = { ...given }
      record[name] = value
    }
    return record
  }
}

/** The type of what a reader gives: `type Offer = Read<typeof offerIn>`. */
export type Read<R extends Reader<unknown>> = Exclude<ReturnType<R>, undefined>
type Flat<T> = { [Name in keyof T]: T[Name] }
type Known<Needed extends Readers, Rest extends Readers> = Flat<
  { [Name in keyof Needed]: Read<Needed[Name]> } & { [Name in keyof Rest]?: Read<Rest[Name]> }
>

/**
 * The reader of a record, whose type follows from it. Without the `needed` fields there is no record; each of the others
 * may be missing, and the compiler reminds the screens of that.
 */
export function record<Needed extends Readers, Rest extends Readers>(
  needed: Needed,
  rest: Rest,
): Reader<Known<Needed, Rest>> {
  const read = readWith({ ...needed, ...rest })
  const names = Object.keys(needed)
  return given => {
    const found = read(given)
    return names.every(name => found?.[name] != null) ? (found as Known<Needed, Rest>) : undefined
  }
}

/** A record whose fields may all be missing. */
export const partial = <Rest extends Readers>(rest: Rest) => record({}, rest)

/** The entries of a list that can be read. What is no list has none, and a missing list stays missing. */
export const listIn =
  <T>(read: Reader<T>): Reader<T[]> =>
  given =>
    given == null ? undefined : (Array.isArray(given) ? given : []).map(read).filter(entry => entry !== undefined)

/** A record whose names are the peer's own. */
export const dictionaryIn =
  <T>(read: Reader<T>): Reader<Record<string, T>> =>
  given => {
    if (!isRecord(given)) return undefined
    const entries = Object.entries(given).map(([name, value]) => [name, read(value)])
    return Object.fromEntries(entries.filter(([, value]) => value !== undefined))
  }

const isTimeParts = isListOf(isNumber)
const plainIn = (value: unknown) =>
  value === null || isText(value) || isNumber(value) || (isTimeParts(value) && value.length) ? value : undefined

const each =
  <T>(read: Reader<T>) =>
  <Name extends string>(...names: Name[]) =>
    Object.fromEntries(names.map(name => [name, read])) as Record<Name, Reader<T>>

export const texts = each(textIn)
export const numbers = each(numberIn)
/** Numbers that may be empty, which says that there is nothing; a missing one says nothing. */
export const figures = each<number | null>(value => (value === null || value === '' ? null : numberIn(value)))
/** Ids are numbers that go back to the peer in the form in which they came: one too long for a number stays a text. */
export const ids = each(plainIn as Reader<number>)
/** ISO texts or milliseconds since the epoch: what `dayjs` takes. */
export const instants = each(value => (isText(value) || isNumber(value) ? value : undefined))
/** A text, milliseconds since the epoch, or a list of year, month from 1, day, hour, minute and second. */
export type Moment = string | number | number[] | null
export const moments = each(plainIn as Reader<Moment>)
/** Values that a form shows and sends back as texts. */
export const entries = each(plainIn as Reader<number | string | null>)
/** Values that are checked where they are used. */
export const unknowns = each<unknown>(value => value)
/** Some send "false" or "0", which would count as true. */
const flagIn = (value: unknown) => (value == null ? undefined : !!value && value !== 'false' && value !== '0')
export const flags = each(flagIn)
