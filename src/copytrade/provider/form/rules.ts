// What the application and the editing of a provider ask of their entries.
import { round } from '@/core/util/round'
import { textsOf, translator } from '@/i18n'

const t = textsOf('copyTrading.becomeProviderSetting')
const MOST_FEE = 30

/** As typed; an empty text is none. */
export type OfferEntries = { interval: string; fee: string; minBalance: string }
export type Entries = OfferEntries & { nickname: string; summary: string }
/** Empty where the entry is right. */
export type Messages = Partial<Record<'nickname' | 'account' | keyof OfferEntries, string>>

const cleaned = (text: string) => text.replace(/[!-/:-@[-`{-~，。！？；：\s]/g, '').toLowerCase()

function nicknameMessage(nickname: string, filterWords: readonly string[]) {
  if (!nickname) return t('plzInputNickName')
  const name = cleaned(nickname)
  return filterWords.map(cleaned).some(word => word && name.includes(word)) ? t('plzInputCorrectNickName') : ''
}

/** "0050.50" is "50.5". Done on the text: a tiny number would come back with an exponent. */
const shortest = (amount: string) => amount.replace(/^0+(?=\d)/, '').replace(/\.0*$|(\.\d*[1-9])0+$/, '$1')

/** An application's fee or balance as it is shown and sent: "007." is "7", and 1000.555 dollars are 1000.56. */
export const tidied = (number: string) => number && String(round(number, 2))

export const filtersOf = (minBalance: string) => ({ minBalance: shortest(minBalance) || null })

/** In editing, the fee's range is left to the portal. */
export const editingMessages = (entries: Entries, filterWords: readonly string[]): Messages => ({
  nickname: nicknameMessage(entries.nickname, filterWords),
  interval: entries.interval ? '' : translator.t('copyTrading.plzSelect'),
  fee: entries.fee ? '' : t('plzInput'),
  minBalance: entries.minBalance === '0' ? t('mustLargeThan0') : '',
})

export const applicationMessages = (entries: Entries, account: string, filterWords: readonly string[]): Messages => ({
  ...editingMessages({ ...entries, minBalance: tidied(entries.minBalance) }, filterWords),
  ...(Number(entries.fee) > MOST_FEE && { fee: t('feeError') }),
  account: account ? '' : translator.t('copyTrading.plzSelect'),
})
