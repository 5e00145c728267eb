// Applications for a sub-account.
import { backEnd, must, Refusal } from '../router'
import { applications, apply, openOf, statusIds } from '../world/applications'
import { caller } from '../world/world'
import { fieldsOf } from './fields'

backEnd('POST /api/as/sub-acc-open', call => {
  const user = caller(call, 'AS')
  const fields = fieldsOf(call)
  const { clientUserId, accountCodeRef, accCurrency, accLeverage, platformId, accGroup, appDate } = fields
  // `Date.parse` gives NaN for a time it can't read, and NaN fails the check. The id is compared
  // as text, so a number in `clientUserId` is refused.
  must(clientUserId === String(user.id) && Date.parse(String(appDate)), 'an application has its client and its time')
  const like = user.accounts.find(({ accountCode, isLive }) => accountCode === accountCodeRef && isLive)
  must(like && like.platformId === platformId && accGroup, 'a sub-account is like an account that is there')
  must(accCurrency && accLeverage, 'a sub-account has a currency and a leverage')
  // An application that is still open blocks the next one.
  if (openOf(user, 'sub-acc-open')) throw new Refusal('AS-304')
  // "1:200" becomes 200, and a plain "200" comes through unchanged.
  const leverage = Number(String(accLeverage).replace('1:', ''))
  const account = { platform: like.platformTypeCode, leverage, group: String(accGroup) }
  apply(user, 'sub-acc-open', { status: 'Submitted', account })
})
backEnd('GET /api/as/sub-acc-open/stage', call => {
  const user = caller(call, 'AS')
  // The last match in list order counts, whatever its status. A user who never applied gets an
  // empty record instead of a refusal.
  const last = applications.filter(a => a.user === user && a.appType === 'sub-acc-open').at(-1)
  return last ? { applicationId: last.id, statusId: statusIds[last.status] } : {}
})
