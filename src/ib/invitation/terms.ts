// The lists that both link builders offer, from what the back end tells of an IB account.
import type { TermConfigEntry } from '@/core/api/ibTypes'
import { AC_GROUP_TYPE, COMPANY_TYPE } from '@/core/constants'
import { accountStageStore, authStore, currentCompany } from '@/core/state'
import { formatAcGroupText } from '@/core/util/format'
import { isText } from '@/core/util/is'
import { getIbLangMapper } from '@/core/util/locale'
import { translator } from '@/i18n'

export type Option = { title: string; value: string }
/** Who is invited. */
export type Invited = 'IB' | 'CLIENT'

export const valuesOf = (options: readonly Option[]) => options.map(({ value }) => value)
/** The choice as long as the list holds it, else the list's first. */
export const keptOrFirst = (options: readonly Option[], choice: string) =>
  valuesOf(options).includes(choice) ? choice : (options[0]?.value ?? '')

export const termOf = (terms: readonly TermConfigEntry[], key: string) =>
  String(terms.find(entry => entry.key === key)?.value ?? '')

/** The items of one entry; an item that the catalogue doesn't know stands for itself. */
export const optionsOf = (terms: readonly TermConfigEntry[], key: string, textKeyOf: (item: string) => string) =>
  termOf(terms, key)
    .split(';')
    .filter(Boolean)
    .map(value => ({ title: translator.lookUp(textKeyOf(value), { defaultValue: value }), value }))

export const productKeyOf = (product: string) => `ibCommon.product.${product.toLowerCase()}`

/** An IB account without groups has the standard one; a group without a name isn't offered. */
export const groupOptions = (groups: readonly { accountGroup: string }[]): Option[] =>
  (groups.length ? groups.map(({ accountGroup }) => accountGroup) : [AC_GROUP_TYPE.STD])
    .filter(isText)
    .map(value => ({ title: formatAcGroupText(value), value }))
    .filter(({ title }) => title)

export const isOfKp = () => currentCompany(authStore.getState()) === COMPANY_TYPE.KP

function regionOptions(terms: readonly TermConfigEntry[], invited: Invited): Option[] {
  if (!isOfKp())
    return optionsOf(terms, 'IB_ACC_OPEN_REGION', item => `ibCommon.location.${item.replace(' ', '_').toLowerCase()}`)
  const regions = accountStageStore.getState().accountOverview?.regions ?? []
  return regions.filter(({ type }) => type === invited).map(({ region }) => ({ title: region, value: region }))
}

/** Regions and languages under these terms, with the choices that are left of the given ones. */
export function regionAndLanguage(
  terms: readonly TermConfigEntry[],
  invited: Invited,
  { selectedRegion, selectedLanguage }: { selectedRegion: string; selectedLanguage: string },
) {
  const regionList = regionOptions(terms, invited)
  const languageList = optionsOf(terms, 'IB_ACC_OPEN_LANG', item => `ibCommon.language.${item}`)
  return {
    regionList,
    selectedRegion: keptOrFirst(regionList, selectedRegion),
    languageList,
    selectedLanguage: keptOrFirst(languageList, selectedLanguage || getIbLangMapper(translator.locale)),
  }
}
