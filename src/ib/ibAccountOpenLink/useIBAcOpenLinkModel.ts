import type { RebatePlan, RebateRow } from '@/core/api/ibTypes'
import { type CommissionConfigRow, commissionApi } from '@/core/api/useCommission'
import { listOf } from '@/core/api/wire'
import { AC_GROUP_TYPE } from '@/core/constants'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { SCREENS, useAppNavigation, useFlowNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { readPlans, withPlans, writePlans } from '../invitation/plans'
import { type Option, optionsOf, valuesOf } from '../invitation/terms'
import { linkCompanyId, useInvitation } from '../invitation/useInvitation'
import {
  applyMaxRebate,
  computeDuplicateRowKeys,
  copiedRows,
  createEmptyRebateRow,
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
  const { navigate } = useAppNavigation()
  const { replace } = useFlowNavigation()
  const { form, read, change, load, fetchTerms, ...invitation } = useInvitation('IB', {
    /** The groups that the link opens; `currentAcGroup` is the one whose rows show. */
    validAcGroup: [{ title: translator.t('ibCommon.accountGroup.std'), value: STD }] as Option[],
    commissionConfig: [] as CommissionConfigRow[],
    ibRebateSettingList: [] as RebateRow[],
  })

  const productsOf = ({ terms, currentAcGroup, commissionConfig }: typeof form) =>
    optionsOf(terms, 'IB_ACC_OPEN_REBATE_PRODUCT', item => `ibCommon.product.${item.toLowerCase()}`).filter(
      ({ value }) => isProductInCommission(value, currentAcGroup, commissionConfig),
    )

  /** The rows stay as they are, with their old caps, until they are edited. */
  const onClickSelectedIbAc = (aeCode: string, plan?: RebatePlan) =>
    load(async chain => {
      if (!aeCode) return undefined
      const [isClientRegBlocked, accGroupList, commissions] = await Promise.all([
        invitation.isBlocked(chain, aeCode),
        invitation.fetchGroups(chain, aeCode),
        chain.ask(commissionApi.getCommissionConfig, { companyId: linkCompanyId(), aeCode }),
      ])
      if (!accGroupList || !commissions) return undefined
      const chosen = String(plan?.accountGroup || STD)
        .split(',')
        .map(code => code.trim())
      const fields = await fetchTerms(chain, {
        selectedIbAc: aeCode,
        currentAcGroup: firstGroup(chosen),
        selectedRegion: plan?.location || read().selectedRegion,
        selectedLanguage: plan?.language || read().selectedLanguage,
      })
      const validAcGroup = accGroupList.filter(({ value }) => chosen.includes(value))
      return fields && { ...fields, isClientRegBlocked, accGroupList, validAcGroup, commissionConfig: commissions.data }
    })

  const onClickAcGroupItem = (currentAcGroup: string) => load(chain => fetchTerms(chain, { currentAcGroup }))

  async function onSelectValidAccountGroup(chosen: Option[]) {
    const validAcGroup = read().accGroupList.filter(({ value }) => valuesOf(chosen).includes(value))
    change({ validAcGroup })
    const groups = valuesOf(validAcGroup)
    if (!groups.includes(read().currentAcGroup)) await onClickAcGroupItem(plainGroup(groups[0] ?? STD))
  }

  const changeRows = (edit: (rows: RebateRow[], now: typeof form) => RebateRow[]) =>
    change({ ibRebateSettingList: edit(read().ibRebateSettingList, read()) })

  function applyPlan(plan: RebatePlan) {
    changeRows(() => listOf<RebateRow>({ data: plan.ibCommissionSettings }))
    return onClickSelectedIbAc(String(plan.aeCode ?? ''), plan)
  }

  async function onSaveRebate(planName: string) {
    const chain = beginChain()
    const now = read()
    const plan: RebatePlan = {
      commissionSettings: [],
      ibCommissionSettings: now.ibRebateSettingList,
      language: now.selectedLanguage,
      accountRole,
      planName,
      aeCode: now.selectedIbAc,
      location: now.selectedRegion,
      accountGroup: valuesOf(now.validAcGroup).join(','),
      region: '',
    }
    const append = async () => {
      const stored = await readPlans(chain)
      return stored && writePlans(chain, [...stored, plan])
    }
    if (await underOverlay(() => withPlans(append))) navigate(SCREENS.IB_LINK_PROFILE_SELECT)
  }

  function onPressCreateIBLink() {
    const groups = valuesOf(read().validAcGroup)
    const ibCommissionSettings = rowsForLink(read().ibRebateSettingList, groups)
    return invitation.createLink(
      { ibCommissionSettings, commissionSettings: [], accountGroup: groups.join(',') || STD, accountRole },
      ({ code, link }) => replace(SCREENS.IB_LINK_SUCCESS, { ibInviteCode: code, ibLink: link }),
    )
  }

  const duplicateRowKeys = computeDuplicateRowKeys(form.ibRebateSettingList)
  const groupsWithRows = valuesOf(form.validAcGroup).map(plainGroup)
  return {
    ...form,
    ibRebateProductList: productsOf(form),
    accGroupWithoutCentData: form.accGroupList.filter(({ value }) => groupsWithRows.includes(value)),
    duplicateRowKeys,
    isDataValid: !!(form.selectedIbAc && form.selectedRegion && form.selectedLanguage) && !duplicateRowKeys.size,
    onInit: () => invitation.init(onClickSelectedIbAc),
    setSelectedRegion: invitation.setSelectedRegion,
    setSelectedLanguage: invitation.setSelectedLanguage,
    ...{ onClickSelectedIbAc, onClickAcGroupItem, onSelectValidAccountGroup },
    ...{ applyPlan, onSaveRebate, onPressCreateIBLink },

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
        applyMaxRebate({ ...createEmptyRebateRow(currentAcGroup), ...fields }, commissionConfig),
      ]),
    onChangeRebateSetting: (index: number, fields: Partial<RebateRow>) =>
      changeRows((rows, { commissionConfig }) =>
        rows.map((row, i) => (i === index ? applyMaxRebate({ ...row, ...fields }, commissionConfig) : row)),
      ),
    onClickDeleteRebateSetting: (index: number) => changeRows(rows => rows.filter((_, i) => i !== index)),
    onCopyRebate: (from: string) =>
      changeRows((rows, now) => {
        const offered = valuesOf(productsOf(now))
        return [...rows, ...copiedRows(rows, { from, to: now.currentAcGroup, offered, config: now.commissionConfig })]
      }),
  }
}

export type IBLinkModel = ReturnType<typeof useIBAcOpenLinkModel>
