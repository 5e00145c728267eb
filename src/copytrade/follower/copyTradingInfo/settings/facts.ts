// A subscription's settings in words. A code that we have no word for shows as it came.
import type { CopyTradeSubscription } from '@/core/api/useCopyTrade'
import { addNumberSeparator } from '@/core/util/format'
import { textsOf, translator } from '@/i18n'
import type { Fact } from '@/ui'
import { riskParameter, riskSubscriptionAction, riskTradingAction, titleOf } from '../../../codes'
import type { RiskRule } from '../../riskRules'

const t = textsOf('copyTrading.info.settings')
/**
 * The risk factor is handed over for the text to put in; the lookups that have none leave it
 * undefined.
 */
const lookUp = (key: string, defaultValue: string, riskFactor?: number) =>
  translator.lookUp(`copyTrading.info.settings.${key}`, { defaultValue, riskFactor })

// Volumes are texts as typed ("1.", "007") from the moment a change is accepted until the record is read again.

export function strategyFacts(strategy: CopyTradeSubscription['strategy']): Fact[] {
  // Without a strategy the three facts still stand there, with dashes as their fallbacks.
  const { type, riskRatio, direction } = strategy ?? {}
  // The second label depends on the type too, and falls back to the one for a fixed ratio. Number
  // tidies a ratio as typed: "1." shows as 1 and "007" as 7.
  return [
    [t('strategyType'), lookUp(`strategyTypes.${type}`, type ?? '-')],
    [lookUp(`strategyRiskRatio${type}`, t('strategyRiskRatioFixed')), riskRatio == null ? '-' : Number(riskRatio)],
    [t('strategyDirection'), lookUp(`strategyDirections.${direction}`, direction ?? '-')],
  ]
}

export function correctionFacts(correction: CopyTradeSubscription['correction']): Fact[] {
  const { action, riskFactor } = correction ?? {}
  // An empty text means no limit, just like null. Without that test Number('') would show it as a
  // limit of 0; a real 0 does count as a limit.
  const hasLimit = riskFactor != null && riskFactor !== ''
  return [
    [t('correction'), hasLimit ? lookUp(`corrections.${action}Msg`, String(riskFactor), Number(riskFactor)) : '-'],
  ]
}

/**
 * A threshold of 0 is kept, as the dash is for a missing one.
 */
export const ruleFacts = ({ parameter, threshold, subscriptionAction, tradingAction }: RiskRule): Fact[] => [
  [
    t('riskParameter'),
    `${titleOf(riskParameter(), parameter)}>$${threshold == null ? '-' : addNumberSeparator(threshold)}`,
  ],
  [t('riskSubscriptionAction'), titleOf(riskSubscriptionAction(), subscriptionAction)],
  [t('riskTradingAction'), titleOf(riskTradingAction(), tradingAction)],
]
