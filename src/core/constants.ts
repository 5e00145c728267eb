import { Dimensions, Platform } from 'react-native'
import { names, numericTable } from './util/tables'

/** The open upper end of a take-profit or stop-loss range. */
export const MAX_TRADE_VALUE = 9_999_999
/** Side inset and line shift of the small performance charts. */
export const chartSpacing = 15
/** MetaTrader 4 accounts on this server have gateway and portal identifiers of their own. */
export const site3ServerName = 'Korvel-S3-Main'

export const { width: deviceWidth, height: deviceHeight } = Dimensions.get('window')
export const isIOS = Platform.OS === 'ios'

/** The chart's time scales; a unit is in minutes, or "T" for ticks. */
export const timescaleList = [
  { key: 'T', unit: 'T' },
  { key: 'M01', unit: 1 },
  { key: 'M05', unit: 5 },
  { key: 'M15', unit: 15 },
  { key: 'M30', unit: 30 },
  { key: 'H01', unit: 60 },
  { key: 'D01', unit: 1440 },
  { key: 'W01', unit: 10_080 },
  { key: 'MN1', unit: 43_800 },
] as const

/** What every installation starts with. */
export const defaultFavSymbol = [
  'XAUUSD',
  'EURUSD-',
  'USDJPY-',
  'USOil',
  'XAUUSD.ecn',
  'EURUSD.ecn',
  'USDJPY.ecn',
  'XAUUSD.',
  'EURUSD.',
  'USDJPY.',
  'USOil.',
]

/** The language tag that the web client centre and the questionnaires know; Japanese has none. */
export const marginInLocale: Partial<Record<string, string>> = {
  zh_cn: 'zh-CN',
  zh_tc: 'zh-HK',
  en: 'en-US',
  th: 'th-TH',
  vn: 'vi-VN',
  sp: 'es-ES',
  fr: 'fr-AF',
}

/** The web client centre's part for a region, and its languages by interface language. */
export const clientOverviewRegionCode: { region: string; code: string; lang: Record<string, string> }[] = [
  { region: 'AFRICA', code: 'af', lang: { en: 'en', fr: 'fr' } },
  { region: 'EUROPE', code: 'as', lang: { tc: 'tc', en: 'en' } },
  { region: 'MALAYSIA', code: 'as', lang: { sc: 'sc', en: 'en', my: 'my' } },
  { region: 'THAILAND', code: 'as', lang: { th: 'th' } },
  { region: 'VIETNAM', code: 'as', lang: { vn: 'vn' } },
  { region: 'SOUTH_AFRICA', code: 'af', lang: { za: 'za' } },
]

export const SYSTEM_STATUS_CODE = numericTable({
  NORMAL: 0,
  GET_TRADE_TOKEN_ERROR: 999,
  RENEW_TRADE_TOKEN_ERROR: 998,
})

export const LiveAcRegStatus = numericTable({
  PENDING: 0,
  SUBMITTED: 1,
  APPROVED: 2,
  REJECTED: 3,
  CHECKED: 4,
  SYSTEM: 5,
  PENDING_DOCS: 6,
})

/** The broker's two legal entities. */
export const COMPANY_TYPE = { KP: 'KP', KPNX: 'KPNX' } as const
export const IB_PLATFORM = numericTable({ ALL: 0, MT4: 3, MT5: 5 })
export const AC_GROUP_TYPE = {
  STD: 'STD',
  ECN: 'ECN',
  PRO: 'PRO',
  CENT_STD: 'CENT-STD',
  CENT_PRO: 'CENT-PRO',
} as const
export const FILTER_BY = numericTable({
  NOTHING: 0,
  TODAY: 1,
  CURRENT_MONTH: 2,
  LAST_MONTH: 3,
  CURRENT_YEAR: 4,
  LAST_YEAR: 5,
})
export const PLATFORM_CODE = { MT4: 'MT4', MT5: 'MT5' } as const
export const ACCOUNT_GROUP = { ALL: 'ALL', STD: 'STD', ECN: 'ECN', PRO: 'PRO', PS: 'PS' } as const
export const TEAM_PERF_VIEW_TYPE = { TEAM: 'TEAM', IB: 'IB', CLIENT: 'CLIENT' } as const
export const ORDER_BY = { ASC: 'asc', DESC: 'desc' } as const

/** Kinds of inbox listing. */
export const INBOX_TYPE_ENUM = names('PROMOTION', 'ANNOUNCEMENT', 'MEMBER_MARGIN', 'MEMBER_TRADE')
/** Kinds of push notices. Those of promotions and announcements, with a language, also name the device's push tags. */
export const MESSAGE_TYPE_ENUM = names(
  'PROMOTION',
  'PROMOTION_EN',
  'PROMOTION_SC',
  'PROMOTION_TC',
  'ANNOUNCEMENT',
  'ANNOUNCEMENT_EN',
  'ANNOUNCEMENT_SC',
  'ANNOUNCEMENT_TC',
  'MEMBER_MARGIN',
  'MEMBER_MARGIN_EN',
  'MEMBER_MARGIN_SC',
  'MEMBER_MARGIN_TC',
  'MEMBER_TRADE_SUCCESS',
  'MEMBER_TRADE_SUCCESS_EN',
  'MEMBER_TRADE_SUCCESS_SC',
  'MEMBER_TRADE_SUCCESS_TC',
  'MEMBER_PROFIT',
  'MEMBER_PROFIT_EN',
  'MEMBER_PROFIT_SC',
  'MEMBER_PROFIT_TC',
  'MEMBER_LIQUIDATION',
  'MEMBER_LIQUIDATION_EN',
  'MEMBER_LIQUIDATION_SC',
  'MEMBER_LIQUIDATION_TC',
  'MESSAGE_SEND',
  'MESSAGE_APPROVE',
  'MESSAGE_INVITE',
)
/** The number that each kind of tag call carries to the push service. */
export const PUSH_TAG_ENUM = numericTable({ ADD_TAGS: 1, UPDATE_TAGS: 2, DELETE_TAGS: 3, DELETE_ALL_TAGS: 4 })

const firstAreas = ['86', '886', '852']

/** Choices for the telephone-area pickers: by name, with the three most asked-for in front. */
export function formatCountryList(list: { name: string; areaCode: string }[]) {
  const rank = ({ value }: { value: string }) => (firstAreas.indexOf(value) + 1 || 4) - 1
  return list
    .map(({ name, areaCode }) => ({ title: name, value: areaCode }))
    .sort((a, b) => rank(a) - rank(b) || (a.title < b.title ? -1 : Number(a.title > b.title)))
}
