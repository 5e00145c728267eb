/*
 * Builds the parts of export file names: the team scope, the current local time and a range of
 * days.
 */
import dayjs from 'dayjs'
import type { ReportSearchModel } from '@/core/api/reportTypes'

export const scopeOf = ({ teamMode }: ReportSearchModel) => (teamMode === true ? 'Direct' : 'All')
export const timeStamp = () => dayjs().format('YYYYMMDDHHmmss')
export const periodStamp = ({ fromDate, toDate }: { fromDate: string; toDate: string }) =>
  `${dayjs(fromDate).format('YYYYMMDD')}_${dayjs(toDate).format('YYYYMMDD')}`
