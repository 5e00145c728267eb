// Who is who at the sandbox broker. The world lives in memory and starts anew with each process.
import { randomUUID } from 'node:crypto'
import { type Call, must, order, Refusal } from '../router'

export const COMPANY = { KPNX: 10, KP: 20 } as const
/** Every user's password, and every one-time code. */
const PASSWORD = 'Korvel1'
export const CODE = '123456'
/** In place of an introducing broker's code: the company's own clients, who are in nobody's team. */
export const HOUSE = '600000'

export type Account = {
  id: number
  accountCode: string
  accountType: number
  platformTypeCode: 'MT4' | 'MT5'
  platformId: number
  serverName: string
  mobileGateway?: string
  ccy: string
  balance: number
  leverage: number
  accountGroup: string
  isLive: boolean
}

export type User = {
  id: number
  companyId: number
  name: string
  nameChi: string
  email: string
  /** Area code, "-" and number. */
  phone: string
  password: string
  emailVerified: boolean
  mobileVerified: boolean
  region: string
  address: [string, string, string]
  /** The introducing broker under whom the client's accounts are. */
  aeCode: string
  /** Number of the identity document; two users with the same one are the same person. */
  idNo: string
  accounts: Account[]
  /** False: the overview doesn't even name a list of demo accounts. */
  hasDemoList: boolean
  /** An introducing broker who may not see the contacts of clients and of deeper brokers. */
  lacksSalesRight?: boolean
  publicKey?: string
  memberSetting: Record<string, string>
  /** One line for the list that `npm start` prints. */
  about: string
}

const platforms = {
  MT4: { platformTypeCode: 'MT4', platformId: 41, serverName: 'Korvel-S2-Main' },
  MT4S3: { platformTypeCode: 'MT4', platformId: 43, serverName: 'Korvel-S3-Main' },
  MT5: { platformTypeCode: 'MT5', platformId: 51, serverName: 'Korvel-MT5' },
} as const

let lastId = 1000
export const nextId = () => ++lastId

export function openAccount(
  platform: keyof typeof platforms,
  given: Partial<Account> & Pick<Account, 'accountCode' | 'isLive'>,
): Account {
  return {
    id: nextId(),
    accountType: 0,
    ccy: 'USD',
    balance: 10_000,
    leverage: 100,
    accountGroup: 'STD',
    ...platforms[platform],
    ...given,
  }
}

export const person = (given: Partial<User> & Pick<User, 'id' | 'name' | 'email' | 'phone' | 'about'>): User => ({
  companyId: COMPANY.KPNX,
  nameChi: '',
  password: PASSWORD,
  emailVerified: true,
  mobileVerified: true,
  region: 'ASIA',
  address: ['1 Harbour Lane', 'Lantern Quarter', 'Korvel City'],
  aeCode: given.accounts?.some(({ isLive }) => isLive) ? HOUSE : '600100',
  idNo: `K${String(given.id).padStart(7, '0')}`,
  accounts: [],
  hasDemoList: true,
  memberSetting: { isPromotionEnabled: '1', isNewsEnabled: '1' },
  ...given,
})

