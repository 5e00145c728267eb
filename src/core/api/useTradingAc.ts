/*
 * Sends a client's applications for trading accounts and sub-accounts, follows their stages, and
 * reads an account's positions, figures and details. Uploading, changing and submitting aren't
 * given the application's id: they take it from the shared account store, so a stage that holds it
 * must be stored there first. `getApplicationStage` returns the stage but doesn't store it. New
 * applications and the query for positions are built by laying the caller's fields over defaults
 * with `overlaid`.
 */
import { backEndUrl } from '@/core/http/base'
import type { RequestDescription } from '@/core/http/httpRequest'
import { backEndOperation, logRefusal } from '@/core/http/operation'
import { type AccountStage, accountStageStore, authStore, currentAccount, emptyAccountStage } from '@/core/state'
import { flags, ids, numbers, partial } from '@/core/util/shape'
import { appendFile } from '@/platform/formFiles'
import type { OpeningTerms } from './types'
import { newApplication, nothing, oneOf, overlaid, recordOf, unexpected } from './wire'

/**
 * The values are `unknown`, so the compiler makes whoever uses such a record check a value before
 * relying on its type.
 */
type Row = Record<string, unknown>
type Query = { requestParam: NonNullable<RequestDescription['params']> }

type AccountApplication = {
  clientUserId: string
  personalInfo: {
    email: string
    countryMobileNo?: string
    mobileNo?: string
    initial: string
    nameEng: string
    nameChi: string
    nationality: string
    id: string
  }
  /**
   * Left out or undefined, it goes to the back end as null, from the defaults in
   * `createAcApplication`.
   */
  region?: string
  autoApprove: boolean
} & OpeningTerms

/** `accountCodeRef` is the client's account after which the new one is set up. */
type SubAccountApplication = {
  /**
   * Required here, unlike in `AccountApplication`: `createSubAcApplication` adds no null for a
   * missing one.
   */
  region: string
  clientUserId: string
  accountCodeRef: string
  accCurrency: string
  accLeverage: string
  platformId?: number
  accGroup: string
}

/**
 * Where this reader finds nothing, `getSubTradingApplicationStage` answers with an empty record
 * instead of failing, which stands for a client without such an application.
 */
const subAccountIn = partial({ ...ids('applicationId'), ...numbers('statusId') })
/**
 * Fields may be missing from the reply. `getApplicationStage` lays what was read over
 * `emptyAccountStage`, so a reply with only `started` still yields a complete stage.
 */
const stageIn = partial({
  ...ids('accountOpeningApplicationId'),
  ...flags('started', 'email', 'mobile', 'idDocument', 'address', 'kyc', 'approved', 'idDocumentError'),
  ...numbers('statusId'),
})

/** The client's open application. Without one nothing is sent. */
function applicationId() {
  // Read when a request is described, not when the module loads, so the stage stored last is the
  // one that counts.
  const id = accountStageStore.getState().accountStage.accountOpeningApplicationId
  // Null, undefined and an empty text are turned away, while the number 0 would pass as an id.
  // Thrown while a request is being described, the error reaches the caller through `failAction`
  // and no request leaves.
  if (id == null || id === '') throw unexpected()
  return id
}

/** For reads whose caller words the failure. */
const tellCaller = { isSilent: true, told: ({ report }: { report: { errorMessage: string } }) => report.errorMessage }

