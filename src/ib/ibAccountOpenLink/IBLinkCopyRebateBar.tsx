/*
 * Offers three actions above the rebate table: copying rows from another account group, saving the
 * current choices under a name, and going to the saved plans. The model does the copying and
 * saving; this code keeps only whether the name dialog is mounted and which name failed. A save
 * starts in the dialog, which closes at once, and runs on in the bar, so the bar must remember the
 * name for the next opening.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { borderRadius, flex } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, Dialog, DropDownSelector, FormInput, useAppTheme } from '@/ui'
import type { IBLinkModel } from './useIBAcOpenLinkModel'

const { t } = translator

type Props = Pick<IBLinkModel, 'currentAcGroup' | 'accGroupWithoutCentData' | 'onCopyRebate' | 'onSaveRebate'>

/** Copies another group's rows, saves the choices as a plan, and opens the saved plans. */
export function IBLinkCopyRebateBar({ currentAcGroup, accGroupWithoutCentData, onCopyRebate, onSaveRebate }: Props) {
  const { isDark, appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  // Says whether the popup is mounted, not whether it is visible. The popup has its own open
  // state, and this one turns false only after the dialog reports that it has closed.
  const [showPopup, setShowPopup] = useState(false)
  /** The name of a plan that couldn't be saved, for the next try. */
  const unsaved = useRef('')
  // The name is stored before the wait, so it survives both a falsy result and a thrown error. Say
  // "Gold plan" fails: the next popup starts with that text, and after a success it starts empty.
  async function save(name: string) {
    unsaved.current = name
    if (await onSaveRebate(name)) unsaved.current = ''
  }
  // A group can't be copied onto itself. With a single group nothing is left, and the selector
  // isn't drawn.
  const sources = accGroupWithoutCentData.filter(({ value }) => value !== currentAcGroup)
  return (
    <View style={styles.bar}>
      {sources.length > 0 && (
        <DropDownSelector
          hiddenHeader
          placeHolder={t('ibAcOpenLink.copyRebate')}
          placeHolderColor={appTheme.coreTextColor.color}
          popupHeader={t('ibAcOpenLink.copyRebate')}
          data={sources}
          onPress={onCopyRebate}
          containerStyle={styles.copy}
          dropDownContainerStyle={[styles.field, appTheme.cardBgColor]}
        />
      )}
      <Button
        accessibilityLabel={t('ibAcOpenLink.save')}
        onPress={() => setShowPopup(true)}
        style={[styles.button, appTheme.cardBgColor]}
      >
        <Icon name="bookmarkAdd" size={22} isDark={isDark} />
      </Button>
      <Button
        accessibilityLabel={t('ibAcOpenLinkSelectProfile.title')}
        onPress={() => navigate(SCREENS.IB_LINK_PROFILE_SELECT)}
        style={[styles.button, appTheme.cardBgColor]}
      >
        <Icon name="star" size={22} isDark={isDark} />
      </Button>
      {showPopup && (
        <IBLinkCopyRebatePopup startName={unsaved.current} onSave={save} onDismiss={() => setShowPopup(false)} />
      )}
    </View>
  )
}

type PopupProps = { startName: string; onSave: (name: string) => unknown; onDismiss: () => void }

/** Asks for the name of a plan. Any name will do. */
function IBLinkCopyRebatePopup({ startName, onSave, onDismiss }: PopupProps) {
  // Starts open because mounting is the request to show it. Closing turns this false first and
  // leaves the component mounted until `onClosed`, so the dialog can finish closing.
  const [isOpen, setOpen] = useState(true)
  // Reads `startName` at mounting only, which suffices as each opening mounts a new popup.
  const [name, setName] = useState(startName)
  const close = () => setOpen(false)
  // Closes without waiting for the save. The main button is disabled as soon as the dialog is
  // closing, so a second press can't save the plan twice.
  const onPressFinish = () => {
    close()
    return onSave(name)
  }
  return (
    <Dialog
      open={isOpen}
      title={t('ibAcOpenLink.save')}
      onBack={close}
      onClosed={onDismiss}
      buttons={[
        { title: t('common.cancel'), onPress: close },
        { title: t('common.save'), onPress: onPressFinish, isMain: true, disabled: !isOpen },
      ]}
    >
      <FormInput
        caption={t('ibAcOpenLink.name')}
        placeholder={t('ibAcOpenLink.plzInputName')}
        maxLength={100}
        value={name}
        onChangeText={setName}
      />
    </Dialog>
  )
}

const styles = StyleSheet.create({
  bar: { ...flex.row, justifyContent: 'flex-end', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  copy: { flex: 1 },
  field: { borderWidth: 0 },
  button: { ...flex.center, width: 44, height: 44, borderRadius },
})
