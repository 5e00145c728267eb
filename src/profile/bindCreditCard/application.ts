import { type BankApplication, bankApplicationApi } from '@/core/api/useBankApplication'
import type { Chain } from '@/core/http/chain'
import type { Outcome } from '@/core/http/operation'
import { holder } from '@/core/state/holder'
import type { PickedFile } from '@/platform/formFiles'
import type { Run } from '@/ui'

const { createBankApplication, uploadBankInfoFile, submitBankApplication } = bankApplicationApi

export const nameOfNameless = () => `upload_${Date.now()}.jpg`

const fileOf = ({ uri, name, type }: PickedFile) =>
  name && type ? { uri, name, type } : { uri, name: nameOfNameless(), type: 'image/jpeg' }

/** `arrived` has the addresses of the proofs that the back end has taken. */
type Application = { request: string; id: number | string; arrived: Set<string> }

/** Its submission got no answer. The same one goes again, since a new one could become a second bank account. */
const unansweredStore = holder(() => ({ application: undefined as Application | undefined }))

/** Uploads the proofs side by side, each once. */
const uploadFiles = ({ id, arrived }: Application, proofs: PickedFile[], { ask }: Chain) =>
  Promise.all(
    proofs.map(async (proof, i) => {
      if (arrived.has(proof.uri)) return
      if (await ask(uploadBankInfoFile, { appRef: id, fileType: 'support_document', file: fileOf(proof) }))
        arrived.add(proof.uri)
      else console.log('File upload error:', `photo ${i + 1} of application ${id}`)
    }),
  )

/**
 * Creates an application, attaches the proofs and submits it. Before the submission there is nothing to be lost, and it
 * isn't made for a user who has gone back: he may be about to correct the account number.
 */
export async function sendApplication(
  requestBody: BankApplication,
  proofs: PickedFile[],
  chain: Run,
  quiet: { quietCodes: readonly string[] },
): Promise<Outcome<unknown>> {
  const request = JSON.stringify(requestBody)
  let { application } = unansweredStore.getState()
  if (application?.request !== request) {
    const created = await chain.ask(createBankApplication, { requestBody })
    if (!created) return { kind: 'unsent' }
    application = { request, id: created.data, arrived: new Set() }
  }
  await uploadFiles(application, proofs, chain)
  if (!application.arrived.size || chain.isLeft()) return { kind: 'unsent' }
  const submitted = await chain.tell(submitBankApplication, { requestBody: { id: application.id }, ...quiet })
  unansweredStore.setState({ application: submitted.kind === 'lost' ? application : undefined })
  return submitted
}
