/*
 * Keeps the form in which an IB builds an invitation link, on top of the state and requests that
 * come from useInvitation. Picking an account or applying a plan runs `account`, which asks for
 * the blocked flag, the groups and the commissions, then for the terms, and hands `load` one set
 * of fields. Edits go through `changeRows` to the stored rows, while the table, links, plans and
 * copies take them through `cappedRows`. The commissions must belong to the selected account,
 * since both the offered products and the caps are worked out from them.
 */
import type { RebatePlan, RebateRow } from '@/core/api/ibTypes'
import { type CommissionConfigRow, commissionApi } from '@/core/api/useCommission'
import { listOf } from '@/core/api/wire'
import { AC_GROUP_TYPE } from '@/core/constants'
import type { Chain } from '@/core/http/chain'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { useRunUnderOverlay } from '@/ui'
import { savePlan } from '../invitation/plans'
import { type Option, optionsOf, productKeyOf, valuesOf } from '../invitation/terms'
import { linkCompanyId, useInvitation } from '../invitation/useInvitation'
import {
  applyMaxRebate,
  carriedRows,
  computeDuplicateRowKeys,
  copiedRows,
  createEmptyRebateRow,
  editedRow,
  firstGroup,
  isProductInCommission,
  isUnfilled,
  plainGroup,
  rowsForLink,
} from './rebates'

const { STD } = AC_GROUP_TYPE
const accountRole = 'NORMAL'

