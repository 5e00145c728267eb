import { useEffect } from 'react'
import { Keyboard, ScrollView, StyleSheet } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { Page, useAppTheme } from '@/ui'
import { CreateLinkButton, InvitationFields } from '../invitation/InvitationFields'
import { DropDownMultipleSelector } from './DropDownMultipleSelector'
import { IBLinkCopyRebateBar } from './IBLinkCopyRebateBar'
import { IBLinkSettingList } from './IBLinkSettingList'
import { useIBAcOpenLinkModel } from './useIBAcOpenLinkModel'

/** Builds the invitation of a sub-IB, with the rebates that it will earn. */
export function IBAccountOpenLink({ route }: ScreenProps<'IB_OPEN_LINK'>) {
  const { appTheme } = useAppTheme()
  const model = useIBAcOpenLinkModel()
  const plan = route.params?.selectedPlan
  // biome-ignore lint/correctness/useExhaustiveDependencies: once
  useEffect(() => model.onInit(), [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each plan that is handed over
  useEffect(() => void (plan && model.applyPlan(plan)), [plan])

  // Closing the keyboard ends the edit of an amount, which the user is to see before it is sent.
  const create = () => (Keyboard.isVisible() ? Keyboard.dismiss() : model.onPressCreateIBLink())
  const groupsTitle = translator.t('ibAcOpenLinkSelectProfile.accountGroup')
  return (
    <Page
      title={translator.t('ibAcOpenLink.title')}
      isContent
      footer={
        <CreateLinkButton
          isBlocked={model.isClientRegBlocked}
          disabled={!model.isDataValid}
          isLoading={model.isCreating}
          onPress={create}
        />
      }
    >
      <IBLinkCopyRebateBar {...model} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={[styles.card, appTheme.cardBgColor]}
        contentContainerStyle={styles.content}
      >
        <IBLinkSettingList {...model} />
        <DropDownMultipleSelector
          header={groupsTitle}
          popupHeader={groupsTitle}
          data={model.accGroupList}
          value={model.validAcGroup}
          disabled={!model.selectedIbAc}
          onSelect={model.onSelectValidAccountGroup}
        />
        <InvitationFields model={model} />
      </ScrollView>
    </Page>
  )
}

const styles = StyleSheet.create({
  card: { flexGrow: 0, marginHorizontal: 12, borderRadius: 8 },
  content: { gap: 14, padding: 12 },
})
