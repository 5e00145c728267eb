// The list of a user's applications, and the back office that decides them.
import { backEnd, must, order } from '../router'
import { type Application, applications, isOpen, newCode, statusIds } from '../world/applications'
import { caller, HOUSE, openAccount, users } from '../world/world'
import { brokers } from './brokers'

// Lists a user's applications, and lets a test decide the open ones in place of a back office. The
// decision goes by user, so one call settles all that are open. It writes into the shared
// `applications`; an approval also adds a live account to the user and, for an IB application, an
// entry in `brokers`.
backEnd('GET /api/as/app/client', call => {
  const user = caller(call, 'AS')
  // `filter` makes a new array, so `reverse` doesn't turn the shared list around.
  const newestFirst = applications.filter(a => a.user === user && a.status !== 'Cancelled').reverse()
  return newestFirst.map(({ id, appType, status }) => ({ id, appType, status }))
})

/** Decides all open applications of a user: `{ userId, status: 'Approved' }`. An approved one opens its account. */
order('POST /sandbox/decide', "{ userId, status: 'Approved' }: decides open applications", ({ body }) => {
  const {
    userId,
    email,
    status = 'Approved',
    remarks,
  } = body as {
    userId?: number
    email?: string
    status?: Application['status']
    remarks?: string
  }
  // The check of `email` first keeps a call without one from matching on undefined.
  const user = users.find(each => each.id === userId || (email && each.email === email))
  must(user && status in statusIds, 'a decision has a `userId` or an `email`, and a `status`')
  const open = applications.filter(a => a.user === user && isOpen(a))
  for (const application of open) {
    application.status = status
    application.record.commRemarks = remarks
    // Any other status ends here, with the status and remarks written but no account opened.
    if (status !== 'Approved') continue
    const { platform, leverage, group } = application.account ?? { platform: 'MT4', leverage: 100, group: 'STD' }
    const isBroker = application.kind === 'IB'
    const accountCode = newCode(platform, true)
    const given = {
      accountCode,
      isLive: true,
      balance: 0,
      leverage,
      accountGroup: group,
      accountType: isBroker ? 1 : 0,
    }
    user.accounts.push(openAccount(platform, given))
    if (isBroker) {
      const { name, email, phone: mobileNo, aeCode } = user
      // The new account's code becomes the broker's own `aeCode`. A user directly under HOUSE gets
      // no parent; others stay below their present broker.
      brokers.push({ aeCode: accountCode, parentCode: aeCode === HOUSE ? null : aeCode, name, email, mobileNo })
    }
  }
  return open.map(({ id }) => id)
})
