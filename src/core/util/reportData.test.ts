import dayjs from 'dayjs'
import { type ReportValueKind, renderReportData } from './reportData'

const here = (instant: string) => dayjs(instant).format('YYYY-MM-DD HH:mm:ss')

test.each<[unknown, ReportValueKind | undefined, string]>([
  [0, 'action', 'Buy'],
  ['0', 'action', 'Sell'],
  ['B', 'buySell', 'Buy'],
  ['b', 'buySell', 'Sell'],
  [0, 'entry', 'Close'],
  [undefined, 'entry', 'New'],
  ['1234.5', 'amount', '1,234.50'],
  [-0.1, 'amount', '-0.10'],
  ['abc', 'amount', '0.00'],
  [[2024, 1, 31, 23, 30], 'date', here('2024-01-31T23:30:00Z')],
  [[2024, 3, 5], 'date', '2024-03-05 00:00:00'],
  [[2024, 13, 1], 'date', ''],
  [[2023, 2, 29], 'date', ''],
  [[2024, 1], 'date', ''],
  [1709647629000, 'date', here('2024-03-05T14:07:09Z')],
  ['2024-03-05T14:07:09.123-03:30', 'date', here('2024-03-05T17:37:09Z')],
  ['2024-03-05T14:07:09.000+0800', 'date', here('2024-03-05T06:07:09Z')],
  ['2024-03-05', 'date', '2024-03-05 00:00:00'],
  ['2024-02-30', 'date', ''],
  ['soon', 'date', ''],
  [null, 'date', ''],
  ['2024-03-05 14:07:09', 'MT4_Date', '2024-03-05 14:07:09'],
  ['20240305T140709Z', 'MT4_Date', here('2024-03-05T14:07:09Z')],
  ['05/03/2024', 'MT4_Date', ''],
  [1709647629000, 'MT4_Date', ''],
  [1.5, undefined, '1.5'],
  [null, undefined, ''],
])('%j as %s reads %j', (value, kind, text) => expect(renderReportData(value, kind)).toBe(text))

test('options match by text, and an unknown code reads empty', () => {
  const options = [{ value: '0', label: 'Close' }]
  expect([0, 1].map(code => renderReportData(code, undefined, options))).toEqual(['Close', ''])
})
