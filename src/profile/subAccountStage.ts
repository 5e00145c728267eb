import { tradingAcApi } from '@/core/api/useTradingAc'
import { isSubAccountOpen } from '@/core/applications'
import type { Chain } from '@/core/http/chain'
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
