/*
 * Lists the screens of the IB portal, all opened as the same broker. Their parameters are fixed
 * values, except for the search range, which is reckoned from the present time when the module
 * loads.
 */
import type { Stop } from './stop'

/** An introducing broker and nothing else, so the app starts in the IB portal. */
const user = 'dao@korvel.test'
const DAY = 86_400_000
/**
 * The range runs from seven days ago until a day from now, so records made during the run fall
 * inside it. Both progress results share it, and the client's adds a status.
 */
const search = {
  ...{ companyId: 10, aeCode: 600200, name: '', email: '', phone: '' },
  ...{ fromDate: new Date(Date.now() - 7 * DAY).toISOString(), toDate: new Date(Date.now() + DAY).toISOString() },
}
const linkOf = (code: string) => `http://localhost:4601/client-center/account-open-landing-mobile?token=${code}`

export const ib: Stop[] = [
  { name: 'IB_HOME_BTM_TAB', user },
  { name: 'IB_TREE_CHART', user, params: { forceUpdateIb: true } },
  { name: 'IB_OPEN_LINK', user },
  { name: 'IB_LINK_PROFILE_SELECT', user },
  { name: 'IB_LINK_SUCCESS', user, params: { ibInviteCode: 'BROKER600100', ibLink: linkOf('BROKER600100') } },
  { name: 'CLIENT_OPEN_LINK', user },
  {
    name: 'CLIENT_LINK_SUCCESS',
    user,
    params: { clientInviteCode: 'CLIENT600100', clientLink: linkOf('CLIENT600100') },
  },
  { name: 'IB_AC_OPEN_PROGRESS', user },
  { name: 'IB_AC_OPEN_PROGRESS_RESULT', user, params: search },
  { name: 'CLIENT_AC_OPEN_PROGRESS', user },
  { name: 'CLIENT_AC_OPEN_PROGRESS_RESULT', user, params: { ...search, status: '' } },
]
