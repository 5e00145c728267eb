import type { DateParts, TradeHistoryRecord, TradeHistoryRecordV2 } from '@/core/api/useReport'

/** The moment that a list of year, month, day and so on names on the phone's clock. */
export function dateArrayToMillis(parts?: DateParts | null) {
  if (!parts || parts.length < 3) return undefined
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, nanoseconds = 0] = parts
  return new Date(year, (month || 1) - 1, day, hour, minute, second, Math.floor(nanoseconds / 1e6)).getTime()
}

/** A row of the report's second version in the form in which every closed trade is shown. */
export const convertV2ToV1 = ({ ref, platformRemarks, ...row }: TradeHistoryRecordV2): TradeHistoryRecord => ({
  ...row,
  ticket: ref,
  cltCode: Number(row.cltCode),
  openTime: dateArrayToMillis(row.openTime) ?? 0,
  closeTime: dateArrayToMillis(row.closeTime) ?? null,
  comment: platformRemarks ?? null,
})

/** Each ticket once, as it came first; the newest close first, what has no close time last. */
export function mergeTrades(loaded: TradeHistoryRecord[], added: TradeHistoryRecord[]) {
  const byTicket = new Map<number, TradeHistoryRecord>()
  for (const trade of [...loaded, ...added]) if (!byTicket.has(trade.ticket)) byTicket.set(trade.ticket, trade)
  const closed = ({ closeTime }: TradeHistoryRecord) => (closeTime ? new Date(closeTime).getTime() : 0)
  return [...byTicket.values()].sort((a, b) => closed(b) - closed(a))
}
