/*
 * Describes the requests of a live-account application and how their replies become typed results.
 * An entry of `accountRegisterApi` pairs a function that builds the request from the caller's
 * arguments with options that read the payload and choose what a failure tells the caller, and
 * `backEndOperation` makes the two into one callable operation. The helpers before it build paths
 * and upload forms and fill in the lists that a reply leaves out. Language and default company are
 * read from the app's stores when a request is built, so a change of locale counts from the next
 * call.
 */
import type { AccRegType } from '@/core/applications'
import { marginInLocale } from '@/core/constants'
import { backEndUrl } from '@/core/http/base'
import type { Envelope, FailureReport, RequestDescription } from '@/core/http/httpRequest'
import { backEndOperation } from '@/core/http/operation'
import { accountStageStore, appStore, authStore } from '@/core/state'
import { getTemplateCode } from '@/core/util/accountOpening'
import { isRecord } from '@/core/util/is'
import { ids, listIn, numbers, partial, record } from '@/core/util/shape'
import { appendFile, type PickedFile } from '@/platform/formFiles'
import type {
  AccountRegistration,
  AddressInfo,
  ApplicationEntry,
  CommissionSettings,
  DuplicateUser,
  IdDocumentReply,
  OpeningProgressRow,
} from './openingRecords'
import {
  addressIn,
  applicationIn,
  commissionSettingsIn,
  duplicateUserIn,
  idDocumentReplyIn,
  progressRowIn,
  questionnaireIn,
  registrationIn,
} from './openingRecords'
import type { Questionnaire } from './types'
import { waitOf } from './useOtp'
import { manyOf, nothing, oneOf, recordOf, UPLOAD_TIMEOUT_MS } from './wire'

/**
 * Ids are put into paths, queries and bodies as they are and never reckoned with here, so both
 * forms do.
 */
type Id = number | string
type Method = RequestDescription['method']

/**
 * `path` is empty or starts with a slash: "" gives `/api/as/acc-reg` and "/7/submit" gives
 * `/api/as/acc-reg/7/submit`. `rest` is spread last, so a method or url in it would win over the
 * first two arguments.
 */
const registration = (method: Method, path: string, rest?: Partial<RequestDescription>): RequestDescription => ({
  method,
  url: backEndUrl(`/api/as/acc-reg${path}`),
  ...rest,
})
/** For callers that are told the message, which has been shown as well. */
const tellMessage = { told: ({ report }: { report: FailureReport }) => report.errorMessage }
/** For callers that are told the message of a refusal in place of the user. */
const tellCallerOnly = { ...tellMessage, message: () => '' }

/** Japanese has no questionnaire of its own and names no language. */
const lang = () => marginInLocale[appStore.getState().locale]

/**
 * Builds the body of an upload, with the texts first and the files after them. It is asynchronous
 * because of `appendFile`, so the operations that use it build their requests asynchronously too.
 */
async function formOf(texts: Record<string, string>, files: Record<string, PickedFile | undefined>) {
  const form = new FormData()
  for (const [name, text] of Object.entries(texts)) form.append(name, text)
  // Each file is awaited before the next, which keeps the fields in the order of `files`. An
  // undefined file adds no field at all.
  for (const [name, file] of Object.entries(files)) if (file) await appendFile(form, name, file)
  return form
}

type IdDocument = {
  countryIsoCode: string
  fileType1: string
  fileType2: string
  file1: PickedFile
  /**
   * Left out where one photo is enough; callers needn't pass a placeholder.
   */
  file2?: PickedFile
}
type PersonalInfo = {
  /**
   * Both names are trimmed by `patchPersonalInfo` when they are sent. The other fields go out as
   * given.
   */
  firstName: string
  lastName: string
  nationality: string
  /**
   * The birthday travels as three plain numbers, so no time zone can move it to the day before or
   * after, as could happen with a timestamp.
   */
  dobYear: number
  dobMonth: number
  dobDay: number
  /** Milliseconds since the epoch; null for a document that doesn't expire. */
  idExpiryDate: number | null
  idNo: string
  idType: number
}

