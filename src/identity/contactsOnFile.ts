import { loggedInClient } from '@/core/account'
import type { ClientInfo } from '@/core/api/records'
import { type AppNavigation, type ContactType, SCREENS, type UpdateType } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { type TextKey, translator } from '@/i18n'

/** The client's contacts in the back end's form; "" for one that the record lacks, whole or in part. */
export const contactsOnFile = ({ email, mobileNoArea, mobileNo }: ClientInfo = {}): Record<ContactType, string> => ({
  email: email ?? '',
  mobile: mobileNoArea && mobileNo ? `${mobileNoArea}-${mobileNo}` : '',
})

const actions = { mobile: 'UPDATE_PHONE', email: 'UPDATE_EMAIL', password: 'RESET_PASSWORD' } as const

/** A change begins with a code to a contact on file. A client with two chooses; one with none gets nowhere. */
export async function beginUpdate(navigate: AppNavigation['navigate'], updateType: keyof typeof actions) {
  await loggedInClient()
  const { email, mobile } = contactsOnFile(accountStageStore.getState().clientInfo)
  const update = { updateType, action: actions[updateType] }
  if (email && mobile) navigate(SCREENS.VERIFY_BY_EMAIL_MOBILE, update)
  else if (email) navigate(SCREENS.UPDATE_OTP_PAGE, { ...update, type: 'email', receiver: email })
  else if (mobile) navigate(SCREENS.UPDATE_OTP_PAGE, { ...update, type: 'mobile', receiver: mobile })
}

const titles: Record<UpdateType, TextKey> = {
  mobile: 'updateMobile.title',
  email: 'updateEmail.title',
  password: 'updatePassword.title',
  bindCryptoWallet: 'bindCryptoWallet.title',
}
export const titleOfUpdate = (updateType: UpdateType) => (updateType in titles ? translator.t(titles[updateType]) : '')
