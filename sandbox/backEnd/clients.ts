// The clients' own records and the overview of their accounts.

import { backEnd, type Call, must } from '../router'
import { fundingOf } from '../world/funding'
import { type Account, caller, type User } from '../world/world'
import { rootsOf } from './brokers'
import { fieldsOf } from './fields'

/**
 * Shapes what a client gets to see of the own accounts, funding and personal data, and takes a
 * changed address. Accounts lose their `isLive` flag on the way out, as live and demo ones travel
 * in separate lists. Calls for a single client pass through `clientOf`, which admits only the
 * logged-in user's own id.
 */
export const wireAccount = ({ isLive, ...account }: Account) => account
const accountsOf = ({ accounts }: User, isLive: boolean) =>
  accounts.filter(account => account.isLive === isLive).map(wireAccount)

backEnd('GET /api/cs/client/overview', call => {
  const user = caller(call, 'CS')
  const demoAccounts = accountsOf(user, false)
  // `demoAccounts` is left out entirely, not sent empty, unless the user has such accounts or
  // `hasDemoList` is set. Owners of broker accounts get two regions entries, `IB` and `CLIENT`.
  return {
    liveAccounts: accountsOf(user, true),
    ...(demoAccounts.length || user.hasDemoList ? { demoAccounts } : {}),
    regions: (rootsOf(user).length ? ['IB', 'CLIENT'] : ['CLIENT']).map(type => ({ region: user.region, type })),
    ...fundingOf(user),
  }
})

function clientOf(call: Call) {
  const user = caller(call, 'CS')
  must(call.params.id === String(user.id), 'a client sees no other client')
  return user
}
backEnd('GET /api/cs/client/:id', call => {
  const { id, companyId, email, phone, name, nameChi, address, region, aeCode } = clientOf(call)
  // The stored phone joins area and number with a hyphen: "852-55500100" becomes "852" and
  // "55500100".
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
  // The address is replaced as a whole, so a request with only `addrResidential1` blanks the other
  // two lines.
  user.address = [line(1), line(2), line(3)]
})