/** With all its lists, also those that the reply leaves out. A reply without data has no questions. */
function questionnaireOf({ data }: Envelope): Questionnaire {
  // Null data is replaced by `{}` before it is read, so that `sectionList` takes its default and
  // the result is `{ sectionList: [] }` instead of a failure.
  const { sectionList = [], ...questionnaire } = oneOf(questionnaireIn)({ data: data ?? {} })
  // Every level gets its list: a section without questions gets an empty `questionList`, and a
  // question without an answer gets `{ itemList: [] }`. `Questionnaire` promises these lists, so
  // whoever goes through them needs no checks.
  const sections = sectionList.map(({ questionList = [], ...section }) => ({
    ...section,
    questionList: questionList.map(({ answer, ...question }) => ({
      ...question,
      answer: { ...answer, itemList: answer?.itemList ?? [] },
    })),
  }))
  return { ...questionnaire, sectionList: sections }
}

/**
 * All fields are optional, so a reply without counts is still a page. Only the rows get a default,
 * in `pageOf`.
 */
const progressPageIn = partial({
  resultSet: listIn(progressRowIn),
  ...numbers('ddPageIdx', 'ddPageTotal', 'ddRecTotal'),
})
/** The status searches answer with the page itself, in no envelope. */
function pageOf(reply: Envelope) {
  // `oneOf` reads the `data` of an envelope, so the bare page is wrapped in one first: `{
  // resultSet: [], ddPageTotal: 3 }` is read as if it had come as `{ data: { resultSet: [],
  // ddPageTotal: 3 } }`.
  const page = oneOf(progressPageIn)({ data: reply })
  return { ...page, resultSet: page.resultSet ?? [] }
}
type ProgressPage = {
  /**
   * Present even where the reply has no rows, unlike the counts, which may be undefined.
   */
  resultSet: OpeningProgressRow[]
  /** From 1. */
  ddPageIdx?: number
  ddPageTotal?: number
  ddRecTotal?: number
}
/**
 * Filters and sorting of a status search. The payload is spread over the operation's defaults, so
 * a key given here replaces the default of the same name, and one left out keeps it.
 */
type Search = { payload: object }

const proofReplyIn = partial({ addressInfo: addressIn })
/**
 * Read straight from `data`, without `oneOf`: a reply with nothing to read gives undefined and
 * still counts as saved. The result type of `patchPersonalInfo` allows for this.
 */
const savedPersonIn = partial({ duplicateUser: duplicateUserIn })

/**
 * Callers may leave `isSendToDuplicateUser` out, since both operations that take this type set it
 * to true after spreading the body.
 */
type DuplicateOtp = { appRef: Id; otpType: 'EMAIL' | 'MOBILE'; isSendToDuplicateUser?: true }

