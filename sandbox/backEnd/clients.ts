// The clients' own records and accounts.

import { backEnd, type Call, must, Refusal, route } from '../router'
import { bookOf } from '../world/books'
import { type Account, accountByCode, caller, type User } from '../world/world'
import { brokers, rootsOf } from './brokers'
import { fieldsOf, isEmail, isPhone, userWith } from './fields'

const wireAccount = ({ isLive, ...account }: Account) => account
const accountsOf = ({ accounts }: User, isLive: boolean) =>
  accounts.filter(account => account.isLive === isLive).map(wireAccount)

backEnd('GET /api/cs/client/overview', call => {
  const user = caller(call, 'CS')
  const demoAccounts = accountsOf(user, false)
  return {
    liveAccounts: accountsOf(user, true),
    ...(demoAccounts.length || user.hasDemoList ? { demoAccounts } : {}),
    regions: [{ region: user.region, type: rootsOf(user).length ? 'IB' : 'CLIENT' }],
    banks: [],
    cryptoWallets: [],
  }
})

function clientOf(call: Call) {
  const user = caller(call, 'CS')
  must(call.params.id === String(user.id), 'a client sees no other client')
  return user
}
backEnd('GET /api/cs/client/:id', call => {
  const { id, companyId, email, phone, name, nameChi, address, region, aeCode } = clientOf(call)
  const [mobileNoArea, mobileNo] = phone.split('-')
  const [addrResidential1, addrResidential2, addrResidential3] = address
  return {
    ...{ id, companyId, email, mobileNoArea, mobileNo, nameEng: name, nameChi },
    ...{ addrResidential1, addrResidential2, addrResidential3 },
    regions: [{ region }],
    aeNodes: [{ aeCode }],
  }
})
backEnd('PATCH /api/cs/client/:id', call => {
  const user = clientOf(call)
  const { syncUser, syncLoginTd, ...fields } = fieldsOf(call)
  must(syncUser === true && syncLoginTd === true, 'a change reaches log-in and trading servers too')
  const line = (n: 1 | 2 | 3) => String(fields[`addrResidential${n}`] ?? '')
  user.address = [line(1), line(2), line(3)]
})

type Limit = 'BLOCK_IB_REG' | 'BLOCK_CLIENT_REG'
const limits: { targetId: string; action: Limit }[] = []
/** Keeps a broker from registering brokers or clients: `{ targetId, action }`. */
route('POST /sandbox/limit', ({ body }) => limits.push(body as (typeof limits)[number]))
backEnd('GET /api/cs/client/limitation/action', call => {
  caller(call, 'CS')
  const { targetId, targetType, action } = call.query
  must(targetType === 'IB_ACCOUNT' && /^BLOCK_(IB|CLIENT)_REG$/.test(action ?? ''), 'no such limitation')
  must(
    brokers.some(({ aeCode }) => aeCode === targetId),
    `no broker "${targetId}"`,
  )
  return limits.find(limit => limit.targetId === targetId && limit.action === action)
})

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
    const owner = userWith(user.companyId, newData)
    if (owner && owner !== user) throw new Refusal(updateType === 'email' ? 'AS-312' : 'AS-310')
  }
  for (const { updateType, newData } of changes) {
    if (updateType === 'email') Object.assign(user, { email: newData, emailVerified: true })
    else Object.assign(user, { phone: newData, mobileVerified: true })
  }
})

/** The account that a query names, when it is the caller's. */
function ownAccount(call: Call, code: string | undefined, service: string) {
  const user = caller(call, service)
  const account = accountByCode(code ?? '')
  must(account && user.accounts.includes(account), `"${code}" is no account of this user`)
  return { user, account }
}
backEnd('GET /api/cs/trading-account/figures', call => {
  const { account } = ownAccount(call, call.query.accountCode, 'CS')
  must(call.query.platformId === String(account.platformId), 'figures are asked for with the platform of the account')
  return { balance: account.balance, ccy: account.ccy }
})
backEnd('GET /api/cs/report/account-detail', call => {
  const { user, account } = ownAccount(call, call.query.accountCode, 'CS')
  return { ...wireAccount(account), name: user.name }
})
backEnd('GET /api/rs/trading-platform/v1/open-position', call => {
  const { query } = call
  const { account } = ownAccount(call, query.clientCode, 'RS')
  must(query.userMode === 'CLIENT' && Number(query.ddPageIdx) > 0, 'positions come in pages, from 1')
  const { positions } = bookOf(account.accountCode)
  return { resultSet: positions, ddPageIdx: 1, ddPageTotal: 1, ddRecTotal: positions.length }
})
