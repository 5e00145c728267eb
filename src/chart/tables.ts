import type { TextKey } from '@/i18n'
import type { IconName } from '@/images'
import type { LineTool } from './protocol'

export type ChartType = 'CANDLE' | 'LINE' | 'OHLC'
export type CrossMode = 'NONE' | 'NORMAL'

/** The time scales in the order of their buttons, with the length of a bar in milliseconds. "T" draws ticks. */
export const timeScales = [
  { code: 'T', label: 'tradeDetail.time', period: 1000 },
  { code: 'M01', label: 'tradeDetail.1min', period: 60_000 },
  { code: 'M05', label: 'tradeDetail.5min', period: 300_000 },
  { code: 'M15', label: 'tradeDetail.15min', period: 900_000 },
  { code: 'M30', label: 'tradeDetail.30min', period: 1_800_000 },
  { code: 'H01', label: 'tradeDetail.1hour', period: 3_600_000 },
  { code: 'D01', label: 'tradeDetail.day', period: 86_400_000 },
  { code: 'W01', label: 'tradeDetail.week', period: 604_800_000 },
  { code: 'MN1', label: 'tradeDetail.month', period: 2_592_000_000 },
] as const
export type TimeScaleCode = (typeof timeScales)[number]['code']

export const PRICE_UP_COLOR = { GREEN: '#18A93E', RED: '#EF3936' } as const
export const PRICE_DOWN_COLOR = PRICE_UP_COLOR

/** The indicators in the order of their list; `name` is a text's key, `chartPane` what the page is told to clear. */
export const indicatorList = [
  { id: 'ADX', name: 'indicators.adx', chartPane: 'adx' },
  { id: 'ATR', name: 'indicators.atr', chartPane: 'atr' },
  { id: 'BB', name: 'indicators.bb', chartPane: 'candle_pane' },
  { id: 'CCI', name: 'indicators.cci', chartPane: 'cci' },
  { id: 'EMA', name: 'indicators.ema', chartPane: 'ema' },
  { id: 'MOM', name: 'indicators.mom', chartPane: 'MOM' },
  { id: 'RSI', name: 'indicators.rsi', chartPane: 'rsi' },
  { id: 'SAR', name: 'indicators.sar', chartPane: 'candle_pane' },
  { id: 'SD', name: 'indicators.sd', chartPane: 'sd' },
  { id: 'SMA', name: 'indicators.sma', chartPane: 'candle_pane' },
  { id: 'WPR', name: 'indicators.wpr', chartPane: 'WPR' },
] as const
export type IndicatorCode = (typeof indicatorList)[number]['id']
export const MAX_INDICATORS = 5

/** The drawing tools: the keys of their names, and their icons. */
export const TrendLineList: Record<LineTool, { name: TextKey; image: IconName }> = {
  segment: { name: 'trendLine.segment', image: 'lineSegment' },
  horizontalStraightLine: { name: 'trendLine.horizontalStraightLine', image: 'lineHorizontal' },
  rayLine: { name: 'trendLine.rayLine', image: 'lineRay' },
  verticalSegment: { name: 'trendLine.verticalSegment', image: 'lineSegment' },
  priceLine: { name: 'trendLine.priceLine', image: 'linePrice' },
}
export const lineColors = ['#2e68fa', '#D0648A'] as const