/** A client's application for a live account, from its first step to its submission. */
export const accountRegisterApi = {
  /** The client's applications of all kinds. */
  getAccountClient: backEndOperation<object, ApplicationEntry[]>(
    () => ({ method: 'GET', url: backEndUrl('/api/as/app/client') }),
    { payload: manyOf(applicationIn) },
  ),
  /** `basicAccountOpeningAppRef` is the user's application of the type "basic-acc-open". */
  accountRegister: backEndOperation<{ basicAccountOpeningAppRef: Id; accountType: AccRegType }, { appRef: Id }>(
    ({ basicAccountOpeningAppRef, accountType }) =>
      registration('POST', '', { data: { basicAccountOpeningAppRef, accountType } }),
    { payload: oneOf(record(ids('appRef'), {})) },
  ),
  getAccountRegister: backEndOperation<{ id: Id; showErrorMessage?: boolean }, AccountRegistration, FailureReport>(
    ({ id }) => registration('GET', `/${id}`),
    {
      // It needn't repeat the id by which it was asked for.
      payload: (envelope, { id }) => {
        // The id is settled before `registrationIn` reads the record. Asked for as 7, `{
        // statusStr: 'SUBMITTED' }` is read with `id: 7`; an id in the reply itself takes
        // precedence.
        const data = recordOf<{ id?: unknown }>(envelope)
        return oneOf(registrationIn)({ data: { ...data, id: data.id ?? id } })
      },
      // Silent unless asked otherwise: leaving `showErrorMessage` out counts as false, so a caller
      // that wants the user to see the failure must pass true.
      isSilent: ({ showErrorMessage }) => !showErrorMessage,
      // The caller gets the whole report here, not just its message as with `tellMessage`.
      told: ({ report }) => report,
    },
  ),
  /** A passport has one photo and twice the same file type. */
  uploadIdDocument: backEndOperation<{ accRegId: Id; requestBody: IdDocument }, IdDocumentReply>(
    async ({ accRegId, requestBody: { countryIsoCode, fileType1, fileType2, file1, file2 } }) =>
      registration('POST', `/${accRegId}/id-doc/upload`, {
        data: await formOf({ countryIsoCode, fileType1, fileType2 }, { file1, file2 }),
        timeout: UPLOAD_TIMEOUT_MS,
      }),
    { payload: oneOf(idDocumentReplyIn) },
  ),
  uploadAddressDocument: backEndOperation<
    { accRegId: Id; requestBody: { fileType: 'BANK_STATEMENT' | 'UTILITY_BILL'; file: PickedFile } },
    { addressInfo?: AddressInfo }
  >(
    async ({ accRegId, requestBody: { fileType, file } }) =>
      registration('POST', `/${accRegId}/address-proof/upload`, {
        data: await formOf({ fileType }, { file }),
        timeout: UPLOAD_TIMEOUT_MS,
      }),
    { payload: ({ data }) => proofReplyIn(data) ?? {} }, // where nothing could be read in it, the applicant types the address
  ),
  patchPersonalInfo: backEndOperation<
    { accRegId: Id; requestBody: PersonalInfo },
    { duplicateUser?: DuplicateUser } | undefined,
    string
  >(
    ({ accRegId, requestBody }) =>
      registration('PATCH', `/${accRegId}/personal-info`, {
        data: { ...requestBody, firstName: requestBody.firstName.trim(), lastName: requestBody.lastName.trim() },
      }),
    { ...tellMessage, payload: ({ data }) => savedPersonIn(data) },
  ),
  patchAddressInfo: backEndOperation<{ accRegId: Id; requestBody: AddressInfo }, unknown, string>(
    ({ accRegId, requestBody }) => {
      // Texts are trimmed, and what is then empty goes out as null: " Flat 3 " becomes "Flat 3",
      // while "  " and undefined both become null. It takes `||` for this, as `??` would let the
      // empty text through. A key that `requestBody` doesn't have at all isn't sent.
      const fields = Object.entries(requestBody).map(([name, text]) => [name, text?.trim() || null])
      return registration('PATCH', `/${accRegId}/address-info`, { data: Object.fromEntries(fields) })
    },
    tellMessage,
  ),
  /** The company's own terms stand in for an invite code. */
  patchBasicAccOpen: backEndOperation<
    {
      basicAccOpenAppId: Id
      /**
       * The three terms count only while `inviteCode` is empty; beside a code they are dropped, so
       * callers can pass them in either case. All of it goes into the query, and the request has
       * no body.
       */
      requestBody: { inviteCode: string; aeCode?: string; accCommission?: string; accGroup?: string }
    },
    unknown,
    string
  >(
    ({ basicAccOpenAppId, requestBody: { inviteCode, ...terms } }) => ({
      method: 'PATCH',
      url: backEndUrl(`/api/as/basic-acc-open/${basicAccOpenAppId}`),
      params: { inviteCode, ...(inviteCode ? undefined : terms) },
    }),
    tellMessage,
  ),
  getUserQuestionnaire: backEndOperation<{ companyId?: Id }, Questionnaire, string>(
    ({ companyId = accountStageStore.getState().authenticatedUser?.companyId ?? authStore.getState().companyId }) => ({
      method: 'GET',
      url: backEndUrl('/api/qs/user-questionnaire/search'),
      params: { templateCode: getTemplateCode(String(companyId)), companyId, lang: lang() },
    }),
    { ...tellMessage, payload: questionnaireOf },
  ),
  updateUserQuestionnaire: backEndOperation<
    {
      /**
       * Goes out unchanged but for `lang`, which is set last from the app's locale, so the answers
       * are sent under the same language that the questions were asked for with, unless the locale
       * has changed in between.
       */
      requestBody: {
        questionnairePublishId: number
        userId: number
        refId: string
        /**
         * With the type fixed, `refId` stands for a registration. It is a text here, so a caller
         * that holds a numeric id has to convert it first.
         */
        refType: 'acc-reg'
        /**
         * One text for each question, also for one of the type "MULTI". Several choices must
         * already be joined when they get here, as the operation passes the map on as it is.
         */
        questionPublishIdToUserAnswerMap: Record<string, string>
      }
    },
    unknown,
    string
  >(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/qs/user-questionnaire'),
      data: { ...requestBody, lang: lang() },
    }),
    tellMessage,
  ),
  submitAccountRegister: backEndOperation<{ accRegId: Id }, undefined, string>(
    ({ accRegId }) => registration('PATCH', `/${accRegId}/submit`, { data: {} }),
    { ...tellMessage, ...nothing },
  ),
  getCommissionSettings: backEndOperation<{ accRegId: Id; accRegType: AccRegType }, CommissionSettings, string>(
    ({ accRegId, accRegType }) => registration('GET', `/get-commission-settings/${accRegId}/${accRegType}`),
    { ...tellMessage, payload: ({ data }) => commissionSettingsIn(data) ?? {} },
  ),
  /** `platformCode` is the build's code of the platform, not its name. */
  updateTradingAccount: backEndOperation<
    { requestBody: { appRef: Id; platformCode: string; accLeverage: string; accGroup: string } },
    unknown,
    string
  >(({ requestBody }) => registration('POST', '/update-trading-account', { data: requestBody }), tellMessage),
  /** Only true means that the registration goes on as the other user's. */
  applyDuplicateUser: backEndOperation<{ accRegId: Id }, unknown, string>(
    ({ accRegId }) =>
      registration('PATCH', `/${accRegId}/apply-duplicate-user`, { data: { isApplyDuplicateUser: true } }),
    tellMessage,
  ),
  changeDuplicateUserClientAccountTeam: backEndOperation<{ accRegId: Id; isChangeTeam: boolean }, undefined, string>(
    ({ accRegId, isChangeTeam }) =>
      registration('POST', `/${accRegId}/duplicate-client-live-account-change-team`, { data: { isChangeTeam } }),
    { ...tellMessage, ...nothing },
  ),
  checkDuplicateIdNo: backEndOperation<{ requestBody: { idNo: string } }, unknown, string>(
    ({ requestBody }) => registration('POST', '/duplicate-id-no-matching', { data: requestBody }),
    tellCallerOnly,
  ),
  /** A broker's registration gets a client's registration beside it. */
  createIbLiveAccount: backEndOperation<{ accRegId: Id }, { appRef?: Id }, string>(
    ({ accRegId }) => registration('POST', `/${accRegId}/client-live-account`),
    { ...tellMessage, payload: ({ data }) => (isRecord(data) ? data : {}) },
  ),
  getAccountRegisterStatus: backEndOperation<Search, ProgressPage, string>(
    ({ payload }) =>
      registration('POST', '/status', { data: { sort: 'aeCode', sortOrder: 'DESC', sortId: 'aeCode', ...payload } }),
    { ...tellCallerOnly, payload: pageOf },
  ),
  getClientAccountRegisterStatus: backEndOperation<Search, ProgressPage, string>(
    ({ payload }) => ({
      method: 'POST',
      url: backEndUrl('/api/as/acc-open-live-reg/status'),
      data: { sort: 'crtTime', sortOrder: 'DESC', sortId: 'crtTime', ...payload },
    }),
    { ...tellCallerOnly, payload: pageOf },
  ),
  /** Sends a code to the user who already has this identity; gives the seconds until another may be asked for. */
  sendOtpForDuplicatedUser: backEndOperation<{ requestBody: DuplicateOtp }, number>(
    ({ requestBody }) => registration('POST', '/send-otp', { data: { ...requestBody, isSendToDuplicateUser: true } }),
    { payload: waitOf },
  ),
  /** Only true means that the code was right. */
  verifyOtpForDuplicatedUser: backEndOperation<{ requestBody: DuplicateOtp & { otp: string } }, unknown>(
    ({ requestBody }) => registration('POST', '/verify-otp', { data: { ...requestBody, isSendToDuplicateUser: true } }),
  ),
  cancelAccReg: backEndOperation<{ accRegId: Id }, undefined, string>(
    ({ accRegId }) => registration('PATCH', `/${accRegId}/cancel`),
    { ...tellMessage, ...nothing },
  ),
}
