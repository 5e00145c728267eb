import { act, fireEvent, openRoute, press, renderScreen, screen } from '@/testing'
import { AddIndicator } from '../addIndicator/AddIndicator'
import { chartSettingStore } from '../chartSetting'
import { IndicatorList } from '../indicatorList/IndicatorList'
import { TrendLineHistory } from '../trendLineHistory/TrendLineHistory'
import { ChartSettings } from './ChartSettings'

jest.mock('@/core/config', () => ({
  config: { ...jest.requireActual('@/core/config').config, PHASE2_CHART_FEATURE_ENABLE: '1' },
}))
const state = () => chartSettingStore.getState()
const isSaveOff = () => screen.getByRole('button', { name: 'Save' }).props.accessibilityState.disabled
const choose = (name: string) => act(async () => fireEvent.press(screen.getByRole('radio', { name })))

beforeEach(() => state().initData())

test('Save is there for a change, and leaving without it drops the change', async () => {
  const { unmount } = renderScreen('CHART_SETTINGS', ChartSettings)
  expect(isSaveOff()).toBe(true)
  await choose('line')
  expect(isSaveOff()).toBe(false)
  await choose('candle')
  expect(isSaveOff()).toBe(true)
  await choose('OHLC')
  await press('Save')
  expect(isSaveOff()).toBe(true)
  expect(state().CHART_TYPE).toBe('OHLC')
  await choose('Move Crosshair')
  unmount()
  expect(state()).toMatchObject({ CROSS_MODE: 'NONE', cache: { CROSS_MODE: 'NONE', CHART_TYPE: 'OHLC' } })
})

test('the number of lines to keep', () => {
  renderScreen('CHART_SETTINGS', ChartSettings)
  const field = () => screen.getByLabelText('Max Number of Trend Line Storage')
  for (const [typed, shown] of [
    ['', '0'],
    ['05', '5'],
    ['x', '5'],
  ]) {
    fireEvent.changeText(field(), typed)
    expect(field().props.value).toBe(shown)
  }
})

test('up to five indicators are chosen, the newest last', async () => {
  renderScreen('ADD_INDICATOR', AddIndicator)
  for (const id of ['WPR', 'ADX', 'ATR', 'BB', 'CCI', 'EMA', 'ADX', 'EMA']) await press(new RegExp(`^${id}\\(`))
  expect(state().cache.INDICATOR).toEqual(['WPR', 'ATR', 'BB', 'CCI', 'EMA'])
  for (const [text, found] of [
    ['SD', ['SD(Standard Deviation)']],
    ['Average True', ['ATR(Average True Range Indicator)']],
    ['(', []],
  ] as const) {
    fireEvent.changeText(screen.getByPlaceholderText('Search Technical Indicators'), text)
    expect(screen.queryAllByText(/^[A-Z]+\(/).map(({ props }) => props.children)).toEqual(found)
  }
})

test('the indicator list shows what is chosen and leads to the others', async () => {
  state().setIndicator(['RSI', 'XXX' as never])
  renderScreen('INDICATOR_LIST', IndicatorList, undefined, ['ADD_INDICATOR'])
  expect(screen.getAllByText(/\(/).map(({ props }) => props.children)).toEqual(['RSI(Relative Strength Index)'])
  fireEvent.press(screen.getByRole('switch'))
  expect(state().cache.IS_INDICATOR_ON).toBe(true)
  await press('Add Technical Indicators')
  expect(openRoute()?.name).toBe('ADD_INDICATOR')
})

test('the record tells of every line, deleted ones too', async () => {
  const line = { name: 'rayLine', points: [], visible: true } as const
  const timestamp = new Date(2026, 0, 5, 9, 30, 15).toISOString()
  state().setTrendLine({
    'EURUSD-': [
      { ...line, id: 'a', points: [], timestamp },
      { ...line, id: 'b', points: [], isSoftDelected: true },
    ],
  })
  renderScreen('TREND_LINE_HISTORY', TrendLineHistory)
  expect(screen.queryByText(/名稱/)).toBeNull()
  await press('EURUSD-')
  expect(screen.getAllByText(/：/).map(({ props }) => props.children)).toEqual([
    ...['名稱：Ray', '加入時間：2026-01-05 09:30:15', '可見：Yes', '已刪除：No'],
    ...['名稱：Ray', '加入時間：N/A', '可見：Yes', '已刪除：Yes'],
  ])
})
