// A client's bank accounts: an application is created, gets its proofs, is submitted and then waits for the back office.
import { backEnd, type Call, must, order, Refusal } from '../router'
import { fundingOf, isIban, isSwiftCode, nextFundingId, removeFrom } from '../world/funding'
import { caller, type User, userById } from '../world/world'
import { banks } from './banks'
import { applicationOf, fieldsOf, text } from './fields'

/**
 * Takes applications for bank accounts from creation to approval. Creating one stores a draft in
 * memory and returns its id; the file and submit calls send that id back, and `draftOf` resolves
 * it for the logged-in user. The order is fixed: create, add at least one proof, submit.
 * Submitting copies the account into the user's funding record with status `P`, and the sandbox
 * order later turns that into `A`. Deleting works on that record and never on the drafts.
 */
type Draft = { user: User; bankCode: string; bankAccNo: string; proofs: number; isSubmitted: boolean }
/**
 * Keyed by text, because ids come back from forms and JSON. Submitted drafts stay in the map,
 * which is how a second submission is noticed.
 */
const drafts = new Map<string, Draft>()

function draftOf(call: Call, id: unknown) {
  const user = caller(call, 'AS')
  const draft = drafts.get(String(id))
  // An unknown id and the draft of another user end in the same 404, as `draft?.user` differs from
  // the caller in both cases.
  if (draft?.user !== user) throw new Refusal('AS-202', 404)
  return draft
}

backEnd('POST /api/as/bank-info', call => {
  const user = caller(call, 'AS')
  const { bankCode, bankAccNo, bankAccName, bankAddr, swiftCode, autoApprove } = applicationOf(call, user)
  const bank = banks.find(({ code }) => code === bankCode)
  must(bank && swiftCode === bank.swiftCode, 'a bank account names a listed bank and its SWIFT code')
  // The number is handled as text throughout, so leading zeros survive: "007" stays "007".
  must(/^\d{1,19}$/.test(text(bankAccNo)), 'an account number has up to 19 digits')
  must(text(bankAccName) && text(bankAddr), "a bank account has a holder and its bank's address")
  // Compared strictly, so a request that leaves `autoApprove` out is refused as well.
  must(autoApprove === false, 'a bank account is approved by the back office')
  const id = nextFundingId()
  drafts.set(String(id), { user, bankCode: bank.code, bankAccNo: text(bankAccNo), proofs: 0, isSubmitted: false })
  return id
})

backEnd('POST /api/as/bank-info/file', call => {
  const draft = draftOf(call, call.form?.get('appRef'))
  const file = call.form?.get('file')
  must(call.form?.get('fileType') === 'support_document', 'a proof has the `fileType` "support_document"')
  must(file instanceof File && file.size && file.name && file.type.startsWith('image/'), 'a proof is a named picture')
  // Only the number of proofs is kept, not the pictures; submission needs no more than that.
  draft.proofs += 1
})

backEnd('POST /api/as/bank-info/submit', call => {
  const draft = draftOf(call, fieldsOf(call).id)
  must(draft.proofs, 'a bank account is submitted with a proof')
  if (draft.isSubmitted) throw new Refusal('AS-302')
  draft.isSubmitted = true
  const { user, bankCode, bankAccNo } = draft
  // The listed account draws a new id, so the id that the DELETE call needs is not the one of the
  // application.
  fundingOf(user).banks.push({ id: nextFundingId(), bankCode, bankAccNo, status: 'P' })
})

// Each key serves as both the end of the path and the name of the query parameter: `validate-iban`
// reads `iban`.
for (const [name, isRight] of Object.entries({ swift: isSwiftCode, iban: isIban }))
  backEnd(`GET /api/as/bank-info/validate-${name}`, call => {
    caller(call, 'AS')
    const code = call.query[name]
    must(code, `the check is given its \`${name}\``)
    return isRight(code)
  })

backEnd('DELETE /api/cs/client/bank/:id', call => {
  if (!removeFrom(fundingOf(caller(call, 'CS')).banks, call.params.id)) throw new Refusal('CS-103', 404)
})

order('POST /sandbox/approve-banks', "{ userId }: approves that user's bank accounts", ({ body }) => {
  const user = userById((body as { userId: number }).userId)
  must(user, 'an approval has a `userId`')
  const { banks: own } = fundingOf(user)
  // Covers each submitted account, whether pending or approved before. Drafts that were not
  // submitted are not in this list.
  for (const account of own) account.status = 'A'
  return own
})
