// Applications to close a client's whole account. They stay under review.
import { backEnd, must, Refusal } from '../router'
import { statusIds } from '../world/applications'
import { bookOf } from '../world/books'
import { type Account, caller, nextId } from '../world/world'
import { fieldsOf, text } from './fields'

/** The ids of the applications by their users' ids. */
const closures = new Map([[73, 973]])

/**
 * Demo accounts never stand in the way. A live one does with money left or a position open, even
 * if its balance is zero or below.
 */
const isUnsettled = ({ isLive, balance, accountCode }: Account) =>
  isLive && (balance > 0 || bookOf(accountCode).positions.length > 0)

backEnd('POST /api/as/user-close', call => {
  const user = caller(call, 'AS')
  const { appId, companyId, appDate, clientUserId, reason } = fieldsOf(call)
  must(appId && String(companyId) === String(user.companyId), 'an application names `appId` and its company')
  // `Date.parse` gives NaN for an unreadable date, which fails the check just as a missing reason
  // does.
  must(Date.parse(text(appDate)) && text(reason), 'a closure has a date and a reason')
  must(clientUserId === String(user.id), 'an application names its client, as a text')
  // One application per user. This is tested before the accounts, so a user who has applied gets
  // AS-308 even with money left.
  if (closures.has(user.id)) throw new Refusal('AS-308')
  if (user.accounts.some(isUnsettled)) throw new Refusal('AS-378')
  closures.set(user.id, nextId())
})

backEnd('GET /api/as/user-close/stage', call => {
  const applicationId = closures.get(caller(call, 'AS').id)
  // Without an application the answer is an empty object, not a refusal.
  return applicationId ? { applicationId, statusId: statusIds.Submitted } : {}
})
