import { type BankApplication, bankApplicationApi } from '@/core/api/useBankApplication'
import type { Chain } from '@/core/http/chain'
import type { PickedFile } from '@/platform/formFiles'

const { createBankApplication, uploadBankInfoFile, submitBankApplication } = bankApplicationApi

export const nameOfNameless = () => `upload_${Date.now()}.jpg`

const fileOf = ({ uri, name, type }: PickedFile) =>
  name && type ? { uri, name, type } : { uri, name: nameOfNameless(), type: 'image/jpeg' }

/** Uploads the proofs side by side; says whether at least one has arrived. */
async function uploadFiles(appRef: number | string, proofs: PickedFile[], { ask }: Chain) {
  const uploads = proofs.map(async (proof, i) => {
    const arrived = await ask(uploadBankInfoFile, { appRef, fileType: 'support_document', file: fileOf(proof) })
    if (!arrived) console.log('File upload error:', `photo ${i + 1} of application ${appRef}`)
    return arrived
  })
  return (await Promise.all(uploads)).some(Boolean)
}

/** Creates an application, attaches the proofs and submits it; says whether it is with the back office. */
export async function sendApplication(requestBody: BankApplication, proofs: PickedFile[], chain: Chain) {
  const created = await chain.ask(createBankApplication, { requestBody })
  if (!created || !(await uploadFiles(created.data, proofs, chain))) return false
  return !!(await chain.ask(submitBankApplication, { requestBody: { id: created.data } }))
}
