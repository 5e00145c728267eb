// How the records of an account's opening are read.
import { flags, ids, listIn, numbers, plain, type Reader, record, shape, texts } from '@/core/util/shape'
import type { OpeningProgressRow } from './ibTypes'
import type {
  AccountRegistration,
  AddressInfo,
  ApplicationEntry,
  CommissionSettings,
  DocumentReading,
  DuplicateUser,
  IdDocumentReply,
  QuestionOption,
} from './types'

export const applicationIn: Reader<ApplicationEntry> = record(plain('id'), texts('appType', 'status'))

export const addressIn = shape<AddressInfo>({
  ...texts('address1', 'address2', 'address3'),
  ...texts('cityResidence', 'stateResidence', 'postalCode', 'countryResidence'),
})

export const duplicateUserIn = shape<DuplicateUser>({
  ...texts('duplicateUserEmail', 'duplicateUserMobileNoArea', 'duplicateUserMobileNo'),
  duplicateUserTradingAccounts: listIn(shape<{ accountType?: number }>(numbers('accountType'))),
  duplicatePersonalInfo: shape<{ idNo?: string | number }>(plain('idNo')),
})

export const idDocumentReplyIn = shape<IdDocumentReply>({
  ...texts('verifyResult'),
  personalInfo: shape<DocumentReading>({
    ...texts('firstName', 'lastName', 'nationality', 'documentType', 'documentNumber'),
    ...plain('dobYear', 'dobMonth', 'dobDay', 'idDocExpiryYear', 'idDocExpiryMonth', 'idDocExpiryDay'),
  }),
  duplicateUser: duplicateUserIn,
})

type Part<Name extends keyof AccountRegistration> = NonNullable<AccountRegistration[Name]>

export const registrationIn: Reader<AccountRegistration> = record(ids('id'), {
  ...plain('companyId', 'clientUserId', 'aeUserId'),
  ...numbers('statusId'),
  ...texts('statusStr', 'commRemarks', 'inviteCode', 'appCode', 'appType', 'region', 'description'),
  ...texts('lastModUserName', 'clientLoginId', 'clientUserName', 'aeLoginId', 'aeUserName'),
  accRegType: (value: unknown) => (value === 'CLIENT' || value === 'IB' ? value : undefined),
  contactInfo: shape<Part<'contactInfo'>>(texts('email', 'mobileNoArea', 'mobileNo')),
  personalInfo: shape<Part<'personalInfo'>>({
    ...texts('firstName', 'lastName', 'localName', 'initial', 'nationality', 'idNo'),
    ...plain('idType', 'dobYear', 'dobMonth', 'dobDay'),
  }),
  addressInfo: addressIn,
  idDocuments: shape<Part<'idDocuments'>>(texts('docVerifyResult')),
  duplicateUserInfo: duplicateUserIn,
  clientLiveAccount: shape<Part<'clientLiveAccount'>>(texts('aeCode', 'accCommission')),
})

const optionsIn: Reader<QuestionOption[]> = listIn(record(texts('title', 'value'), {}))
const questionsIn = listIn(
  record(ids('questionPublishId'), {
    ...texts('title', 'description'),
    ...flags('required'),
    answer: partial({ ...texts('answerType'), itemList: optionsIn }),
  }),
)
const sectionsIn = listIn(partial({ ...texts('title', 'description'), questionList: questionsIn }))
export const questionnaireIn = partial({ ...ids('questionnairePublishId'), sectionList: sectionsIn })

export const commissionSettingsIn = shape<CommissionSettings>({
  ...texts('accountGroup'),
  ibCommissionSettings: listIn(
    shape<NonNullable<CommissionSettings['ibCommissionSettings']>[number]>({
      ...texts('accountGroup', 'product', 'rebateMethod'),
      ...plain('amount', 'turnover'),
    }),
  ),
})

export const progressRowIn = shape<OpeningProgressRow>({
  ...texts('appCode', 'aeCode', 'nameEng', 'nationality', 'countryMobileNo', 'mobileNo', 'email'),
  ...texts('appType', 'accCommission', 'remarks'),
  ...plain('crtTime'),
  ...numbers('statusId'),
})
