// The rules of the rebate rows that an invited sub-IB gets.
import Big from 'big.js'
import type { RebateRow } from '@/core/api/ibTypes'
import type { CommissionConfigRow } from '@/core/api/useCommission'
import { AC_GROUP_TYPE } from '@/core/constants'
import { checkNumberOnly } from '@/core/util/validate'

type Config = readonly CommissionConfigRow[]
const { STD, ECN, PRO, CENT_STD, CENT_PRO } = AC_GROUP_TYPE
const PER_LOT = 1

export const createEmptyRebateRow = (accountGroup: string): RebateRow => ({
  key: 1,
  accountGroup,
  product: '',
  turnover: 0,
  rebateMethod: 'O',
  rebateType: PER_LOT,
  rebateUnit: 'USD',
  amount: '0',
  maxRebate: 0,
})

/** A cent group has the rows of its plain one. */
export const plainGroup = (group: string) => (group === CENT_STD ? STD : group === CENT_PRO ? PRO : group)

/** The group whose rows show first. A cent group counts only where its plain one isn't there. */
export function firstGroup(groups: readonly string[]) {
  const first = groups.find(group => plainGroup(group) === group || !groups.includes(plainGroup(group)))
  return plainGroup(first || STD)
}

const lower = (text?: string | null) => String(text ?? '').toLowerCase()
const tiersOf = (config: Config, group: string) =>
  config.filter(({ clientGroup, rebateType }) => clientGroup === group && rebateType === PER_LOT)
const mapSymbolGroupToProduct = (group?: string | null) =>
  group === 'XAUUSD' ? 'GOLD' : group === 'XAGUSD' ? 'SILVER' : group

export const isProductInCommission = (product: string, group: string, config: Config) =>
  tiersOf(config, group).some(({ symbolGroup, productGroup }) =>
    [mapSymbolGroupToProduct(symbolGroup), productGroup].some(name => lower(name).includes(lower(product))),
  )

const isProductMatch = ({ symbolGroup }: CommissionConfigRow, product: string) =>
  lower(symbolGroup).includes(lower(product)) || lower(product).includes(lower(symbolGroup))

const findFallbackRebate = (tiers: Config, product: string) =>
  tiers.find(
    ({ symbolGroup, productGroup }) =>
      (product === 'FX' && (productGroup === 'FX' || productGroup === 'FX.ecn')) ||
      (product === 'GOLD' && symbolGroup === 'XAUUSD') ||
      (product === 'SILVER' && symbolGroup === 'XAGUSD'),
  )

/** The row with the cap of the highest tier that its turnover reaches. A cap only lowers, and one of 0 is none. */
export function applyMaxRebate(row: RebateRow, config: Config): RebateRow {
  const candidates = tiersOf(config, row.accountGroup)
  if (!candidates.length) return row
  const reached = candidates
    .filter(({ minLot }) => (row.turnover > 0 ? minLot <= row.turnover : minLot === 0))
    .sort((a, b) => b.minLot - a.minLot)
  const tier = reached.find(each => isProductMatch(each, row.product)) ?? findFallbackRebate(reached, row.product)
  const cap = tier?.rebateAmount
  return { ...row, maxRebate: cap, amount: cap && cap > 0 && cap <= Number(row.amount) ? String(cap) : row.amount }
}

/** Such as "100 %". Each link gets its own default rows, so one that a saved plan brings is no rebate of the user's. */
const isDefault = ({ rebateMethod, rebateUnit }: RebateRow) => rebateMethod === 'D' || rebateUnit === '%'
/** "STD" is the product of a default row. */
export const isUnfilled = (row: RebateRow) => !row.product || row.product === STD || isDefault(row)
export const duplicateKeyOf = ({ accountGroup, product }: RebateRow) => `${accountGroup}|${product}`

/** A group holds one row a product, whatever the turnovers. */
export function computeDuplicateRowKeys(rows: readonly RebateRow[]) {
  const keys = rows.filter(row => !isUnfilled(row)).map(duplicateKeyOf)
  return new Set(keys.filter((key, i) => keys.indexOf(key) !== i))
}

/**
 * The row after an edit, with the amount as the user left it: on its way to "100" a turnover passes "1" and "10", whose
 * lower caps take nothing away for good. What an amount's own field never showed isn't kept.
 */
export function editedRow(old: RebateRow, fields: Partial<RebateRow>, config: Config): RebateRow {
  // A percentage mustn't turn into as many dollars.
  const row = { ...(isDefault(old) ? { ...createEmptyRebateRow(old.accountGroup), key: old.key } : old), ...fields }
  return fields.amount === undefined ? row : { ...row, amount: applyMaxRebate(row, config).amount }
}

type Copying = { from: string; to: string; offered: readonly string[] }

/** Copies of one group's rows for another, as far as that offers their products. */
export const copiedRows = (rows: readonly RebateRow[], { from, to, offered }: Copying, now = Date.now()) =>
  rows
    .filter(({ accountGroup, product }) => accountGroup === from && offered.includes(product))
    .map((row, i) => ({ ...row, key: now + i, accountGroup: to }))

const defaultRow = (group: string): RebateRow => ({
  ...createEmptyRebateRow(group),
  ...{ key: 0, product: group, rebateMethod: 'D', rebateType: 0, rebateUnit: '%', amount: '100' },
})

/** A link without any row would invite a client: what stands in groups that it doesn't open is no row of it. */
const getDefaultCommissionSettings = (carried: readonly RebateRow[]) =>
  carried.length
    ? [STD, PRO].filter(group => carried.some(row => row.accountGroup === group)).map(defaultRow)
    : [defaultRow(STD)]

/** The user's rows in a link for these account groups. */
export function carriedRows(rows: readonly RebateRow[], groups: readonly string[]) {
  const opened = groups.map(plainGroup)
  return [...new Set([STD, ECN, PRO, ...opened])]
    .filter(group => opened.includes(group))
    .flatMap(group => rows.filter(row => row.accountGroup === group && !isUnfilled(row)))
}

/** The rows that a link for these account groups holds. */
export function rowsForLink(rows: readonly RebateRow[], groups: readonly string[]) {
  const carried = carriedRows(rows, groups)
  const own = carried.map(({ key, accountGroup, product, turnover, amount, maxRebate }) => ({
    ...createEmptyRebateRow(accountGroup),
    ...{ key, product, turnover: turnover ?? 0, amount: amount || '0', maxRebate: maxRebate ?? 0 },
  }))
  return [...own, ...getDefaultCommissionSettings(carried)]
}

/** Nothing for a text that the field ignores. */
export function typedTurnover(typed: string) {
  const text = typed.replace(' ', '')
  return text === '' || checkNumberOnly(text) ? Number(text) : undefined
}

/** "12." as "12", never with an exponent. */
export const writtenOut = (amount: string) => (checkNumberOnly(amount) ? new Big(amount).toFixed() : '0')

/** Many keyboards have a comma where others have the decimal point. */
export function typedAmount(typed: string) {
  const text = typed.replace(' ', '').replace(',', '.')
  return checkNumberOnly(text) && !/^0\d/.test(text) ? text : writtenOut(text)
}
