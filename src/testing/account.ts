import { backEnd } from './backEnd'

/** The back end knows a client with one account, so that his log-in ends well. */
export function offerAccount({ id = 7, companyId = 10 } = {}) {
  const account = { accountCode: '210001', accountType: 0, platformTypeCode: 'MT4' }
  const user = backEnd.data({ id, companyId })
  backEnd.on('GET /api/cs/client/overview', backEnd.data({ liveAccounts: [account] }))
  backEnd.on('GET /api/acs/info', user)
  backEnd.on('GET /api/acs/info-with-checking', user)
  backEnd.on('GET /api/acs/user/permission', backEnd.data([]))
  backEnd.on('GET /api/as/app/client', backEnd.data([]))
  backEnd.on(`GET /api/cs/client/${id}`, backEnd.data({ id, companyId, email: 'ann@korvel.test' }))
  backEnd.on(`GET /api/ss/company/details/${companyId}`, backEnd.data({ id: companyId }))
  backEnd.on('GET /api/acs/company/acc-open-settings', backEnd.data({ companyId, token: 'terms' }))
  backEnd.on('GET /api/acs/token', backEnd.data({ data: { aeCode: '6001', accountGroup: 'STD' } }))
}

/** An answer that keeps the app waiting until it is released. */
export function held(answer: ReturnType<typeof backEnd.data>) {
  let release = () => {}
  const released = new Promise<void>(done => {
    release = done
  })
  return { release, answer: () => released.then(() => answer) }
}
