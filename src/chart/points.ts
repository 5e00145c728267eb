import type { ChartRecord } from './history'
import type { Bar, Tick } from './protocol'

type Side = 'BUY' | 'SELL'

/** The chart shows bids, which is the side "SELL". */
export const getCandleList = (side: Side, records: ChartRecord[]): Bar[] =>
  records.map(r =>
    side === 'SELL'
      ? { timestamp: r.recordTime, open: r.bidOpen, high: r.bidHigh, low: r.bidLow, close: r.bidClose }
      : { timestamp: r.recordTime, open: r.askOpen, high: r.askHigh, low: r.askLow, close: r.askClose },
  )

export const getTickList = (side: Side, records: ChartRecord[]): Tick[] =>
  records.map(r => ({ timestamp: r.recordTime, close: side === 'SELL' ? r.bidLow : r.askLow }))

/** Moves open and close towards each other by half of what the account's group pays on top of the spread. */
export const shifted = (record: ChartRecord, halfSpread: number): ChartRecord => ({
  ...record,
  bidOpen: record.bidOpen + halfSpread,
  askOpen: record.askOpen + halfSpread,
  bidClose: record.bidClose - halfSpread,
  askClose: record.askClose - halfSpread,
})
