// The bank accounts and crypto wallets that clients are paid out to.
import type { User } from './world'

/** "P" while under review, "A" when bound. */
type Status = 'P' | 'A'
type BankAccount = { id: number; bankCode: string; bankAccNo: string; status: Status }
type Wallet = { id: number; walletName: string; walletAddress: string; status: Status }
type Funding = { banks: BankAccount[]; cryptoWallets: Wallet[] }

let lastId = 70_000
export const nextFundingId = () => ++lastId

const bank = (bankCode: string, bankAccNo: string, status: Status = 'A') => ({
  id: nextFundingId(),
  bankCode,
  bankAccNo,
  status,
})
const wallet = (walletName: string, walletAddress: string): Wallet => ({
  id: nextFundingId(),
  walletName,
  walletAddress,
  status: 'A',
})

/** By user id; all others begin with none. */
const funding = new Map<number, Funding>([
  [1, { banks: [bank('LQHK', '0124000512345')], cryptoWallets: [] }],
  [
    3,
    {
      banks: [bank('SLFR', '30004000031234567')],
      cryptoWallets: [wallet('Savings', 'TSandboxCarLa7w2Kp9RmX4eVb6NqZ3uHd')],
    },
  ],
  [4, { banks: [bank('DRVN', '19034567')], cryptoWallets: [] }],
  [
    31,
    {
      banks: [bank('HBHK', '8812004455667788990'), bank('PKHK', '550012349876', 'P')],
      cryptoWallets: [
        wallet('Everyday', 'TSandboxKenji4Hs8YtC2mWq7LxB5nRfE9'),
        wallet('Cold storage', 'TSandboxKenji9PzD3vGk6JaU8cXw2MyT4'),
      ],
    },
  ],
])

export function fundingOf({ id }: User) {
  const found = funding.get(id) ?? { banks: [], cryptoWallets: [] }
  funding.set(id, found)
  return found
}

/** Takes a record out of its list; says whether it was there. */
export function removeFrom(records: { id: number }[], id?: string) {
  const place = records.findIndex(record => String(record.id) === id)
  if (place >= 0) records.splice(place, 1)
  return place >= 0
}

/** Bank, country, place, and perhaps a branch. */
export const isSwiftCode = (code: string) => /^[A-Z]{6}[A-Z0-9]{2}([A-Z0-9]{3})?$/i.test(code)

/** By its check digits: with the first four characters moved to the end and letters as numbers, it leaves 1 of 97. */
export function isIban(text: string) {
  const iban = text.replaceAll(' ', '').toUpperCase()
  if (!/^[A-Z]{2}\d{2}[A-Z0-9]{11,30}$/.test(iban)) return false
  const digits = [...iban.slice(4), ...iban.slice(0, 4)].map(sign => Number.parseInt(sign, 36)).join('')
  return BigInt(digits) % 97n === 1n
}
