export { QuickTrading } from './QuickTrading'
export { TradeModeSettingModal } from './TradeModeSettingModal'
