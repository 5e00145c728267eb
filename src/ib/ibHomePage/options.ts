/*
 * Defines the choices that the dashboard offers and works out which days a date chip stands for.
 * periodOf derives a period from the filter and the clock, and isOver derives it again later and
 * compares it with the period that was loaded, which tells the dashboard when to load anew. Lists
 * with translated titles are functions, so the titles are looked up at each call and not once at
 * import.
 */
import dayjs from 'dayjs'
import { FILTER_BY } from '@/core/constants'
import { names } from '@/core/util/tables'
import { textsOf } from '@/i18n'
import { localDay } from '../period'

const t = textsOf('ibHome')

/**
 * Each value equals its key, so the keyof types below fit both the constants and plain texts like
 * 'TEAM'.
 */
export const TEAM_PERFORMANCE_TYPE = names('PERSONAL', 'TEAM')
/** All clients, the direct ones, the indirect ones. */
export const TEAM_PERFORMANCE_MODE = names('A', 'D', 'I')

export type PerformanceChoice = {
  performanceType: keyof typeof TEAM_PERFORMANCE_TYPE
  performanceMode: keyof typeof TEAM_PERFORMANCE_MODE
  performanceUscOrUsd: 'USD' | 'USC'
}

export const dropdownSelfOrTeamType = () => [
  { title: t('selfPerformance'), value: TEAM_PERFORMANCE_TYPE.PERSONAL },
  { title: t('teamPerformance'), value: TEAM_PERFORMANCE_TYPE.TEAM },
]
export const dropdownSelfOrTeamMode = () => [
  { title: t('all'), value: TEAM_PERFORMANCE_MODE.A },
  { title: t('direct'), value: TEAM_PERFORMANCE_MODE.D },
  { title: t('inDirect'), value: TEAM_PERFORMANCE_MODE.I },
]
/**
 * Currency codes aren't translated, so this list can be a constant.
 */
export const dropdownUSDOrUSC = [
  { title: 'USD', value: 'USD' },
  { title: 'USC', value: 'USC' },
] as const

/**
 * FILTER_BY.NOTHING has no entry: it goes with dates picked by hand.
 */
export const dateFilterTabs = (): { title: string; value: number }[] => [
  { title: t('today'), value: FILTER_BY.TODAY },
  { title: t('currentMonth'), value: FILTER_BY.CURRENT_MONTH },
  { title: t('lastMonth'), value: FILTER_BY.LAST_MONTH },
  { title: t('currentYear'), value: FILTER_BY.CURRENT_YEAR },
  { title: t('lastYear'), value: FILTER_BY.LAST_YEAR },
]

/** The period of a chip, on the phone's calendar, as ISO texts. */
export function periodOf(filterBy: number, now = dayjs()) {
  // dayjs cuts the day to fit the month: 31 March 2024 less a month is 29 February, so startOf and
  // endOf below work on the right month.
  const [lastMonth, lastYear] = [now.subtract(1, 'month'), now.subtract(1, 'year')]
  // The current year ends now, but the current month runs to its last day. After a night the
  // year's period therefore counts as over, while the month's holds until the month changes.
  const periods: Record<number, dayjs.Dayjs[]> = {
    [FILTER_BY.TODAY]: [now, now],
    [FILTER_BY.CURRENT_MONTH]: [now.startOf('month'), now.endOf('month')],
    [FILTER_BY.LAST_MONTH]: [lastMonth.startOf('month'), lastMonth.endOf('month')],
    [FILTER_BY.CURRENT_YEAR]: [now.startOf('year'), now],
    [FILTER_BY.LAST_YEAR]: [lastYear.startOf('year'), lastYear.endOf('year')],
  }
  // A filter without an entry gives two empty texts instead of an error.
  const [startDate = '', endDate = ''] = periods[filterBy]?.map(end => end.toISOString()) ?? []
  return { startDate, endDate }
}

type Period = { filterBy: number; startDate: string; endDate: string }
/** Whether the chip of a period means other days by now, as "today" does after a night. */
export function isOver({ filterBy, startDate, endDate }: Period) {
  const now = periodOf(filterBy)
  // Days are compared, not moments: the ISO texts of "today" differ with each call.
  const isSame = localDay(now.startDate) === localDay(startDate) && localDay(now.endDate) === localDay(endDate)
  // Dates picked by hand don't move with the clock, so they are never over.
  return filterBy !== FILTER_BY.NOTHING && !isSame
}
