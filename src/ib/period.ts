import dayjs from 'dayjs'

/** What the portal shows until a period is chosen: today and the seven days before, as ISO texts. */
export const firstPeriod = () => ({
  startDate: dayjs().subtract(7, 'day').startOf('day').toISOString(),
  endDate: dayjs().endOf('day').toISOString(),
})

/** The day of an instant on the phone's calendar, "YYYY-MM-DD"; empty for what is no date. */
export const localDay = (instant: string) => (dayjs(instant).isValid() ? dayjs(instant).format('YYYY-MM-DD') : '')
