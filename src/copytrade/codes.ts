// The portal's vocabulary, and the choices that the forms offer of it. Lists are made at each call: their titles
// follow the language.
import { textsOf, translator } from '@/i18n'

export const CopyTradeRole = { CLIENT: 'client', FOLLOWER: 'follower', PROVIDER: 'provider' } as const
export type CopyTradeRole = (typeof CopyTradeRole)[keyof typeof CopyTradeRole]

/** What becomes of a copy that would be larger than the subscription allows. */
export const CopyTradeCorrectAction = { SCALE_DOWN: 'ScaleDown', SKIP: 'Skip' } as const
export const CopyTradeRiskParameter = {
  TOTAL_LOSS: 'TotalLoss',
  TOTAL_PROFIT: 'TotalProfit',
  FLOATING_LOSS: 'FloatingLoss',
} as const
export const CopyTradeRiskSubscriptionAction = { KEEP: 'Keep', SUSPEND: 'Suspend', UNSUBSCRIBE: 'Unsubscribe' } as const
export const CopyTradeRiskTradingAction = {
  CLOSE_ALL: 'CloseAll',
  /** One by one, the largest loss first, until the losses are below the trigger value. */
  CLOSE_UNPROFITABLE: 'CloseUnprofitable',
  CLOSE_ALL_UNPROFITABLE: 'CloseAllUnprofitable',
  KEEP_ALL: 'KeepAll',
} as const
export const CopyTradeOpenDirection = { BUY: 'Buy', SELL: 'Sell' } as const
export const CopyTradeChartDetalization = { DAILY: 'Daily', DETAILED: 'Detailed' } as const
export type CopyTradeChartDetalization = (typeof CopyTradeChartDetalization)[keyof typeof CopyTradeChartDetalization]
export const CopyTradeStrategyType = { MULTIPLY: 'Multiply', FIXED: 'Fixed' } as const
export const CopyTradeStrategyDirection = { DIRECT: 'Direct', REVERSE: 'Reverse' } as const
export const CopyTradeOfferInterval = {
  DAILY: 'Daily',
  WEEKLY: 'Weekly',
  MONTHLY: 'Monthly',
  PER_TRADE: 'PerTrade',
} as const

export type Option = { title: string; value: string }

const setting = textsOf('copyTrading.setting')
const settings = textsOf('copyTrading.info.settings')

export const followMethodtype = (): Option[] => [
  { title: setting('multiply'), value: CopyTradeStrategyType.MULTIPLY },
  { title: setting('fixed'), value: CopyTradeStrategyType.FIXED },
]

export const copyDirection = (): Option[] => [
  { title: setting('direct'), value: CopyTradeStrategyDirection.DIRECT },
  { title: setting('reverse'), value: CopyTradeStrategyDirection.REVERSE },
]

export const correctionAction = (): Option[] => [
  { title: settings('corrections.skip'), value: CopyTradeCorrectAction.SKIP },
  { title: settings('corrections.scaleDown'), value: CopyTradeCorrectAction.SCALE_DOWN },
]

export const riskParameter = (): Option[] =>
  Object.values(CopyTradeRiskParameter).map(value => ({ title: settings(`riskParameters.${value}`), value }))

/** A total that is reached stays reached: its rule can neither let the copying go on nor close just enough positions. */
const isTotal = (parameter?: string) => !!parameter && parameter !== CopyTradeRiskParameter.FLOATING_LOSS

export function riskSubscriptionAction(parameter?: string): Option[] {
  const { KEEP, SUSPEND, UNSUBSCRIBE } = CopyTradeRiskSubscriptionAction
  return [KEEP, SUSPEND, UNSUBSCRIBE]
    .filter(value => value !== KEEP || !isTotal(parameter))
    .map(value => ({ title: settings(`riskSubscriptionActions.${value}`), value }))
}

export function riskTradingAction(parameter?: string): Option[] {
  const { KEEP_ALL, CLOSE_ALL, CLOSE_UNPROFITABLE, CLOSE_ALL_UNPROFITABLE } = CopyTradeRiskTradingAction
  return [KEEP_ALL, CLOSE_ALL, CLOSE_UNPROFITABLE, CLOSE_ALL_UNPROFITABLE]
    .filter(value => value !== CLOSE_UNPROFITABLE || !isTotal(parameter))
    .map(value => ({ title: settings(`riskTradingActions.${value}`), value }))
}

export function offerInterval(): Option[] {
  const { PER_TRADE, DAILY, WEEKLY, MONTHLY } = CopyTradeOfferInterval
  return [PER_TRADE, DAILY, WEEKLY, MONTHLY].map(value => ({
    title: translator.t(`copyTrading.info.overview.offerInterval.${value}`),
    value,
  }))
}

/** The title of a stored value; a code that we have no word for shows as it came. */
export const titleOf = (options: Option[], value?: string | null) =>
  options.find(option => option.value === value)?.title ?? value ?? ''