/** A client's applications for trading accounts, and two looks at the accounts that are there. */
export const tradingAcApi = {
  getApplicationStage: backEndOperation<object, AccountStage>(
    () => ({ method: 'GET', url: backEndUrl('/api/as/acc-open/stage') }),
    { payload: envelope => overlaid(emptyAccountStage, oneOf(stageIn)(envelope)) as AccountStage },
  ),
  createAcApplication: backEndOperation<{ requestBody: AccountApplication }, unknown>(({ requestBody }) => ({
    method: 'POST',
    url: backEndUrl('/api/as/acc-open'),
    data: overlaid(
      {
        ...newApplication([
          { statusId: 2, messageId: 27 },
          { statusId: 2, messageId: 11000 },
          { statusId: 2, messageId: 31 },
          { statusId: 3, messageId: 32 },
        ]),
        region: null,
      },
      requestBody,
    ),
  })),
  uploadFile: backEndOperation<{ images: { image: { uri: string; type: string; fileName: string }; type: string } }>(
    async ({ images: { image, type } }) => {
      // Comes before the file is touched: without an application the upload ends here and nothing
      // is appended. The id is made a text because a plain form field holds text.
      const appRef = String(applicationId())
      const form = new FormData()
      // Has to be awaited, or the form could be handed over before its file is in it.
      await appendFile(form, 'file', { uri: image.uri, type: image.type, name: image.fileName })
      // This is the `type` given beside the image; the image's own went along with the file above.
      form.append('fileType', type)
      form.append('appRef', appRef)
      return { method: 'POST', url: backEndUrl('/api/as/acc-open/file'), data: form }
    },
    nothing,
  ),
  readAccountApplication: backEndOperation<{ accountOpeningApplicationId: string | number }, Row>(
    ({ accountOpeningApplicationId: id }) => ({ method: 'GET', url: backEndUrl(`/api/as/acc-open/${id}`) }),
    { payload: recordOf<Row> },
  ),
  updateAccountApplication: backEndOperation<{ data: Partial<AccountApplication> }>(
    ({ data }) => ({ method: 'PATCH', url: backEndUrl(`/api/as/acc-open/${applicationId()}`), data }),
    nothing,
  ),
  submitAccountApplication: backEndOperation<object>(
    () => ({ method: 'POST', url: backEndUrl('/api/as/acc-open/submit'), data: { id: applicationId() } }),
    { ...nothing, onRefused: logRefusal },
  ),
  /** Hands the application to a person. */
  changeApplicationToManual: backEndOperation<{ requestBody: { id: string | number } }>(
    ({ requestBody }) => ({ method: 'POST', url: backEndUrl('/api/as/acc-open/manual'), data: requestBody }),
    nothing,
  ),
  createSubAcApplication: backEndOperation<{ requestBody: SubAccountApplication }>(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/as/sub-acc-open'),
      data: overlaid(
        newApplication([
          { statusId: 1, messageId: 29 },
          { statusId: 2, messageId: 11000 },
          { statusId: 3, messageId: 32 },
        ]),
        requestBody,
      ),
    }),
    nothing,
  ),
  /** Without an `applicationId` the client has none. */
  getSubTradingApplicationStage: backEndOperation<object, { applicationId?: number | string; statusId?: number }>(
    () => ({ method: 'GET', url: backEndUrl('/api/as/sub-acc-open/stage') }),
    { payload: ({ data }) => subAccountIn(data) ?? {} },
  ),
  /** The open positions of the live account that `clientCode` names, as the reports know them. */
  getOpenPosition: backEndOperation<Query, { resultSet: Row[] }>(
    ({ requestParam }) => ({
      method: 'GET',
      url: backEndUrl('/api/rs/trading-platform/v1/open-position'),
      params: overlaid(
        {
          sortOrder: 'desc',
          ddPageIdx: 1,
          ddPageRecSize: 10,
          dPageIdx: 1,
          dPageRecSize: 10,
          platformId: currentAccount(accountStageStore.getState()).data?.platformId ?? 0,
          ccy: 'USD',
          sortId: 'ref',
          userMode: 'CLIENT',
          teamMode: 'ALL',
          companyId: authStore.getState().companyId,
        },
        requestParam,
      ),
    }),
    { payload: recordOf<{ resultSet: Row[] }> },
  ),
  getTradingAccountFigures: backEndOperation<Query, { balance?: number }, string>(
    ({ requestParam }) => ({
      method: 'GET',
      url: backEndUrl('/api/cs/trading-account/figures'),
      params: requestParam,
    }),
    { ...tellCaller, payload: oneOf(partial(numbers('balance'))) },
  ),
  getTradingAccountDetail: backEndOperation<Query, unknown, string>(
    ({ requestParam }) => ({ method: 'GET', url: backEndUrl('/api/cs/report/account-detail'), params: requestParam }),
    tellCaller,
  ),
}