export const users: User[] = [
  person({
    id: 1,
    name: 'Alice Tan',
    nameChi: '谭爱丽',
    email: 'alice@korvel.test',
    phone: '852-51234567',
    about: 'trades live on MetaTrader 4 and 5, with a demo account',
    accounts: [
      openAccount('MT4', { accountCode: '210001', isLive: true, balance: 25_000 }),
      openAccount('MT5', { accountCode: '510001', isLive: true, leverage: 200 }),
      openAccount('MT4', { accountCode: '910001', isLive: false, balance: 100_000 }),
    ],
  }),
  person({
    id: 2,
    name: 'Ben Okoro',
    email: 'ben@korvel.test',
    phone: '86-13800138000',
    about: 'has only a demo account',
    accounts: [openAccount('MT4', { accountCode: '910002', isLive: false, balance: 50_000 })],
  }),
  person({
    id: 3,
    name: 'Carla Moreau',
    email: 'carla@korvel.test',
    phone: '33-612345678',
    about: 'is an introducing broker who also trades',
    region: 'EUROPE',
    accounts: [
      openAccount('MT4', { accountCode: '600100', isLive: true, accountType: 1, balance: 3200 }),
      openAccount('MT4S3', { accountCode: '230003', isLive: true, accountGroup: 'ECN' }),
      openAccount('MT4', { accountCode: '910003', isLive: false }),
    ],
  }),
  person({
    id: 4,
    name: 'Dao Nguyen',
    email: 'dao@korvel.test',
    phone: '84-912345678',
    about: 'is an introducing broker and nothing else',
    region: 'VIETNAM',
    accounts: [openAccount('MT4', { accountCode: '600200', isLive: true, accountType: 1 })],
    hasDemoList: false,
  }),
  person({
    id: 5,
    name: 'Emil Novak',
    email: 'emil@korvel.test',
    phone: '852-61234567',
    about: 'is a client of two companies (this one: company 10)',
    accounts: [openAccount('MT4', { accountCode: '210005', isLive: true, ccy: 'USC', accountGroup: 'CENT-STD' })],
  }),
  person({
    id: 6,
    companyId: COMPANY.KP,
    name: 'Emil Novak',
    email: 'emil@korvel.test',
    phone: '852-61234567',
    about: 'the same person at company 20',
    accounts: [openAccount('MT5', { accountCode: '520006', isLive: true })],
  }),
  person({
    id: 7,
    name: 'Fah Srisai',
    email: 'fah@korvel.test',
    phone: '66-812345678',
    about: 'has never verified e-mail or number: logs in by way of a code',
    region: 'THAILAND',
    emailVerified: false,
    mobileVerified: false,
    accounts: [openAccount('MT4', { accountCode: '910007', isLive: false })],
  }),
  person({
    id: 8,
    name: 'Goran Ilic',
    email: 'goran@korvel.test',
    phone: '852-54234567',
    about: 'has no account at all: is logged out again',
    hasDemoList: false,
  }),
  person({
    id: 9,
    name: 'Hana Sato',
    email: 'hana@korvel.test',
    phone: '81-9012345678',
    about: 'waits for the review of an application for a live account',
    accounts: [openAccount('MT5', { accountCode: '950009', isLive: false })],
  }),
  person({
    id: 10,
    name: 'Ivan Petrov',
    email: 'ivan@korvel.test',
    phone: '7-9161234567',
    about: 'began an application with an invitation that has expired',
    region: 'EUROPE',
    accounts: [openAccount('MT4', { accountCode: '910010', isLive: false })],
  }),
  person({
    id: 24,
    companyId: COMPANY.KP,
    name: 'Pia Keller',
    email: 'pia@korvel.test',
    phone: '852-53456724',
    about: "is an introducing broker of company 20 with two accounts, and may not see her clients' contacts",
    lacksSalesRight: true,
    accounts: [
      openAccount('MT4', { accountCode: '600300', isLive: true, accountType: 1, balance: 18_420.55 }),
      openAccount('MT4', { accountCode: '600400', isLive: true, accountType: 1, balance: 760.2 }),
    ],
    hasDemoList: false,
  }),
  person({
    id: 31,
    name: 'Kenji Mori',
    email: 'kenji@korvel.test',
    phone: '852-91234567',
    about: 'is copied by others on 210021, copies five providers on 210022 and one on 210023, and has another account',
    accounts: [
      openAccount('MT4', { accountCode: '210021', isLive: true, balance: 14_500 }),
      openAccount('MT4', { accountCode: '210022', isLive: true, balance: 32_000 }),
      openAccount('MT4', { accountCode: '210023', isLive: true, balance: 6400 }),
      openAccount('MT4', { accountCode: '210024', isLive: true, balance: 900 }),
      openAccount('MT4', { accountCode: '910021', isLive: false }),
    ],
  }),
  person({
    id: 32,
    name: 'Lena Brandt',
    email: 'lena@korvel.test',
    phone: '852-92345678',
    about: 'trades live and has never used copy trading',
    accounts: [openAccount('MT4', { accountCode: '210031', isLive: true, balance: 5000 })],
  }),
  person({
    id: 71,
    name: 'Uma Reddy',
    email: 'uma@korvel.test',
    phone: '',
    about: 'has no mobile number, and two emptied live accounts: may close them',
    mobileVerified: false,
    accounts: [
      openAccount('MT4', { accountCode: '210071', isLive: true, balance: 0 }),
      openAccount('MT5', { accountCode: '510071', isLive: true, balance: 0 }),
      openAccount('MT4', { accountCode: '910071', isLive: false }),
    ],
  }),
  person({
    id: 72,
    name: 'Wei Lin',
    nameChi: '林伟',
    email: '',
    phone: '86-13900139072',
    about: 'has no e-mail address',
    emailVerified: false,
    accounts: [openAccount('MT4', { accountCode: '210072', isLive: true, balance: 800, leverage: 500 })],
  }),
  person({
    id: 73,
    name: 'Yara Haddad',
    email: 'yara@korvel.test',
    phone: '852-93456773',
    about: 'waits for the review of the closure of her account',
    accounts: [openAccount('MT4', { accountCode: '210073', isLive: true, balance: 0 })],
  }),
]

