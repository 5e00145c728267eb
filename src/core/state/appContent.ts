import { ASYNC_STORAGE_KEY } from '@/core/storage'
import { isRecord, isTextList } from '@/core/util/is'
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
type Names = { tc?: string; sc?: string; en?: string }

/** Reference data and static content of the back end. */
export const appContentStore = fieldHolder(
  {
    bankMetaData: [] as Bank[],
    bankLocationMetaData: [] as BankLocation[],
    phoneAreaCode: [] as { name: string; areaCode: string }[],
    /** Display names of all languages; `symbolName` picks one. */
    symbolNames: undefined as Record<string, Names> | undefined,
    symbolLot: undefined as Record<string, number[]> | undefined,
    companyLogo: {} as Record<string, string>,
    companyCampaign: {} as Record<string, string>,
    clientCenter: {} as Record<string, string>,
    ibCenter: {} as Record<string, string>,
    filterWords: [] as string[],
    filterSymbols: [] as string[],
    showCampaignPopup: false,
    campaignPopupData: undefined as Record<string, unknown> | undefined,
  },
  {
    symbolNames: { key: ASYNC_STORAGE_KEY.SYMBOL_NAME, isRight: isRecord },
    symbolLot: { key: ASYNC_STORAGE_KEY.SYMBOL_LOT, isRight: isRecord },
    filterWords: { key: ASYNC_STORAGE_KEY.FILTER_WORDS, isRight: isTextList },
    filterSymbols: { key: ASYNC_STORAGE_KEY.FILTER_SYMBOLS, isRight: isTextList },
  },
)
export const useAppContent = appContentStore
export const AppContentContext = appContentStore
