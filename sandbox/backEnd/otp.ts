// One-time codes, and the tokens that prove a checked one.
import { randomUUID } from 'node:crypto'
import { backEnd, must, order, Refusal } from '../router'
import { CODE } from '../world/world'
import { appOf, fieldsOf, isEmail, isPhone, isSame, text, userWith } from './fields'

const MINUTE = 60_000
const TRIES = 3
type Code = { triesLeft: number; sentAt: number }
const codes = new Map<string, Code>()
const codeKey = (companyId: string, action: unknown, receiver: unknown) =>
  `${companyId} ${action} ${text(receiver).toLowerCase()}`

/** Uses up a try. The right code is good once; after the last wrong one another has to be sent. */
export function checkCode(companyId: string, action: string, receiver: string, given: unknown) {
  const key = codeKey(companyId, action, receiver)
  const code = codes.get(key)
  if (!code || Date.now() - code.sentAt > 10 * MINUTE) throw new Refusal('ACS-109')
  if (code.triesLeft > 0 && given === CODE) return codes.delete(key)
  code.triesLeft = Math.max(0, code.triesLeft - 1)
  throw new Refusal('ACS-110', 400, { remainVerifyCount: code.triesLeft })
}

const actions = ['auth', 'VERIFY', 'RESET_PASSWORD', 'UPDATE_EMAIL', 'UPDATE_PHONE']

backEnd('POST /api/acs/otp/send', call => {
  const fields = fieldsOf(call)
  const companyId = appOf(fields)
  const { action, receiver, receiverType, checkExists } = fields
  must(actions.includes(text(action)), `a code for "${action}"`)
  must(typeof checkExists === 'boolean', '`checkExists` is true or false')
  if (receiver === '') throw new Refusal('ACS-012') // a client may choose a channel for which no contact is on file
  must(
    receiverType === '1' ? isEmail(receiver) : receiverType === '2' && isPhone(receiver),
    'the receiver has its type',
  )
  if (checkExists && !userWith(companyId, text(receiver))) throw new Refusal('ACS-112')
  const key = codeKey(companyId, action, receiver)
  const last = codes.get(key)
  const next = (last?.sentAt ?? 0) + MINUTE
  // A code that is used up may be followed by another at once.
  if (last?.triesLeft && next > Date.now())
    throw new Refusal('ACS-121', 400, { nextRetryTimestamp: new Date(next).toISOString() })
  codes.set(key, { triesLeft: TRIES, sentAt: Date.now() })
  return { nextRetryTimestamp: new Date(Date.now() + MINUTE).toISOString() }
})

/** Tokens that stand for a checked code: whose contact it is, and what for. */
export const verified = new Map<string, { companyId: string; action: string; receiver: string; until: number }>()

backEnd('POST /api/acs/otp/verify', call => {
  const fields = fieldsOf(call)
  const companyId = appOf(fields)
  const { action, receiver, otp } = fields
  must(actions.includes(text(action)) && typeof receiver === 'string', 'a check names `action` and `receiver`')
  must(typeof otp === 'string', '`otp` is a text')
  if (!receiver || !/^\d{6}$/.test(otp)) throw new Refusal('ACS-012')
  checkCode(companyId, text(action), text(receiver), otp)
  const user = userWith(companyId, text(receiver))
  if (user && isEmail(receiver)) user.emailVerified = true
  else if (user) user.mobileVerified = true
  const token = randomUUID()
  verified.set(token, { companyId, action: text(action), receiver: text(receiver), until: Date.now() + 10 * MINUTE })
  return token
})
order('POST /sandbox/codes/expire', 'ends what a checked one-time code allows, as after ten minutes', () => {
  verified.clear()
  return {}
})
/** Whether somebody has lately shown that the contact is theirs. */
export const isVerified = (companyId: unknown, contact: string, action?: string) =>
  [...verified.values()].some(
    entry =>
      entry.companyId === String(companyId) &&
      isSame(entry.receiver, contact) &&
      entry.until > Date.now() &&
      (!action || entry.action === action),
  )
