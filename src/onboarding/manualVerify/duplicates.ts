import type { AccountRegistration, DuplicateUser } from '@/core/api/openingRecords'
import { listOf } from '@/core/api/wire'
import { ACC_REG_TYPE } from '@/core/applications'
import { ASYNC_STORAGE_KEY, storeData } from '@/core/storage'
import { textIn } from '@/core/util/typed'
import type { DuplicateOption, Visit, WizardState } from './wizard'

const IB_ACCOUNT = 1
const UNCOUNTED_ACCOUNT = 2

/** Another user holds the document: with an account of the kind applied for that is the end, else there is a choice. */
export function popUpFor(accRegType: unknown, { duplicateUserTradingAccounts }: DuplicateUser) {
  const types = listOf<{ accountType: number }>({ data: duplicateUserTradingAccounts })
    .map(({ accountType }) => accountType)
    .filter(type => type !== UNCOUNTED_ACCOUNT)
  if (accRegType === ACC_REG_TYPE.CLIENT) return types.some(type => type !== IB_ACCOUNT) ? 'error' : 'selection'
  if (accRegType === ACC_REG_TYPE.IB) return types.includes(IB_ACCOUNT) ? 'error' : 'selection'
  return undefined
}

/** Whether the registration has gone over to the other user who holds the document, or there is none. */
export const isOfOldUser = ({ duplicateUserInfo: other, contactInfo: own }: AccountRegistration) =>
  !other ||
  (own?.email === other.duplicateUserEmail &&
    own?.mobileNoArea === other.duplicateUserMobileNoArea &&
    own?.mobileNo === other.duplicateUserMobileNo)

/** Keeps the choice of the old account until it is applied. The back end doesn't know of it, and a break may come. */
export function keepOption({ get, set }: Visit, option?: DuplicateOption) {
  const oldAccountFor = option === 'OLD' ? String(get().accRegId) : ''
  set({ oldAccountFor })
  storeData(ASYNC_STORAGE_KEY.REGISTER_OLD_ACCOUNT, oldAccountFor)
}

/** The other user of a registration, unless the matter is settled. */
export function openDuplicateOf(record: AccountRegistration, { accRegId, oldAccountFor }: WizardState) {
  const isOldWanted = oldAccountFor === String(accRegId)
  const isSettled = !isOldWanted && record.isPersonalInfoVerified && record.duplicateUserEmailVerified
  return isSettled || isOfOldUser(record) ? undefined : record.duplicateUserInfo
}

/** Shows the pop-up for the other user, if there is one. True means that the caller stops. */
export function handleDuplicatedUserInfo({ get, set }: Visit, duplicateUser?: DuplicateUser | null) {
  if (!duplicateUser) return false
  const popUp = popUpFor(get().accRegType, duplicateUser)
  if (popUp === 'selection') set({ selectedOption: undefined, selectionPopUp: { isShown: true, duplicateUser } })
  if (popUp === 'error') set({ errorPopUp: { idNo: textIn(duplicateUser.duplicatePersonalInfo?.idNo) || '-' } })
  return !!popUp
}
