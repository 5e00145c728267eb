/*
 * Carries a bank account from application to removal, and checks SWIFT codes and IBANs along the
 * way. The id that comes back from creating an application ties the later steps to it: the upload
 * sends it as `appRef`, the submission as `id`. Nothing is kept here between calls, so the caller
 * holds that id and sees to the order.
 */
import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { isNumber, isText } from '@/core/util/is'
import { appendFile, type PickedFile } from '@/platform/formFiles'
import { newApplication, nothing, overlaid, UPLOAD_TIMEOUT_MS, unexpected } from './wire'

/**
 * Without an argument this is the address that a new application is posted to. Removing an account
 * doesn't go through it, as that lies under the client's path.
 */
const bankInfo = (path = '') => backEndUrl(`/api/as/bank-info${path}`)
/**
 * Shared by both checks. Missing, null or false data gives `false` as a normal result, not a
 * failure.
 */
const verdict = { payload: ({ data }: { data?: unknown }) => !!data }

/**
 * What the caller must fill in. The status messages, `autoApprove`, `bankOther` and `iban` come
 * from the request itself.
 */
export type BankApplication = {
  bankAccNo: string
  bankAddr: string
  swiftCode: string
  clientUserId: string
  bankCode: string
  bankAccName: string
}

/** Applications for a bank account that money is paid out to: created, given their proofs, then submitted. */
export const bankApplicationApi = {
  /** Gives the application's id; a reply without one is a failure, since nothing could be attached to it. */
  createBankApplication: backEndOperation<{ requestBody: BankApplication }, number | string>(
    ({ requestBody }) => ({
      method: 'POST',
      url: bankInfo(),
      data: overlaid(
        { ...newApplication([{ statusId: 1, messageId: 28 }]), autoApprove: false, bankOther: '', iban: '' },
        requestBody,
      ),
    }),
    {
      payload: ({ data }) => {
        // Only text is tested for being empty: '' falls through to the throw, while a number
        // counts as an id whatever its value.
        if (isNumber(data) || (isText(data) && data)) return data
        throw unexpected()
      },
    },
  ),
  uploadBankInfoFile: backEndOperation<{ appRef: number | string; fileType: string; file: PickedFile }, unknown>(
    async ({ appRef, fileType, file }) => {
      const form = new FormData()
      form.append('appRef', String(appRef))
      form.append('fileType', fileType)
      // Awaited so that the form already holds the file when the request is described.
      await appendFile(form, 'file', file)
      return { method: 'POST', url: bankInfo('/file'), data: form, timeout: UPLOAD_TIMEOUT_MS }
    },
  ),
  submitBankApplication: backEndOperation<{ requestBody: { id: number | string } }>(
    ({ requestBody }) => ({ method: 'POST', url: bankInfo('/submit'), data: requestBody }),
    nothing,
  ),
  validateSwitftCode: backEndOperation<{ swift: string }, boolean>(
    ({ swift }) => ({ method: 'GET', url: bankInfo('/validate-swift'), params: { swift } }),
    verdict,
  ),
  validateIban: backEndOperation<{ iban: string }, boolean>(
    ({ iban }) => ({ method: 'GET', url: bankInfo('/validate-iban'), params: { iban } }),
    verdict,
  ),
  deleteBankAccount: backEndOperation<{ id: number | string }>(
    ({ id }) => ({ method: 'DELETE', url: backEndUrl(`/api/cs/client/bank/${encodeURIComponent(id)}`) }),
    nothing,
  ),
}
