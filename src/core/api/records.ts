// How the back end's records of users, clients and introducing brokers are read, with the fields that the app uses.
import { isText } from '@/core/util/is'
import {
  entries,
  flags,
  ids,
  listIn,
  numbers,
  partial,
  type Read,
  type Reader,
  record,
  texts,
  unknowns,
} from '@/core/util/shape'

export const userIn = record(numbers('id'), { ...texts('email', 'phone', 'name'), ...numbers('companyId') })
export type AuthenticatedUser = Read<typeof userIn>

const tokenIn = (value: unknown) => (isText(value) ? value : undefined)
/** What a log-in gives. A number is no token. */
export const loginIn = record(
  { accessToken: tokenIn },
  { refreshToken: tokenIn, ...flags('mobileVerified', 'emailVerified') },
)
export type LoginReply = Read<typeof loginIn>

export const settingIn = partial(texts('languagePreference', 'isPromotionEnabled', 'isNewsEnabled'))
export type MemberSetting = Read<typeof settingIn>

export const companyIn = record(ids('companyId'), texts('companyName'))
export type UserCompany = Read<typeof companyIn>

/** Only a right that is exactly true is one. */
export const permissionIn = partial({
  ...ids('applicationId'),
  ...texts('functionCode'),
  ...unknowns('read', 'create', 'update', 'delete', 'execute', 'fullAccess'),
})
export type UserPermission = Read<typeof permissionIn>

/** `accountCode` is the MetaTrader log-in number. An `accountType` of 1 marks an introducing broker's account. */
export const accountIn = record(texts('accountCode'), {
  ...texts('platformTypeCode', 'serverName', 'mobileGateway', 'ccy', 'accountGroup'),
  ...numbers('id', 'accountType', 'platformId', 'balance', 'leverage'),
})
export type TradingAccount = Read<typeof accountIn>

/** Where money is paid out to. `status` is "P" while it is under review and "A" once it is bound. */
const fundingAccount = { ...entries('id'), ...texts('status') }
export const bankIn = partial({ ...fundingAccount, ...texts('bankCode', 'bankAccNo') })
export type BankAccount = Read<typeof bankIn>
export const walletIn = partial({ ...fundingAccount, ...texts('walletName', 'walletAddress') })
export type CryptoWallet = Read<typeof walletIn>
export type FundingAccount = Pick<BankAccount & CryptoWallet, 'id' | 'status'>

export const regionsIn = listIn(record(texts('region'), texts('type')))
export const clientIn = partial({
  ...texts('email', 'mobileNoArea', 'mobileNo', 'nameEng', 'nameChi'),
  ...texts('addrResidential1', 'addrResidential2', 'addrResidential3'),
  ...numbers('id', 'companyId'),
  regions: regionsIn,
  aeNodes: listIn(record(texts('aeCode'), {})),
})
export type ClientInfo = Read<typeof clientIn>

const node = { ...texts('name', 'parentCode'), ...numbers('lvl'), ...flags('hasSub'), ...unknowns('accountGroups') }
const leafIn = record(texts('aeCode'), node)
/** A node of the introducing brokers' tree. */
export type IbNode = Read<typeof leafIn> & { children?: IbNode[] }
export const nodeIn: Reader<IbNode> = record(texts('aeCode'), {
  ...node,
  children: listIn((child): IbNode | undefined => nodeIn(child)),
})

export const contactIn = partial(texts('aeCode', 'name', 'email', 'mobileNo', 'addrResidential'))
export type IbContactInfo = Read<typeof contactIn>
