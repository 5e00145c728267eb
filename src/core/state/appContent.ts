/*
 * Holds the reference data and static texts that come from the back end, and keeps one derived
 * field, the symbols' display names in the interface language. `takeStaticContent` reads a
 * delivery field by field and passes the results to the store's setters, which also write the four
 * stored fields to the storage. `restore` brings those four back without the readers, so each has
 * a form check of its own. Either way a change of `symbolNames`, like one of the locale, runs
 * `nameSymbols`.
 */
import { ASYNC_STORAGE_KEY } from '@/core/storage'
import { isListOf, isNumber, isRecord, isRecordOf, isText, isTextList } from '@/core/util/is'
import { dictionaryIn, listIn, partial, type Reader, texts } from '@/core/util/shape'
import { numberIn, textIn } from '@/core/util/typed'
import { appStore } from './app'
import { fieldHolder } from './holder'

export type Bank = { code: string; name: string; location: string; swiftCode?: string }
export type BankLocation = {
  location: string
  name: string
  allowInputIban?: boolean
  allowInputSwift?: boolean
  isIbanRequired?: boolean
  isSwiftRequired?: boolean
}
export type PhoneArea = { name: string; areaCode: string }
type Names = { tc?: string; sc?: string; en?: string }

const isLots = isRecordOf(isListOf(isNumber))
/**
 * Looks only as far as each symbol's record, not at the texts in it; `nameSymbols` therefore
 * checks every name itself.
 */
const areNames = isRecordOf(isRecord)

/** Reference data and static content of the back end. */
export const appContentStore = fieldHolder(
  {
    bankMetaData: [] as Bank[],
    bankLocationMetaData: [] as BankLocation[],
    phoneAreaCode: [] as PhoneArea[],
    /** Display names in all languages. */
    symbolNames: undefined as Record<string, Names> | undefined,
    /** Display names in the interface language, by symbol. Follows the two by itself. */
    SymbolName: {} as Record<string, string>,
    symbolLot: undefined as Record<string, number[]> | undefined,
    companyLogo: {} as Record<string, string>,
    companyCampaign: {} as Record<string, string | number>,
    clientCenter: {} as Record<string, string>,
    ibCenter: {} as Record<string, string>,
    filterWords: [] as string[],
    filterSymbols: [] as string[],
    showCampaignPopup: false,
    campaignPopupData: undefined as Record<string, unknown> | undefined,
  },
  {
    symbolNames: { key: ASYNC_STORAGE_KEY.SYMBOL_NAME, isRight: areNames },
    symbolLot: { key: ASYNC_STORAGE_KEY.SYMBOL_LOT, isRight: isLots },
    filterWords: { key: ASYNC_STORAGE_KEY.FILTER_WORDS, isRight: isTextList },
    filterSymbols: { key: ASYNC_STORAGE_KEY.FILTER_SYMBOLS, isRight: isTextList },
  },
)
export const useAppContent = appContentStore
export const AppContentContext = appContentStore

/**
 * Any other locale, the empty one before the start's choice included, falls back to `en`.
 */
const languages: Partial<Record<string, keyof Names>> = { zh_tc: 'tc', zh_cn: 'sc' }

/**
 * Builds the dictionary anew each time, so no name of the former language stays behind. A symbol
 * without a name in the current one gets no entry: with `{ A: { en: 'Gold' } }` and `zh_cn`, `sc`
 * is looked up and the result is `{}`.
 */
function nameSymbols() {
  const language = languages[appStore.getState().locale] ?? 'en'
  const names = Object.entries(appContentStore.getState().symbolNames ?? {})
  appContentStore.setState({
    SymbolName: Object.fromEntries(
      names.flatMap(([symbol, { [language]: name }]) => (isText(name) && name ? [[symbol, name]] : [])),
    ),
  })
}
appStore.subscribe((now, before) => {
  if (now.locale !== before.locale) nameSymbols()
})
// `nameSymbols` writes to this same store and so calls this listener again; the comparison ends it
// there, because `symbolNames` is then unchanged.
appContentStore.subscribe((now, before) => {
  if (now.symbolNames !== before.symbolNames) nameSymbols()
})

const lotsIn = dictionaryIn(listIn(numberIn))
const namesIn = dictionaryIn(partial(texts('tc', 'sc', 'en')))
const addressesIn = dictionaryIn(value => (isText(value) ? value : undefined))
const campaignsIn = dictionaryIn(value => (isText(value) || isNumber(value) ? value : undefined))
/**
 * Anything but an array gives undefined, which `take` treats as a wrong form, so the former list
 * stays.
 */
const wordsIn = (value: unknown) => (Array.isArray(value) ? listIn(textIn)(value) : undefined)

/**
 * Takes over what has arrived. What is missing there goes here too; what has a wrong form changes nothing, and a single
 * entry that can't be read is left out.
 */
export function takeStaticContent(content: Record<string, unknown>) {
  const state = appContentStore.getState()
  const take = <T>(value: unknown, read: Reader<T>, set: (value: T) => void, none: T) => {
    // `none` can itself be undefined, as for the lots and names. So the next line asks again
    // whether the value was missing: only then may undefined be set, while undefined from a reader
    // means a wrong form. `{ filterWords: 5 }` keeps the old words but empties the other seven
    // fields.
    const taken = value == null ? none : read(value)
    if (value == null || taken !== undefined) set(taken as T)
  }
  take(content.symbol, lotsIn, state.setSymbolLot, undefined)
  take(content.symbolName, namesIn, state.setSymbolNames, undefined)
  take(content.companyLogo, addressesIn, state.setCompanyLogo, {})
  take(content.companyCampaign, campaignsIn, state.setCompanyCampaign, {})
  take(content.clientCenter, addressesIn, state.setClientCenter, {})
  take(content.ibCenter, addressesIn, state.setIbCenter, {})
  take(content.filterWords, wordsIn, state.setFilterWords, [])
  take(content.filterSymbols, wordsIn, state.setFilterSymbols, [])
}
