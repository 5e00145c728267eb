// The applications of all users: sign-ups, registrations for a live account, sub-accounts.
import type { AccountRegistration } from '../../src/core/api/openingRecords'
import { nextId, type User, userById, users } from './world'

export type Platform = 'MT4' | 'MT5'
/** What the app reads, as the broker sends it. */
export type Sent<T> = T extends object ? { [Name in keyof T]?: Sent<T[Name]> | null } : T
export type Application = {
  id: number
  user: User
  appType: 'basic-acc-open' | 'acc-reg' | 'sub-acc-open'
  status: 'Pending' | 'Submitted' | 'Checked' | 'Rejected' | 'Approved' | 'System' | 'Cancelled'
  created: number
  /** For a registration, how far it has come. */
  kind: 'CLIENT' | 'IB'
  record: Sent<AccountRegistration>
  isInviteExpired?: boolean
  account?: { platform: Platform; leverage: number; group: string }
  answers?: Record<string, string>
  /** The country that issued the identity document. */
  documentCountry?: string
  /** For a client's registration that was opened beside an introducing broker's: the two go through together. */
  beside?: Application
}
export const applications: Application[] = []

export function apply(user: User, appType: Application['appType'], more: Partial<Application> = {}) {
  const application: Application = {
    ...{ id: nextId(), user, appType, status: 'Pending', created: Date.now(), kind: 'CLIENT', record: {} },
    ...more,
  }
  applications.push(application)
  return application
}

const address = { address1: '1 Harbour Lane', address2: null, address3: null, cityResidence: 'Korvel City' }
export const sampleAddress = { stateResidence: null, postalCode: '1000', countryResidence: 'HK', ...address }
for (const user of users) apply(user, 'basic-acc-open', { status: 'Approved' })
const [hana, ivan] = [userById(9), userById(10)]
if (hana) {
  const personalInfo = { firstName: 'Hana', lastName: 'Sato', nationality: 'JP', idType: 2, idNo: hana.idNo }
  const record = { personalInfo, addressInfo: sampleAddress, isPersonalInfoVerified: true, isAddressVerified: true }
  apply(hana, 'acc-reg', { status: 'Submitted', record, account: { platform: 'MT5', leverage: 100, group: 'STD' } })
}
if (ivan) apply(ivan, 'acc-reg', { isInviteExpired: true })

export const isOpen = ({ status }: Application) => /^(Pending|Submitted|Checked|System)$/.test(status)
/** The open application of a kind, which keeps a second one out. */
export const openOf = (user: User, appType: Application['appType']) =>
  applications.find(a => a.user === user && a.appType === appType && isOpen(a))

export const statusIds = { Pending: 0, Submitted: 1, Approved: 2, Rejected: 3, Checked: 4, System: 5, Cancelled: 3 }

let lastAccount = 0
export const newCode = (platform: Platform, isLive: boolean) =>
  `${isLive ? '2' : '9'}${platform === 'MT5' ? '5' : '1'}${String(++lastAccount + 5000)}`
