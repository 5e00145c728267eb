import { tradingAcApi } from '@/core/api/useTradingAc'
import { isSubAccountOpen } from '@/core/applications'
import type { Chain } from '@/core/http/chain'
import type { Outcome } from '@/core/http/operation'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'

/** Asks whether the client may apply for a further account now; if not, he has been told why. */
export async function mayApplyForSubAccount({ ask }: Chain) {
  const stage = await ask(tradingAcApi.getSubTradingApplicationStage, {})
  if (!stage) return false
  if (!isSubAccountOpen(stage.data)) return true
  toast(translator.t('switchTradeAccountStep1.reviewing'))
  return false
}

/** The client's application that isn't approved yet, if there is one. */
export async function findOpenSubAccount({ tell }: Chain): Promise<Outcome<object | undefined>> {
  const stage = await tell(tradingAcApi.getSubTradingApplicationStage, {})
  return stage.kind === 'done' ? { kind: 'done', data: isSubAccountOpen(stage.data) ? stage.data : undefined } : stage
}
