// What the back end's endpoints read in a request.
import { type Call, must } from '../router'
import { COMPANY, type User, users } from '../world/world'

export const companies = Object.values(COMPANY).map(String)

type Fields = Record<string, unknown>
export const fieldsOf = ({ body }: Call) => {
  must(typeof body === 'object' && body !== null && !Array.isArray(body), 'the body is a JSON record')
  return body as Fields
}
export const text = (value: unknown) => (typeof value === 'string' ? value : '')

export const isPhone = (value: unknown) => /^\d{1,4}-\d{5,14}$/.test(text(value))
export const isEmail = (value: unknown) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text(value))
export const isSame = (a: string, b: string) => a.toLowerCase() === b.toLowerCase()
export const hasContact = (user: User, contact: string) =>
  !!contact && (isSame(user.email, contact) || user.phone === contact)

export const userWith = (companyId: unknown, contact: string) =>
  users.find(user => String(user.companyId) === String(companyId) && hasContact(user, contact))

/** What every request of an unknown person says about the app. */
export function appOf(fields: Fields) {
  must(fields.applicationId, 'the request names its `applicationId`')
  must(companies.includes(String(fields.companyId)), `"${fields.companyId}" is no \`companyId\``)
  return String(fields.companyId)
}

/** The fields of a logged-in client's application, which all name app, company, client, time and messages. */
export function applicationOf(call: Call, user: User) {
  const fields = fieldsOf(call)
  must(fields.appId && String(fields.companyId) === String(user.companyId), 'an application names app and company')
  must(fields.clientUserId === String(user.id), 'an application names its client, as text')
  must(/^\d{4}-.+\.\d{3}Z$/.test(text(fields.appDate)), 'an application has its time, in UTC')
  must(Array.isArray(fields.messageMappings), 'an application names its messages')
  return fields
}
