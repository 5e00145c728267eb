/*
 * Defines the values of the bank account form and the checks on them. The values pass through
 * trimmed first, then messagesOf turns them into a record of messages, from which firstFault picks
 * the field to scroll to. The order matters: messagesOf only tests for emptiness, so a value of
 * mere blanks would pass untrimmed.
 */
import { bankApplicationApi } from '@/core/api/useBankApplication'
import type { Chain } from '@/core/http/chain'
import { textsOf } from '@/i18n'

const t = textsOf('bindCreditCard')

/** The form's values, in the order of the screen; its messages have the same keys. */
export const emptyCardInfo = {
  bankArea: '',
  withdrawalBank: '',
  bankAccount: '',
  bankAccName: '',
  bankAddress: '',
  iban: '',
  swiftCode: '',
}
export type CardInfo = typeof emptyCardInfo

/**
 * Goes by the key order of emptyCardInfo, so the topmost fault wins: with messages for iban and
 * bankAccount it returns "bankAccount". It is undefined when no field has a message.
 */
export const firstFault = (messages: CardInfo) =>
  (Object.keys(emptyCardInfo) as (keyof CardInfo)[]).find(name => messages[name])

/**
 * Strips before it cuts, so separators don't use up the 19 places: "12-34 5" becomes "12345".
 */
export const asAccountNumber = (text: string) => text.replace(/[^0-9]/g, '').slice(0, 19)

/**
 * Object.fromEntries forgets the key names in its type, hence the cast; the keys themselves stay
 * the same.
 */
export const trimmed = (info: CardInfo) =>
  Object.fromEntries(Object.entries(info).map(([name, value]) => [name, value.trim()])) as CardInfo

type Required = { isSwiftCodeRequired: boolean; isIbanRequired: boolean }

/** The message of each field, empty where it is right. The back end judges the codes that the location requires. */
export async function messagesOf(info: CardInfo, required: Required, { ask }: Chain): Promise<CardInfo> {
  const chosen = (value: string) => (value ? '' : t('plzSelect'))
  const typed = (value: string) => (value ? '' : t('plzInput'))
  // An empty code gets its message without a request. No answer counts like a "false": both give
  // the invalid message and so hold back the submission.
  const judged = async (value: string, invalid: string, judge: () => Promise<{ data: boolean } | undefined>) =>
    typed(value) || ((await judge())?.data ? '' : invalid)
  const { swiftCode: swift, iban } = info
  const { validateSwitftCode, validateIban } = bankApplicationApi
  // Both requests run at once, and the results keep the order of the array: SWIFT first, IBAN
  // second. A code that the location doesn't require isn't checked, even if something was typed.
  const codes = await Promise.all([
    required.isSwiftCodeRequired ? judged(swift, t('invalidSwiftCode'), () => ask(validateSwitftCode, { swift })) : '',
    required.isIbanRequired ? judged(iban, t('invalidIban'), () => ask(validateIban, { iban })) : '',
  ])
  return {
    bankArea: chosen(info.bankArea),
    withdrawalBank: chosen(info.withdrawalBank),
    bankAccount: typed(info.bankAccount),
    bankAccName: typed(info.bankAccName),
    bankAddress: typed(info.bankAddress),
    swiftCode: codes[0],
    iban: codes[1],
  }
}
