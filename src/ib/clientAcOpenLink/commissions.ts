// The commissions that a client's link carries: one option in each of four fields, some of which move together.
import type { TermConfigEntry } from '@/core/api/ibTypes'
import { AC_GROUP_TYPE } from '@/core/constants'
import { keptOrFirst, termOf } from '../invitation/terms'

/** `name` is the key of the term that gives the options. */
const fields = [
  { name: 'COMM_FX', title: 'clientOpenLink.fx', payloadKey: 'COMMISSION_FX' },
  { name: 'COMM_BUL', title: 'clientOpenLink.bul', payloadKey: 'COMMISSION_BUL' },
  { name: 'COMM_CFD', title: 'clientOpenLink.cfd', payloadKey: 'COMMISSION_CFD' },
  { name: 'COMM_OIL', title: 'clientOpenLink.oil', payloadKey: 'COMMISSION_OIL' },
] as const
export type FieldName = (typeof fields)[number]['name']
export type Selections = Partial<Record<FieldName, string>>

/** "term:A, B;dependency:OIL" offers A and B, and links the field with COMM_OIL. */
export function parseCommConfig(text: string) {
  const parts = new Map(
    text
      .split(';')
      .map(part => part.split(':') as [string, string?])
      .map(([name, value]) => [name, value]),
  )
  const linked = parts.get('dependency')
  const values = (parts.get('term') ?? '').split(',').map(piece => piece.trim())
  return {
    options: values.filter(Boolean).map(value => ({ title: value, value })),
    dependency: linked ? `COMM_${linked.trim()}` : undefined,
  }
}

/** The four fields under these terms. A selection stays as long as it is offered. */
export const commissionFields = (terms: readonly TermConfigEntry[], selections: Selections) =>
  fields.map(field => {
    const { options, dependency } = parseCommConfig(termOf(terms, field.name))
    const selected = keptOrFirst(options, selections[field.name] ?? '')
    const isDisabled = !options.length || (options.length === 1 && selected === '0')
    return { ...field, options, dependency, selected, isDisabled }
  })
type CommissionField = ReturnType<typeof commissionFields>[number]

export const selectionsOf = (all: CommissionField[]): Selections =>
  Object.fromEntries(all.map(({ name, selected }) => [name, selected]))

/** The selections after a choice: the fields directly linked with it take their option of the same position. */
export function withChoice(all: CommissionField[], name: FieldName, value: string): Selections {
  const chosen = all.find(field => field.name === name)
  const place = chosen?.options.findIndex(option => option.value === value) ?? -1
  const moved = all.map(field => {
    const isLinked = field.dependency === name || field.name === chosen?.dependency
    return { ...field, selected: (isLinked && field.options[place]?.value) || field.selected }
  })
  return { ...selectionsOf(moved), [name]: value }
}

const groupsWithCommission: string[] = [AC_GROUP_TYPE.STD, AC_GROUP_TYPE.CENT_STD]
const isFree = (all: CommissionField[]) => all.every(field => field.isDisabled)
export const hasCommissions = (all: CommissionField[], group: string) =>
  !isFree(all) && groupsWithCommission.includes(group)

/** A client pays no fee whose selector the IB didn't see. */
export const commissionSettingsOf = (all: CommissionField[], group: string) =>
  isFree(all)
    ? []
    : all.map(({ payloadKey, selected }) => ({ key: payloadKey, value: hasCommissions(all, group) ? selected : '0' }))
