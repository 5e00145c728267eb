import { TradeToastType } from '@/core/routes'
import { holder } from '@/core/state/holder'
import { translator } from '@/i18n'
import { MT4_RETURN_CODE } from './protocol'

type Kind = keyof typeof TradeToastType
/** The `id` tells a toast from an earlier one with the same text. */
type Shown = { type: Kind; msgId: string | number; id: number }
const nothing: Shown = { type: TradeToastType.EMPTY, msgId: '', id: 0 }
let lastId = 0

export const tradingToastStore = holder<Shown>(() => nothing)
export const hideTradingToast = () => tradingToastStore.setState(nothing, true)

/**
 * Tells at the top of the screen what became of an order. A success shows its text; a failure shows the text of its
 * return code, or its own text when it isn't a code. A newer toast takes the place of the last.
 */
export function showTradingToast(given: {
  type: Kind
  props?: { msgId?: string | number }
  visibilityTime?: number
  autoHide?: boolean
}) {
  const { type, props, visibilityTime = 5000, autoHide = true } = given
  lastId += 1
  const shown = { type, msgId: props?.msgId ?? '', id: lastId }
  tradingToastStore.setState(shown, true)
  if (autoHide) setTimeout(() => tradingToastStore.getState() === shown && hideTradingToast(), visibilityTime)
}

/** The text of a return code; a code without one gets the general text with its number. */
export function failureText(code: string | number) {
  if (!/^-?\d+$/.test(String(code))) return String(code)
  const general = translator.lookUp(`tradeMessage.error.${MT4_RETURN_CODE.GENERAL_ERROR}`)
  return translator.lookUp(`tradeMessage.error.${code}`, { defaultValue: `${general}(${code})` })
}
