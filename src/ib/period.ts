import dayjs from 'dayjs'
import { formatTime } from '@/core/util/time'

/** What the portal shows until a period is chosen: today and the seven days before, as ISO texts. */
export const firstPeriod = () => ({
  startDate: dayjs().subtract(7, 'day').startOf('day').toISOString(),
  endDate: dayjs().endOf('day').toISOString(),
})

/** The day of an instant on the phone's calendar, "YYYY-MM-DD"; empty for what is no date. */
export const localDay = (instant: string) => formatTime(instant, 'YYYY-MM-DD')
