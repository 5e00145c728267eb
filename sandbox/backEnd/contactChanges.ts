// A client's change of e-mail address or mobile number.

import { backEnd, must, Refusal } from '../router'
import { caller } from '../world/world'
import { fieldsOf, isEmail, isPhone, isSame, userWith } from './fields'
import { isVerified } from './otp'

/**
 * Changes a user's e-mail address or mobile number once one-time codes have proved the right to do
 * so. The request is handled in two passes: the first checks each item, the second writes. A
 * refusal at any item therefore leaves the user as before, and no item is checked against a
 * contact that the same request has just set.
 */
type ContactChange = { updateType: 'mobile' | 'email'; oldData: string; newData: string }
backEnd('POST /api/as/acc-update', call => {
  const user = caller(call, 'AS')
  const fields = fieldsOf(call)
  const id = String(user.id)
  must(fields.userId === id && fields.clientUserId === id, 'a change of contact names its client twice, as texts')
  must(fields.companyId === String(user.companyId) && typeof fields.appDate === 'number', 'company or date is missing')
  must(fields.autoApprove === true && Array.isArray(fields.messageMappings), 'the change is approved by itself')
  const changes = fields.updateItemList as ContactChange[]
  must(Array.isArray(changes) && changes.length, 'a change of contact says what changes')
  for (const { updateType, newData } of changes) {
    must(updateType === 'email' ? isEmail(newData) : isPhone(newData), `"${newData}" is no ${updateType}`)
    // The user may be the owner already, so confirming the contact on file passes.
    const owner = userWith(user.companyId, newData)
    if (owner && owner !== user) throw new Refusal(updateType === 'email' ? 'AS-312' : 'AS-310')
    // Its own code, and where it takes the place of a confirmed one, that of a contact on file.
    const [held, isConfirmed, action] =
      updateType === 'email'
        ? [user.email, user.emailVerified, 'UPDATE_EMAIL']
        : [user.phone, user.mobileVerified, 'UPDATE_PHONE']
    // Replacing a confirmed contact needs two proofs, confirming or replacing an unconfirmed one
    // just the first. Moving from a confirmed address to a new one takes `VERIFY` for the new
    // address and `UPDATE_EMAIL` for a contact on file.
    const isChange = isConfirmed && !isSame(held, newData)
    // Either contact on file will do, so a user who has lost the old mailbox can prove the wish by
    // phone.
    const isOwnersWish = [user.email, user.phone].some(contact => isVerified(user.companyId, contact, action))
    if (!isVerified(user.companyId, newData, 'VERIFY') || (isChange && !isOwnersWish)) throw new Refusal('ACS-124')
  }
  for (const { updateType, newData } of changes) {
    if (updateType === 'email') Object.assign(user, { email: newData, emailVerified: true })
    else Object.assign(user, { phone: newData, mobileVerified: true })
  }
})
