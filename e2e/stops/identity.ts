/*
 * Lists the screens for logging in, registering, changing personal data and deleting an account.
 * Those of the log-in stack go through `within`, which opens AUTH and names the inner screen in
 * its parameters; the others are opened directly. Most of the former are opened as a guest and the
 * latter mostly as a client.
 */
import { alice, type Stop } from './stop'

const guest = { type: 'email', receiver: 'new@korvel.test' } as const
const ofTwoCompanies = 'emil@korvel.test'
/**
 * Positions are empty but the balance is not, so the screen has both a met and an unmet condition
 * to show.
 */
const unmet = { deleteAccountReviewing: false, isPositionEmpty: true, isAvailableBalanceEmpty: false }
/**
 * `as const` keeps the exact words as types; as plain strings they would not fit parameters that
 * allow only certain values.
 */
const update = { updateType: 'mobile', action: 'UPDATE_PHONE' } as const

/** The screens of the log-in stack are opened through it. */
const within = (screen: string, params?: object, user?: string) =>
  ({ name: 'AUTH', user, params: { screen, params } }) as Stop

export const identity: Stop[] = [
  within('LOGIN_BY_OTP'),
  {
    name: 'LOGIN_SELECT_COMPANY',
    // The stop has no user, so the address whose companies are wanted goes into the query.
    params: async read => ({
      companyList: await read(`/api/acs/user/company-list?lang=en-US&email=${ofTwoCompanies}`),
      // Choosing a company does nothing here, as the stop only needs the screen to be drawn.
      onSelectCompany: () => {},
    }),
  },
  within('REGISTER_MOBILE_OR_EMAIL'),
  within('OTP', { ...guest, action: 'VERIFY' }),
  within('PASSWORD_SETUP', guest),
  within('FORGOT_PASSWORD'),
  within('RESET_PASSWORD', { type: 'email', accessToken: 'unused', receiver: 'alice@korvel.test', companyId: 10 }),
  within('RESET_PASSWORD_SUCCESS', { type: 'email' }),
  within('REGISTER_SUCCESS', undefined, alice),
  { name: 'PERSONAL_PROFILE', user: alice },
  { name: 'PERSONAL_INFO', user: alice },
  { name: 'VERIFY_BY_EMAIL_MOBILE', user: alice, params: update },
  { name: 'UPDATE_OTP_PAGE', user: alice, params: { ...update, type: 'email', receiver: alice } },
  { name: 'UPDATE_NEW_MOBILE', user: alice },
  { name: 'UPDATE_NEW_EMAIL', user: alice },
  { name: 'UPDATE_CONTACT_ADDRESS', user: alice },
  { name: 'UPDATE_PASSWORD', user: alice, params: { token: 'unused' } },
  { name: 'UPDATE_PASSWORD_SUCCESS', user: alice },
  { name: 'UPDATE_LEVERAGE', user: alice },
  { name: 'ACCOUNT_DELETE', user: alice, params: unmet },
  { name: 'ACCOUNT_DELETE_REASON', user: alice },
]
