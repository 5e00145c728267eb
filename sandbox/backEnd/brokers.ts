// The introducing brokers: who brought whom.
import { backEnd, type Call, must } from '../router'
import { accountByCode, caller, type User, users } from '../world/world'

/**
 * Holds a fixed forest of brokers, linked by `parentCode`, and answers questions about who stands
 * below whom. `isUnder` and `depthOf` climb from a broker to the top, while `childrenOf` and
 * `treeOf` go down. What a user may see follows from the `aeCode`s of the user's own broker
 * accounts, and `maySee` applies that rule for the handlers. The recursion ends only because the
 * table has no loops.
 */
type Broker = { aeCode: string; parentCode: string | null; name: string; email: string; mobileNo: string }
/**
 * Columns are code, parent code and name. A blank parent marks the top of a tree.
 */
const lines = `
  600100 |        | Carla Moreau
  600110 | 600100 | Lin Mei
  600111 | 600110 | Oskar Lund
  600112 | 600110 | Priya Nair
  600113 | 600111 | Tomas Vega
  600120 | 600100 | Marcus Hale
  600121 | 600120 | Yuki Arai
  600130 | 600100 | Sara Haddad
  600200 |        | Dao Nguyen
  600210 | 600200 | Minh Tran
  600211 | 600210 | Lan Pham
  600300 |        | Pia Keller
  600310 | 600300 | Nils Ostrom
  600311 | 600310 | Rosa Ibarra
  600320 | 600300 | Victor Adeyemi
  600400 |        | Pia Keller
`
/**
 * The outer `trim` removes the line breaks at both ends, which would otherwise become brokers
 * without a code. Phone numbers come from the position in the table, so moving a row changes them:
 * the first row ends in 0100, the second in 0101.
 */
export const brokers: Broker[] = lines
  .trim()
  .split('\n')
  .map(line => line.split('|').map(part => part.trim()))
  .map(([aeCode = '', parentCode, name = ''], i) => ({
    aeCode,
    parentCode: parentCode || null,
    name,
    email: `${name.toLowerCase().replace(' ', '.')}@korvel.test`,
    mobileNo: `852-5550${String(100 + i).padStart(4, '0')}`,
  }))
export const accountGroups = ['STD', 'ECN', 'PRO']
const centBrokers = ['600120', '600300']
/**
 * Most brokers get the shared `accountGroups` array itself and not a copy, so callers must not
 * change the result.
 */
export const accountGroupsOf = (aeCode: string) =>
  centBrokers.includes(aeCode) ? [...accountGroups, 'CENT-STD', 'CENT-PRO'] : accountGroups

const childrenOf = (code: string) => brokers.filter(({ parentCode }) => parentCode === code)
/**
 * A broker counts as under itself. For 600113 and root 600100 the climb goes 600111, 600110,
 * 600100 and ends in true.
 */
export const isUnder = (aeCode: string, root: string): boolean => {
  const parent = brokers.find(broker => broker.aeCode === aeCode)?.parentCode
  return aeCode === root || (!!parent && isUnder(parent, root))
}
/**
 * Counted from the top of the whole tree, not from the user's root: 600100 is 0, 600110 is 1 and
 * 600113 is 3.
 */
export const depthOf = (aeCode: string): number => {
  const parent = brokers.find(broker => broker.aeCode === aeCode)?.parentCode
  return parent ? depthOf(parent) + 1 : 0
}
const nodeOf = (broker: Broker) => ({
  aeCode: broker.aeCode,
  name: broker.name,
  lvl: depthOf(broker.aeCode),
  parentCode: broker.parentCode,
  hasSub: childrenOf(broker.aeCode).length > 0,
})
type Node = ReturnType<typeof nodeOf> & { children: Node[] }
const treeOf = (broker: Broker): Node => ({ ...nodeOf(broker), children: childrenOf(broker.aeCode).map(treeOf) })

/** The brokers whose accounts a user owns. */
export const rootsOf = (user: User) =>
  user.accounts.filter(({ accountType }) => accountType === 1).map(({ accountCode }) => accountCode)
/**
 * A user may have several roots, and one match is enough. Without broker accounts nothing is
 * visible.
 */
export const maySee = (user: User, aeCode: string) => rootsOf(user).some(root => isUnder(aeCode, root))

function asked(call: Call) {
  const user = caller(call, 'CS')
  must(call.query.companyId === String(user.companyId), 'the tree is asked for with the `companyId` of its user')
  return user
}
/** The `aeCode` of a query, which is one of the user's tree. */
export function brokerAskedFor(call: Call) {
  const { aeCode = '' } = call.query
  // `asked` runs first, so a wrong `companyId` is refused before the broker is looked at.
  must(maySee(asked(call), aeCode), `no broker "${aeCode}" under this user`)
  return aeCode
}
/** The brokers that a query names, as far as the user may see them. */
function named(call: Call) {
  const user = asked(call)
  const codes = (call.query.node ?? '').split(',')
  must(codes[0], 'the tree is asked for with its `node`')
  // Codes that are unknown or out of sight are dropped without a refusal, and the result follows
  // the order of the table, not that of the query.
  return brokers.filter(({ aeCode }) => codes.includes(aeCode) && maySee(user, aeCode))
}

backEnd('GET /api/cs/ae/list', call => rootsOf(caller(call, 'CS')).map(aeCode => ({ aeCode, accountGroups })))
backEnd('GET /api/cs/ae/search', call => {
  const user = asked(call)
  // Lower case on both sides makes the search by name ignore case. A missing parameter matches
  // each broker the user may see.
  const text = (call.query.searchParam ?? '').toLowerCase()
  return brokers
    .filter(({ aeCode }) => maySee(user, aeCode))
    .filter(({ aeCode, name }) => aeCode.includes(text) || name.toLowerCase().includes(text))
    .map(nodeOf)
})
// One level only, where `tree` nests all levels. The children need no check of their own: who may
// see a broker may see what is below it.
backEnd('GET /api/cs/ae/node', call => named(call).flatMap(({ aeCode }) => childrenOf(aeCode).map(nodeOf)))
backEnd('GET /api/cs/ae/tree', call => named(call).map(treeOf))
backEnd('GET /api/cs/ae/info', call => {
  const user = caller(call, 'CS')
  must(/^\d+$/.test(call.query.platformId ?? ''), '`platformId` is a number')
  const broker = brokers.find(({ aeCode }) => aeCode === call.query.accountCode && maySee(user, aeCode))
  must(broker, `no broker "${call.query.accountCode}" under this user`)
  // `includes` compares by identity, so the account must be the very object in the user's list.
  // The cast only quiets the type of a lookup that may find nothing; then there is no owner and
  // the fixed address is used.
  const owner = users.find(({ accounts }) => accounts.includes(accountByCode(broker.aeCode) as never))
  const { aeCode, name, email, mobileNo } = broker
  return {
    aeCode,
    name,
    email,
    mobileNo,
    addrResidential: owner?.address.join(', ') ?? '12 Lantern Quarter, Korvel City',
  }
})
backEnd('GET /api/cs/ae/account-group/:aeCode', ({ params, ...call }) => {
  caller(call, 'CS')
  return accountGroupsOf(params.aeCode ?? '').map(accountGroup => ({ accountGroup, aeCode: params.aeCode }))
})
