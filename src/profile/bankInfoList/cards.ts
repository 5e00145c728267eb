import type { FundingAccount } from '@/core/api/records'

export const BankApplicationStatusType = { PENDING: 'P', ACTIVE: 'A' } as const

/** Bound or under review. One that was turned down may stay on the list. */
export const isBound = ({ status }: FundingAccount) =>
  status === undefined || (Object.values(BankApplicationStatusType) as string[]).includes(status)

const MOST = 2

/** The records that a section shows, and whether a further one may be added: not while one is under review. */
export function cardsOf<Record extends FundingAccount>(records: Record[] = []) {
  const isAnyPending = records.some(({ status }) => status === BankApplicationStatusType.PENDING)
  return { shown: records.slice(0, MOST), canAdd: records.length < MOST && !isAnyPending }
}

/** Only the first and the last four characters show. */
export const maskBankAccNo = (number = '') =>
  number.length <= 8 ? number : number.slice(0, 4) + '*'.repeat(number.length - 8) + number.slice(-4)
