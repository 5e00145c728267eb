import { isNumber, isText } from './is'

/** The number that a peer means: some send "12.5". */
export function numberIn(value: unknown) {
  const number = isText(value) && value.trim() ? Number(value) : value
  return isNumber(number) ? number : undefined
}
/** The text that a peer means: some send codes as numbers. */
export const textIn = (value: unknown) => (isText(value) ? value : isNumber(value) ? String(value) : undefined)

/** What a field for a number keeps of a typed text: a comma shows as the point that it means. */
export const asTyped = (text: string) => text.replaceAll(',', '.')
