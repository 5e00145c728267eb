import { ASYNC_STORAGE_KEY } from '@/core/storage'
import { isListOf, isNumber, isRecord, isRecordOf, isText, isTextList } from '@/core/util/is'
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
/** An entry that is no address counts as missing. */
const addressesIn = (entries: Record<string, string>) =>
  Object.fromEntries(Object.entries(entries).filter(([, entry]) => isText(entry)))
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

const languages: Partial<Record<string, keyof Names>> = { zh_tc: 'tc', zh_cn: 'sc' }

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
appContentStore.subscribe((now, before) => {
  if (now.symbolNames !== before.symbolNames) nameSymbols()
})

/** What the static content holds; any field may be missing. */
type StaticContent = {
  symbol?: Record<string, number[]>
  symbolName?: Record<string, Names>
  companyLogo?: Record<string, string>
  companyCampaign?: Record<string, string | number>
  clientCenter?: Record<string, string>
  ibCenter?: Record<string, string>
  filterWords?: string[]
  filterSymbols?: string[]
}

/** Takes over what has arrived. What is missing there goes here too; what has a wrong form changes nothing. */
export function takeStaticContent(content: StaticContent) {
  const state = appContentStore.getState()
  const take = <T>(
    value: T | null | undefined,
    isRight: (value: unknown) => boolean,
    set: (value: T) => void,
    none: T,
  ) => {
    if (value == null) set(none)
    else if (isRight(value)) set(value)
  }
  take(content.symbol, isLots, state.setSymbolLot, undefined)
  take(content.symbolName, areNames, state.setSymbolNames, undefined)
  take(content.companyLogo, isRecord, given => state.setCompanyLogo(addressesIn(given)), {})
  take(content.companyCampaign, isRecord, state.setCompanyCampaign, {})
  take(content.clientCenter, isRecord, given => state.setClientCenter(addressesIn(given)), {})
  take(content.ibCenter, isRecord, given => state.setIbCenter(addressesIn(given)), {})
  take(content.filterWords, isTextList, state.setFilterWords, [])
  take(content.filterSymbols, isTextList, state.setFilterSymbols, [])
}
