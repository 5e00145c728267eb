import type { CopyTradeRiskRule, CopyTradeSubscription } from '@/core/api/useCopyTrade'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'

/** A rule as it was read: parts of it may be missing. */
export type RiskRule = NonNullable<NonNullable<CopyTradeSubscription['risks']>['rules']>[number]

const isWhole = (rule: RiskRule): rule is CopyTradeRiskRule =>
  !!rule.parameter && rule.threshold != null && !!rule.subscriptionAction && !!rule.tradingAction

/**
 * The rules as the portal takes them back. It takes the whole list at once, so one rule that was read in part only would
 * lose its protection with any change to another: then there is nothing to send, and the user is told.
 */
export function rulesToSend(rules: RiskRule[]) {
  if (rules.every(isWhole)) return rules
  toast(translator.t('alert.unexpectedError'))
  return undefined
}
