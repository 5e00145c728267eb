// Keeps secrets out of every log, upload and printed line.
import { isRecord } from './is'

const secretQuery = /^(signature|accessToken|token|t|authorization)$/i
const secretField = /password|otp|code$|token|signature|authorization/i
// Return codes and the like end in "code" too, and a log is of little use without them.
const openField =
  /^(rtnCode|errorCode|apiErrorCode|statusCode|areaCode|.*(ae|account|region|country|iso|platform|function|template|swift|postal|type)Code)$/i
const masked = '***'

/** An address with the values of its secret query fields masked, in whatever case their names are written. */
export function maskAddress(address: string) {
  const [path = '', ...rest] = address.split('?')
  if (!rest.length) return address
  const query = rest.join('?').split('&')
  const nameOf = (pair: string) => {
    const name = pair.split('=')[0] ?? ''
    try {
      return decodeURIComponent(name)
    } catch {
      return name
    }
  }
  return `${path}?${query.map(pair => (secretQuery.test(nameOf(pair)) ? `${pair.split('=')[0]}=${masked}` : pair)).join('&')}`
}

/** A copy of a request or reply body whose passwords, one-time codes, tokens and signatures are masked. */
export function maskBody(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(maskBody)
  if (!isRecord(value)) return value
  const hide = (name: string, field: unknown) =>
    secretField.test(name) && !openField.test(name) && field != null && typeof field !== 'object'
      ? masked
      : maskBody(field)
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, hide(name, field)]))
}
