// Keeps secrets out of every log, upload and printed line.
import { isRecord, isText } from './is'

const secretQuery = /^(signature|accessToken|token|t|authorization)$/i
const secretField = /password|otp|code$|token|signature|authorization|api-?key/i
// Return codes and the like end in "code" too, and a log is of little use without them.
const openField =
  /^(rtnCode|errorCode|apiErrorCode|statusCode|areaCode|.*(ae|account|region|country|iso|platform|function|template|swift|postal|type|rate)Code)$/i
const masked = '***'
/** Of a list: a report has thousands. */
const LOGGED_ENTRIES = 100

const decode = (text: string) => {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** A text whose addresses have the values of their secret query fields masked, in whatever case the names are written. */
export const maskAddress = (text: string) =>
  text.replace(/([?&#])([^=?&#\s]+)=([^&#\s"'<>]*)/g, (pair, mark, name) =>
    secretQuery.test(decode(name)) ? `${mark}${name}=${masked}` : pair,
  )

/** A request or reply body for a log, whose passwords, one-time codes, tokens and signatures are masked. */
export function maskBody(value: unknown): unknown {
  if (isText(value)) return maskAddress(value)
  if (Array.isArray(value)) {
    const rest = value.length - LOGGED_ENTRIES
    return [...value.slice(0, LOGGED_ENTRIES).map(maskBody), ...(rest > 0 ? [`and ${rest} more`] : [])]
  }
  if (!isRecord(value)) return value
  const hide = (name: string, field: unknown) =>
    secretField.test(name) && !openField.test(name) && field != null ? masked : maskBody(field)
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, hide(name, field)]))
}
