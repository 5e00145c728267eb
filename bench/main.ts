/*
 * Runs the measurements in the order of their list and prints what they found as one table. Each
 * gives finished rows, which already hold their texts and whether the goal is met, so only the
 * layout is done here. The table comes after the last measurement; if one throws, none is printed.
 */
import { closeBrowser } from '../e2e/app'
import { measureChart } from './chart'
import { measureExport, measureScrolling } from './lists'
import { measurePositions } from './positions'
import { measureQuotes, measureRows } from './quotes'
import { measureRoutes } from './routes'
import type { Row } from './row'
import { measureStart } from './start'
import { measureStorm } from './storm'

/** One measurement after another, so that none disturbs the next; each gives its rows. */
const measurements: (() => Promise<Row[]>)[] = [
  measureQuotes,
  measureRows,
  measureStorm,
  measurePositions,
  measureScrolling,
  measureExport,
  measureRoutes,
  measureStart,
  measureChart,
]

async function main() {
  const rows: Row[] = []
  for (const measure of measurements) rows.push(...(await measure()))
  await closeBrowser()
  const table = [
    ['', 'measured', 'against', 'ratio', 'goal', ''],
    ...rows.map(({ what, measured, against, ratio, goal, isMet }) => [
      ...[what, measured, against, ratio ? `${ratio.toFixed(2)} ×` : '', goal],
      isMet ? 'met' : 'MISSED',
    ]),
  ]
  // A column is as wide as its longest cell, the heading included. Rows without a ratio have an
  // empty cell there, which keeps the later columns in line.
  const widths = table[0]?.map((_, column) => Math.max(...table.map(line => line[column]?.length ?? 0))) ?? []
  console.log()
  for (const line of table) console.log(line.map((cell, column) => cell.padEnd(widths[column] ?? 0)).join('  '))
}
main()
