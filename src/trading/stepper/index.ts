export { TradeField } from './TradeField'
export { TradeInput } from './TradeInput'
