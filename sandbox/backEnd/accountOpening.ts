// The older form of an application for a live account.
import { backEnd, must, Refusal } from '../router'
import { apply, openOf, statusIds } from '../world/applications'
import { caller } from '../world/world'
import { isFile } from './documents'
import { fieldsOf } from './fields'
import { pendingOf, recordOf, registrationOf } from './registration'

// Takes a user's registration from start to submission: its stage, its record, its documents. The
// stage is worked out from the user's open 'acc-reg' application and is answered even if there is
// none. Changing the record, sending a file and submitting each go through `pendingOf` first.
backEnd('GET /api/as/acc-open/stage', call => {
  const open = openOf(caller(call, 'AS'), 'acc-reg')
  const { emailVerified, mobileVerified } = open?.user ?? {}
  return {
    accountOpeningApplicationId: open?.id,
    started: !!open,
    email: !!emailVerified,
    mobile: !!mobileVerified,
    idDocument: !!open?.record.isPersonalInfoVerified,
    address: !!open?.record.isAddressVerified,
    kyc: open?.status === 'Submitted',
    approved: false,
    statusId: statusIds[open?.status ?? 'Pending'],
    idDocumentError: false,
  }
})
backEnd('POST /api/as/acc-open', call => {
  const user = caller(call, 'AS')
  const fields = fieldsOf(call)
  // An unreadable date parses to NaN and is refused; `region` only has to be present, whatever its
  // value.
  must(
    fields.appId && Date.parse(String(fields.appDate)) && 'region' in fields,
    'an application has app, time and region',
  )
  // A user has one open registration at a time, and a second start is refused.
  if (openOf(user, 'acc-reg')) throw new Refusal('AS-301')
  return { appRef: apply(user, 'acc-reg').id }
})
backEnd('GET /api/as/acc-open/:id', call => recordOf(registrationOf(call)))
backEnd('PATCH /api/as/acc-open/:id', call => {
  Object.assign(pendingOf(call).record, fieldsOf(call))
})
backEnd('POST /api/as/acc-open/file', call => {
  pendingOf(call, call.form?.get('appRef'))
  must(isFile(call.form?.get('file')) && call.form?.get('fileType'), 'a document comes as a file with its type')
})
backEnd('POST /api/as/acc-open/submit', call => {
  // From here on the stage answers `kyc: true`.
  pendingOf(call, fieldsOf(call).id).status = 'Submitted'
})
backEnd('POST /api/as/acc-open/manual', call => {
  must(openOf(caller(call, 'AS'), 'acc-reg'), 'no application of this user')
})
