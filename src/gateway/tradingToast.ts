import { TradeToastType } from '@/core/routes'
import { holder } from '@/core/state/holder'
import { translator } from '@/i18n'
import { MT4_RETURN_CODE } from './protocol'

type Kind = keyof typeof TradeToastType
/** The `id` tells a toast from an earlier one with the same text. A lasting one stays until it is hidden. */
type Shown = { type: Kind; msgId: string | number; id: number; isLasting: boolean }
const nothing: Shown = { type: TradeToastType.EMPTY, msgId: '', id: 0, isLasting: false }
let lastId = 0

export const tradingToastStore = holder<Shown>(() => nothing)
const isNetworkShown = () => Number(tradingToastStore.getState().msgId) === MT4_RETURN_CODE.NETWORK_ERROR

export function hideTradingToast() {
  if (isNetworkShown()) networkStore.setState({ isDown: false })
  tradingToastStore.setState(nothing, true)
  if (networkStore.getState().isDown) showNetworkToast()
}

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
  const shown = { type, msgId: props?.msgId ?? '', id: lastId, isLasting: !autoHide }
  tradingToastStore.setState(shown, true)
  if (autoHide) setTimeout(() => tradingToastStore.getState() === shown && hideTradingToast(), visibilityTime)
}

// An order's toast keeps its 5 seconds, whatever the network does meanwhile.
const networkStore = holder(() => ({ isDown: false }))

/** Says that the network is gone until it is hidden. */
export function showNetworkToast() {
  networkStore.setState({ isDown: true })
  if (tradingToastStore.getState().type !== TradeToastType.EMPTY) return
  showTradingToast({ type: TradeToastType.FAIL, props: { msgId: MT4_RETURN_CODE.NETWORK_ERROR }, autoHide: false })
}
export function hideNetworkToast() {
  networkStore.setState({ isDown: false })
  if (isNetworkShown()) hideTradingToast()
}

/** The text of a return code; a code without one gets the general text with its number. */
export function failureText(code: string | number) {
  if (!/^-?\d+$/.test(String(code))) return String(code)
  const general = translator.lookUp(`tradeMessage.error.${MT4_RETURN_CODE.GENERAL_ERROR}`)
  return translator.lookUp(`tradeMessage.error.${code}`, { defaultValue: `${general}(${code})` })
}
