import { AC_GROUP_TYPE } from '@/core/constants'
import { formatAcGroupText } from '@/core/util/format'
import { isText } from '@/core/util/is'

export type Option = { title: string; value: string }

export const isCent = (group?: string) => group === AC_GROUP_TYPE.CENT_STD || group === AC_GROUP_TYPE.CENT_PRO

/** The groups of a registration's commission settings that have a title; the standard group where they name none. */
export const groupsOf = (accountGroup: unknown): Option[] =>
  (isText(accountGroup) && accountGroup ? accountGroup.split(',') : [AC_GROUP_TYPE.STD])
    .map(value => ({ title: formatAcGroupText(value), value }))
    .filter(({ title }) => title)