/** Its quotes are what guests see; nobody owns it. */
export const guestAccount = openAccount('MT4', { accountCode: '900001', isLive: false, balance: 0 })

order('GET /sandbox/log-ins', 'all users, and their password and code', () => ({
  password: PASSWORD,
  code: CODE,
  users: users.map(({ email, phone, about }) => ({ email, phone, about })),
}))

/** How a log-in said who the user is; later checks name the same. */
export type Identity = { identifier: 'EMAIL' | 'PHONE' | 'SIGNATURE'; value: string }
type Session = { userId: number; expires: number; refreshToken: string }
const sessions = new Map<string, Session>()
const refreshTokens = new Map<string, { userId: number; identity: Identity }>()

const DAY = 86_400_000

export function logIn(user: User, identity: Identity) {
  const refreshToken = randomUUID()
  refreshTokens.set(refreshToken, { userId: user.id, identity })
  return renew(refreshToken)
}
/** A new access token; the refresh token stays as it is. */
export function renew(refreshToken: string) {
  const userId = refreshTokens.get(refreshToken)?.userId
  if (!userId) throw new Refusal('ACS-103', 401)
  const accessToken = randomUUID()
  sessions.set(accessToken, { userId, expires: Date.now() + DAY / 2, refreshToken })
  return { accessToken, refreshToken }
}
export function logOut(token = '') {
  const refreshToken = sessions.get(token)?.refreshToken ?? ''
  refreshTokens.delete(refreshToken)
  for (const [other, session] of sessions) if (session.refreshToken === refreshToken) sessions.delete(other)
}
export const identityOf = (token = '') => refreshTokens.get(sessions.get(token)?.refreshToken ?? '')?.identity

order('POST /sandbox/expire', '{ userId, refresh }: ends access tokens, and refresh tokens too', ({ body }) => {
  const { userId, refresh } = (body ?? {}) as { userId?: number; refresh?: boolean }
  const isMeant = (entry: { userId: number }) => userId === undefined || entry.userId === userId
  for (const [token, session] of sessions) if (isMeant(session)) sessions.delete(token)
  for (const [token, entry] of refreshTokens) if (refresh && isMeant(entry)) refreshTokens.delete(token)
  return {}
})

/** The user whose token a call carries; without one the log-in has expired. */
export function caller({ token }: Pick<Call, 'token'>, service = 'ACS'): User {
  const session = sessions.get(token ?? '')
  const user = users.find(u => u.id === session?.userId)
  if (!session || !user || session.expires < Date.now()) throw new Refusal(`${service}-017`, 401)
  return user
}
/** The user of a token that comes in the query or the body, who must be the member that the call names. */
export function member(id: unknown, token: unknown) {
  const user = caller({ token: String(token ?? '') })
  if (String(user.id) !== id) throw new Refusal('ACS-004', 403)
  return user
}
export const userById = (id: number | string) => users.find(user => user.id === Number(id))
export const accountByCode = (code: string) =>
  [guestAccount, ...users.flatMap(user => user.accounts)].find(account => account.accountCode === code)

/** Tokens without the log-in form, for tests that start logged in. `email` may be a mobile number too. */
order('POST /sandbox/log-in', '{ email }: tokens without the log-in form', ({ body }) => {
  const { email } = body as { email?: string }
  const user = users.find(each => email && [each.email, each.phone].includes(email))
  must(user, `no such user: ${email}`)
  return logIn(user, { identifier: 'EMAIL', value: user.email })
})
