import { otpApi } from './api/useOtp'
import { userApi } from './api/useUser'
import type { Chain } from './http/chain'
import type { ContactType } from './routes'
import { validatePhoneNumber } from './util/phone'
import { validateEmail } from './util/validate'

/** A mobile number or an e-mail address while it is typed. `type` says which counts; the other entry is kept. */
export type Contact = { type: ContactType; areaCode: string; mobile: string; email: string }

/** An empty entry, or the one that `receiver` spells in the back end's form. */
export function contactOf(type: ContactType, receiver = ''): Contact {
  const [areaCode, mobile = ''] = type === 'mobile' ? receiver.split('-') : []
  return { type, areaCode: areaCode || '86', mobile, email: type === 'email' ? receiver : '' }
}

/** The back end's form: the address as typed, or area code, "-" and number. */
export const receiverOf = ({ type, areaCode, mobile, email }: Contact) =>
  type === 'email' ? email : `${areaCode}-${mobile}`

export const isValidContact = ({ type, areaCode, mobile, email }: Contact) =>
  type === 'email' ? validateEmail(email) : !!areaCode && validatePhoneNumber(areaCode, mobile)

/** Whether somebody has registered with the contact; nothing when the back end doesn't say. */
export async function isContactTaken({ ask }: Chain, contact: Contact) {
  const receiver = receiverOf(contact)
  const answer = await (contact.type === 'email'
    ? ask(userApi.checkEmailDuplicate, { email: receiver })
    : ask(userApi.checkMobileDuplicate, { phone: receiver }))
  const isTaken = answer?.data.data
  return typeof isTaken === 'boolean' ? isTaken : undefined
}

type CodeRequest = Omit<Parameters<typeof otpApi.generateOtp>[0]['requestBody'], 'receiverType'> & { type: ContactType }

/** Sends a one-time code. Sent or refused, `setWait` gets the seconds until the next may be asked for. */
export const sendCode = ({ type, ...request }: CodeRequest, setWait: (seconds: number) => void) =>
  otpApi.generateOtp({
    requestBody: { ...request, receiverType: type === 'email' ? '1' : '2' },
    successAction: setWait,
    failAction: ({ seconds }) => setWait(seconds),
  })
