import type { MarginInOutRow } from '@/core/api/useReport'

// The column that holds an amount says what kind of movement it is; the first one counts.
const columns = [
  ['deposit', 'deposit'],
  ['withdrawal', 'withdraw'],
  ['credit', 'credit'],
  ['adjustment', 'adjustment'],
  ['transfer', 'transfer'],
] as const

/** The names are those of the texts. */
export type AssetType = (typeof columns)[number][1]
export type AssetHistoryItem = { ref: MarginInOutRow['ref']; type: AssetType; price: number; exeTime: number }

/** Money that came or went; rows that move nothing are left out. */
export const formatAssetData = (rows: MarginInOutRow[]): AssetHistoryItem[] =>
  rows.flatMap(row => {
    const [column, type] = columns.find(([name]) => row[name]) ?? []
    return column && type ? [{ ref: row.ref, type, price: row[column], exeTime: row.exeTime }] : []
  })
