// What the user has chosen for the price chart. The settings are held twice: as the chart draws with them, and in
// `cache` as the settings screens edit them until they are saved. Time scale and trend lines are stored at each change.
import { holder } from '@/core/state/holder'
import { CHART_KEY, getData, storeData } from '@/core/storage'
import { storedField } from '@/core/storage/storedField'
import { isRecord, isText } from '@/core/util/is'
import type { TrendLine } from './protocol'
import { type ChartType, type CrossMode, type IndicatorCode, type TimeScaleCode, timeScales } from './tables'

export type ChartSettings = {
  CHART_TYPE: ChartType
  CROSS_MODE: CrossMode
  PRICE_UP_COLOR: string
  PRICE_DOWN_COLOR: string
  IS_INDICATOR_ON: boolean
  INDICATOR: IndicatorCode[]
  SHOULD_KEEP_ALL_TREND_LINE: boolean
  SHOULD_KEEP_TREND_LINE: boolean
  KEPT_TREND_LINE_COUNT: number
}
const defaults: ChartSettings = {
  CHART_TYPE: 'CANDLE',
  CROSS_MODE: 'NONE',
  PRICE_UP_COLOR: '#EF3936',
  PRICE_DOWN_COLOR: '#18A93E',
  IS_INDICATOR_ON: false,
  INDICATOR: [],
  SHOULD_KEEP_ALL_TREND_LINE: true,
  SHOULD_KEEP_TREND_LINE: true,
  KEPT_TREND_LINE_COUNT: 20,
}
const keys = Object.keys(defaults) as (keyof ChartSettings)[]

/** By symbol, each symbol's lines in the order drawn. */
export type TrendLines = Record<string, TrendLine[]>

/** A stored setting, or nothing where the default counts. `false` and 0 are settings. */
export function parseValue(text: string | undefined): unknown {
  try {
    const value: unknown = text ? JSON.parse(text) : undefined
    return value === '' || value === null ? undefined : value
  } catch {
    return undefined
  }
}

function linesFrom(stored: unknown): TrendLines {
  if (!isRecord(stored)) return {}
  const isLine = (line: unknown) => isRecord(line) && isText(line.id)
  const lists = Object.entries(stored).map(([symbol, lines]) => [
    symbol,
    Array.isArray(lines) ? lines.filter(isLine) : [],
  ])
  return Object.fromEntries(lists)
}

/** The same indicators in another order are no change. */
function isSame(a: unknown, b: unknown) {
  if (!Array.isArray(a) || !Array.isArray(b)) return a === b
  return a.every(item => b.includes(item)) && b.every(item => a.includes(item))
}

type Edit<K extends keyof ChartSettings> = (value: ChartSettings[K]) => void
/** The settings themselves are absent until they have been read. */
type ChartSetting = Partial<ChartSettings> & {
  cache: Partial<ChartSettings>
  isDirty: boolean
  setChartType: Edit<'CHART_TYPE'>
  setCrossMode: Edit<'CROSS_MODE'>
  setPriceUpColor: Edit<'PRICE_UP_COLOR'>
  setPriceDownColor: Edit<'PRICE_DOWN_COLOR'>
  setIsIndicatorOn: Edit<'IS_INDICATOR_ON'>
  setIndicator: Edit<'INDICATOR'>
  setShouldKeepAllTrendLine: Edit<'SHOULD_KEEP_ALL_TREND_LINE'>
  setShouldKeepTrendLine: Edit<'SHOULD_KEEP_TREND_LINE'>
  setKeptTrendLineCount: Edit<'KEPT_TREND_LINE_COUNT'>
  /** Takes the edits over and stores them; resolves when all is written. */
  confirm: () => Promise<void>
  /** Drops the edits. */
  reset: () => void
  TIME_SCALE_CODE: TimeScaleCode
  TREND_LINE: TrendLines
  /** Without a value both remove what is stored. */
  setTimeScaleCode: (code?: TimeScaleCode) => void
  setTrendLine: (lines?: TrendLines) => void
  initData: () => Promise<void>
}

const scaleFrom = (text: string) => {
  const value = parseValue(text) ?? text // stored bare, but JSON is understood as well
  return timeScales.find(({ code }) => code === value)?.code
}

export const chartSettingStore = holder<ChartSetting>(() => {
  const scale = storedField(CHART_KEY.TIME_SCALE_CODE)
  const lines = storedField(CHART_KEY.TREND_LINE)
  const get = () => chartSettingStore.getState()
  const set = (change: Partial<ChartSetting>) => chartSettingStore.setState(change)
  function edit(change: Partial<ChartSettings>) {
    const state = get()
    const cache = { ...state.cache, ...change }
    set({ cache, isDirty: state.CHART_TYPE !== undefined && keys.some(key => !isSame(state[key], cache[key])) })
  }
  const setterOf = <K extends keyof ChartSettings>(key: K) => {
    const setter: Edit<K> = value => edit({ [key]: value })
    return setter
  }
  return {
    cache: {},
    isDirty: false,
    setChartType: setterOf('CHART_TYPE'),
    setCrossMode: setterOf('CROSS_MODE'),
    setPriceUpColor: setterOf('PRICE_UP_COLOR'),
    setPriceDownColor: setterOf('PRICE_DOWN_COLOR'),
    setIsIndicatorOn: setterOf('IS_INDICATOR_ON'),
    setIndicator: setterOf('INDICATOR'),
    setShouldKeepAllTrendLine: setterOf('SHOULD_KEEP_ALL_TREND_LINE'),
    setShouldKeepTrendLine: setterOf('SHOULD_KEEP_TREND_LINE'),
    setKeptTrendLineCount: setterOf('KEPT_TREND_LINE_COUNT'),
    async confirm() {
      const { cache } = get()
      set({ ...cache, isDirty: false })
      const given = Object.entries(cache).filter(([, value]) => value != null)
      await Promise.all(given.map(([key, value]) => storeData(key, JSON.stringify(value))))
    },
    reset() {
      const state = get()
      set({ cache: Object.fromEntries(keys.map(key => [key, state[key]])), isDirty: false })
    },
    TIME_SCALE_CODE: 'H01',
    TREND_LINE: {},
    setTimeScaleCode(code) {
      scale.write(code)
      set({ TIME_SCALE_CODE: code ?? 'H01' })
    },
    setTrendLine(next) {
      lines.write(next)
      set({ TREND_LINE: next ?? {} })
    },
    async initData() {
      const [storedScale, storedLines, ...values] = await Promise.all([
        scale.restore(scaleFrom),
        lines.restore(),
        ...keys.map(async key => parseValue(await getData(key)) ?? defaults[key]),
      ])
      if (storedScale?.value) set({ TIME_SCALE_CODE: storedScale.value as TimeScaleCode })
      if (storedLines) set({ TREND_LINE: linesFrom(storedLines.value) })
      const settings = Object.fromEntries(keys.map((key, i) => [key, values[i]])) as ChartSettings
      if (!Array.isArray(settings.INDICATOR)) settings.INDICATOR = []
      if (get().CHART_TYPE === undefined) set(settings)
      edit({ ...settings, ...get().cache })
    },
  }
})
export const useChartSetting = chartSettingStore
/** Hands out the store to code that is given a context. */
export const ChartSettingContext = chartSettingStore