/** Row indexes are places in `ibRebateSettingList`, which holds the rows of all groups. */
export function useIBAcOpenLinkModel() {
  const { navigate, replace } = useFlowNavigation()
  const { form, read, change, load, fetchTerms, ...invitation } = useInvitation('IB', {
    /** The groups that the link opens; `currentAcGroup` is the one whose rows show. */
    validAcGroup: [{ title: translator.t('ibCommon.accountGroup.std'), value: STD }] as Option[],
    commissionConfig: [] as CommissionConfigRow[],
    ibRebateSettingList: [] as RebateRow[],
  })

  // Takes the state as an argument, so that rendering can pass `form` and a copy can pass the
  // state of its own moment.
  const productsOf = ({ terms, currentAcGroup, commissionConfig }: typeof form) =>
    optionsOf(terms, 'IB_ACC_OPEN_REBATE_PRODUCT', productKeyOf).filter(({ value }) =>
      isProductInCommission(value, currentAcGroup, commissionConfig),
    )

  /**
   * The rows stay, under the caps of the new account. A plan brings its own, together with all that belongs to its IB
   * account: rows without their account would go out with the next link for another one.
   */
  const account = (aeCode: string, plan?: RebatePlan) => async (chain: Chain) => {
    if (!aeCode) return void (plan && toast(translator.t('alert.unexpectedError')))
    const [isClientRegBlocked, accGroupList, commissions] = await Promise.all([
      invitation.isBlocked(chain, aeCode),
      invitation.fetchGroups(chain, aeCode),
      chain.ask(commissionApi.getCommissionConfig, { companyId: linkCompanyId(), aeCode }),
    ])
    // Without groups or commissions no fields are returned, so the new account is never half mixed
    // with the old one. The blocked flag isn't tested here, as it only goes into the state.
    if (!accGroupList || !commissions) return undefined
    const held = valuesOf(accGroupList)
    // A plan names its groups in one string: 'A, B,C' for an account that holds B and C gives
    // ['B', 'C']. No plan, or an empty string in it, asks for STD.
    const wanted = String(plan?.accountGroup || STD)
      .split(',')
      .map(code => code.trim())
      .filter(code => held.includes(code))
    // When the account holds none of the wanted groups, its first one opens instead; an account
    // without groups leaves this empty.
    const chosen = wanted.length ? wanted : held.slice(0, 1)
    const fields = await fetchTerms(chain, {
      selectedIbAc: aeCode,
      currentAcGroup: firstGroup(chosen),
      selectedRegion: plan?.location || read().selectedRegion,
      selectedLanguage: plan?.language || read().selectedLanguage,
    })
    const validAcGroup = accGroupList.filter(({ value }) => chosen.includes(value))
    // The key of the rows exists only with a plan. Without one it is absent, not empty, so merging
    // these fields can't wipe the present rows.
    return (
      fields && {
        ...{ ...fields, isClientRegBlocked, accGroupList, validAcGroup, commissionConfig: commissions.data },
        ...(plan && { ibRebateSettingList: listOf<RebateRow>({ data: plan.ibCommissionSettings }) }),
      }
    )
  }

  const onClickAcGroupItem = (currentAcGroup: string) => load(chain => fetchTerms(chain, { currentAcGroup }))

  /** The table never shows a group that the link doesn't open: both change together. */
  async function onSelectValidAccountGroup(chosen: Option[]) {
    // Filtering the account's own list, not `chosen`, keeps its order, which decides the group
    // that `groups[0]` falls to below.
    const validAcGroup = read().accGroupList.filter(({ value }) => valuesOf(chosen).includes(value))
    const groups = valuesOf(validAcGroup)
    if (groups.includes(read().currentAcGroup)) return change({ validAcGroup })
    await load(async chain => {
      const fields = await fetchTerms(chain, { currentAcGroup: plainGroup(groups[0] ?? STD) })
      return fields && { ...fields, validAcGroup }
    })
  }

  const changeRows = (edit: (rows: RebateRow[], now: typeof form) => RebateRow[]) =>
    change({ ibRebateSettingList: edit(read().ibRebateSettingList, read()) })
  /** The rows under the caps of the chosen IB account: what the table shows, and what links, plans and copies hold. */
  const cappedRows = ({ ibRebateSettingList, commissionConfig }: typeof form) =>
    ibRebateSettingList.map(row => applyMaxRebate(row, commissionConfig))

  const saving = useRunUnderOverlay()
  /** Says whether the plan has been saved. */
  async function onSaveRebate(planName: string) {
    const now = read()
    const plan: RebatePlan = {
      commissionSettings: [],
      ibCommissionSettings: cappedRows(now),
      language: now.selectedLanguage,
      accountRole,
      planName,
      aeCode: now.selectedIbAc,
      location: now.selectedRegion,
      accountGroup: valuesOf(now.validAcGroup).join(','),
      region: '',
    }
    // Set inside the run and read after it, so it stays false unless savePlan gives something
    // truthy.
    let isSaved = false
    await saving(async chain => {
      isSaved = !!(await savePlan(chain, plan))
      if (isSaved) navigate(SCREENS.IB_LINK_PROFILE_SELECT)
    })
    return isSaved
  }

  async function onPressCreateIBLink() {
    const groups = valuesOf(read().validAcGroup)
    const ibCommissionSettings = rowsForLink(cappedRows(read()), groups)
    await invitation.createLink(
      { ibCommissionSettings, commissionSettings: [], accountGroup: groups.join(',') || STD, accountRole },
      ({ code, link }) => replace(SCREENS.IB_LINK_SUCCESS, { ibInviteCode: code, ibLink: link }),
    )
  }

  // Capping maps row for row, so an index in the shown list is the same place in the stored one.
  // The stored rows aren't overwritten, so the caps of another account start from them again.
  const ibRebateSettingList = cappedRows(form)
  const duplicateRowKeys = computeDuplicateRowKeys(carriedRows(ibRebateSettingList, valuesOf(form.validAcGroup)))
  // An open group is listed under the value that plainGroup gives it, if the account holds that
  // value. Two groups with the same plain value give one entry.
  const groupsWithRows = valuesOf(form.validAcGroup).map(plainGroup)
  // `form` is spread first, so that the capped rows below replace the stored ones of the same
  // name.
  return {
    ...form,
    ibRebateSettingList,
    isCreating: invitation.isCreating,
    ibRebateProductList: productsOf(form),
    accGroupWithoutCentData: form.accGroupList.filter(({ value }) => groupsWithRows.includes(value)),
    duplicateRowKeys,
    isDataValid:
      !!(form.selectedIbAc && form.selectedRegion && form.selectedLanguage && form.accGroupList.length) &&
      !duplicateRowKeys.size,
    onInit: () => invitation.init(account),
    setSelectedRegion: invitation.setSelectedRegion,
    setSelectedLanguage: invitation.setSelectedLanguage,
    onClickSelectedIbAc: (aeCode: string) => load(account(aeCode)),
    ...{ onClickAcGroupItem, onSelectValidAccountGroup },
    ...{ onSaveRebate, onPressCreateIBLink },
    // A plan without an account code becomes '' here, which `account` answers with a toast instead
    // of requests.
    applyPlan: (plan: RebatePlan) => load(account(String(plan.aeCode ?? ''), plan)),

    /** A group has at most one row without a product. */
    onClickAddRebateSetting: () =>
      changeRows((rows, { currentAcGroup }) =>
        rows.some(row => row.accountGroup === currentAcGroup && isUnfilled(row))
          ? rows
          : [...rows, createEmptyRebateRow(currentAcGroup)],
      ),
    onCreateRebateSetting: (fields: Partial<RebateRow>) =>
      changeRows((rows, { currentAcGroup, commissionConfig }) => [
        ...rows,
        editedRow(createEmptyRebateRow(currentAcGroup), fields, commissionConfig),
      ]),
    onChangeRebateSetting: (index: number, fields: Partial<RebateRow>) =>
      changeRows((rows, { commissionConfig }) =>
        rows.map((row, i) => (i === index ? editedRow(row, fields, commissionConfig) : row)),
      ),
    // Later rows move up, so an index taken before a deletion doesn't fit after it: once row 1 of
    // three has gone, row 2 is row 1.
    onClickDeleteRebateSetting: (index: number) => changeRows(rows => rows.filter((_, i) => i !== index)),
    onCopyRebate: (from: string) =>
      changeRows((rows, now) => {
        // The products are those of the current group, which receives the copies, not those of
        // `from`.
        const offered = valuesOf(productsOf(now))
        return [...rows, ...copiedRows(cappedRows(now), { from, to: now.currentAcGroup, offered })]
      }),
  }
}

export type IBLinkModel = ReturnType<typeof useIBAcOpenLinkModel>
