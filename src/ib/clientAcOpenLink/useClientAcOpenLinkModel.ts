/*
 * Holds the state and actions of the client invitation form, on top of the shared invitation hook.
 * Choosing an IB account loads its blocked flag, its groups and then the terms of the first group;
 * choosing a group loads the terms alone. Commission fields are not stored but derived from the
 * stored terms and selections, so new terms must come with refitted selections. A loader that
 * yields undefined makes the ones above it yield undefined too.
 */
import { AC_GROUP_TYPE } from '@/core/constants'
import type { Chain } from '@/core/http/chain'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { type InvitationForm, useInvitation } from '../invitation/useInvitation'
import {
  commissionFields,
  commissionSettingsOf,
  type FieldName,
  hasCommissions,
  type Selections,
  selectionsOf,
  withChoice,
} from './commissions'

export function useClientAcOpenLinkModel() {
  const { replace } = useFlowNavigation()
  const { form, read, change, load, ...invitation } = useInvitation('CLIENT', { selections: {} as Selections })
  const fieldsNow = () => commissionFields(read().terms, read().selections)

  async function fetchTerms(chain: Chain, given: Partial<InvitationForm>) {
    const fields = await invitation.fetchTerms(chain, given)
    // Selections are refitted to the new terms: one that is still offered stays, any other gives
    // way to the first option.
    return fields && { ...fields, selections: selectionsOf(commissionFields(fields.terms, read().selections)) }
  }

  async function fetchGroupsAndTerms(chain: Chain, selectedIbAc: string) {
    const accGroupList = await invitation.fetchGroups(chain, selectedIbAc)
    if (!accGroupList) return undefined
    // Terms are fetched for a particular group, so the groups have to arrive first. An empty list
    // isn't treated as a failure, but isDataValid then stays false.
    const first = accGroupList[0]?.value
    const fields = await fetchTerms(chain, { selectedIbAc, currentAcGroup: first ?? read().currentAcGroup })
    return fields && { ...fields, accGroupList, currentAcGroup: first ?? AC_GROUP_TYPE.STD }
  }

  const account = (aeCode: string) => async (chain: Chain) => {
    // Neither request needs the other's result, so they run side by side, and their fields are
    // returned as one update.
    const [isClientRegBlocked, fields] = await Promise.all([
      invitation.isBlocked(chain, aeCode),
      fetchGroupsAndTerms(chain, aeCode),
    ])
    return fields && { ...fields, isClientRegBlocked }
  }

  const onPressCreateClientLink = () =>
    invitation.createLink(
      {
        ibCommissionSettings: [],
        commissionSettings: commissionSettingsOf(fieldsNow(), read().currentAcGroup),
        accountGroup: read().currentAcGroup,
      },
      ({ code, link }) => replace(SCREENS.CLIENT_LINK_SUCCESS, { clientInviteCode: code, clientLink: link }),
    )

  const commissions = commissionFields(form.terms, form.selections)
  // Commission values are strings, so a selected '0' counts as chosen and only an empty selection
  // fails the check.
  const choices = [form.selectedIbAc, form.selectedRegion, form.selectedLanguage, form.currentAcGroup]
  return {
    ...form,
    isCreating: invitation.isCreating,
    commissions,
    hasCommissions: hasCommissions(commissions, form.currentAcGroup),
    isDataValid: choices.every(Boolean) && form.accGroupList.length > 0 && commissions.every(field => field.selected),
    onInit: () => invitation.init(account),
    onClickSelectedIbAc: (aeCode: string) => load(account(aeCode)),
    onClickAcGroupItem: (currentAcGroup: string) => load(chain => fetchTerms(chain, { currentAcGroup })),
    setSelectedRegion: invitation.setSelectedRegion,
    setSelectedLanguage: invitation.setSelectedLanguage,
    // Needs no request, since linked fields move among options already loaded.
    onChangeCommission: (name: FieldName, value: string) =>
      change({ selections: withChoice(fieldsNow(), name, value) }),
    onPressCreateClientLink,
  }
}
