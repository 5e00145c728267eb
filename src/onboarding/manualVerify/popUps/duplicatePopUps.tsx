/*
 * Draws the two dialogs for an identity document that another user holds already: one with just a
 * button to leave, and one that offers the old and the new account. Neither keeps the choice or
 * the visibility itself; both come in as props. Pressing an OptionCard reports the option through
 * onSelect, and only when it comes back as selectedOption is the card ticked and the button for
 * the next step enabled. That button calls onConfirm.
 */
import { StyleSheet, View } from 'react-native'
import type { DuplicateUser } from '@/core/api/openingRecords'
import { ACC_REG_TYPE, type AccRegType } from '@/core/applications'
import { colors, margin } from '@/core/palette'
import { labelled, textsOf } from '@/i18n'
import { WarningPicture } from '@/images'
import { Button, CustomText, Dialog, TickBox, useAppTheme, useOneRun, useTrackingIds } from '@/ui'
import type { DuplicateOption } from '../wizard'

const t = textsOf('register.duplicateIdDocument')

/**
 * In both dialogs accRegType just picks the wording: the client's text for CLIENT, the other text
 * for whatever else comes in.
 */
type PopUpProps = { accRegType: AccRegType; visible: boolean; onBack: () => void }

/** The document belongs to a user who has such an account already: the registration ends here. */
export function DuplicateIDErrorPopUp(props: PopUpProps & { idNo?: string; onLeave: () => unknown }) {
  // The dash replaces an undefined idNo only. An empty text would go into the message as it is.
  const { accRegType, visible, idNo = '-', onLeave } = props
  const { isDark } = useAppTheme()
  const idOf = useTrackingIds('DuplicateIDErrorPopUp')
  const { run } = useOneRun()
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // in each render, shown or not.
  if (!visible) return null
  return (
    <Dialog
      open
      picture={<WarningPicture isDark={isDark} size={72} />}
      title={t('existingAccountFound')}
      onBack={props.onBack}
      buttons={[{ id: idOf('leave'), title: t('leave'), isMain: true, onPress: () => run(onLeave) }]}
    >
      <CustomText tone="core" size="sm" style={styles.centred}>
        {t(accRegType === ACC_REG_TYPE.CLIENT ? 'clientIdUsed' : 'ibIdUsed', { idNo })}
      </CustomText>
    </Dialog>
  )
}

type SelectionProps = PopUpProps & {
  duplicateUser?: DuplicateUser
  currentAccountEmail?: string
  currentAccountMobile?: string
  /**
   * While this is undefined, neither card is ticked and the next step is disabled.
   */
  selectedOption?: DuplicateOption
  onSelect: (option: DuplicateOption) => void
  onCancel: () => void
  onConfirm: () => void
}

/** Asks whether to go on as the user who holds the document already, or as the one who is logged in. */
export function DocumentAccountSelectionPopUp({
  duplicateUser: other,
  selectedOption,
  onSelect,
  ...props
}: SelectionProps) {
  const { isDark } = useAppTheme()
  const idOf = useTrackingIds('DocumentAccountSelectionPopUp')
  // Without the other user there is no old account to describe, so the dialog stays away even when
  // visible is true.
  if (!props.visible || !other) return null
  // Makes the changing props of one card. With "OLD" selected, option('OLD') is selected and
  // option('NEW') isn't, so two cards can't be ticked at once.
  const option = (name: DuplicateOption) => ({ isSelected: selectedOption === name, onPress: () => onSelect(name) })
  // Used twice: as the visible text and as the radio group's label for screen readers.
  const description = t(props.accRegType === ACC_REG_TYPE.CLIENT ? 'clientAcSelectDesc' : 'ibAcSelectDesc')
  return (
    <Dialog
      open
      maxWidth={360}
      picture={<WarningPicture isDark={isDark} size={72} />}
      title={t('existingAccountFound')}
      onBack={props.onBack}
      buttons={[
        { id: idOf('cancel'), title: t('cancel'), onPress: props.onCancel },
        {
          id: idOf('next_step'),
          title: t('nextStep'),
          isMain: true,
          disabled: !selectedOption,
          onPress: props.onConfirm,
        },
      ]}
    >
      <CustomText tone="core" size="sm" style={styles.centred}>
        {description}
      </CustomText>
      <View role="radiogroup" aria-label={description} style={styles.options}>
        <OptionCard
          title={t('oldAccount')}
          email={other.duplicateUserEmail}
          mobile={`${other.duplicateUserMobileNoArea ?? ''} ${other.duplicateUserMobileNo ?? ''}`.trim()}
          {...option('OLD')}
        />
        <OptionCard
          title={t('newAccount')}
          email={props.currentAccountEmail}
          mobile={props.currentAccountMobile}
          {...option('NEW')}
        />
      </View>
    </Dialog>
  )
}

/**
 * A contact may be undefined or empty, and the card shows a dash for both. The old account's
 * mobile is joined from area code and number and trimmed, so it is '' rather than undefined when
 * both are missing. A check for undefined alone would leave its line blank.
 */
type CardProps = { title: string; email?: string; mobile?: string; isSelected: boolean; onPress: () => void }

function OptionCard({ title, email, mobile, isSelected, onPress }: CardProps) {
  // The card's id is made from its title, "Old Account" giving "old_account", so rewording a title
  // changes the id too.
  const idOf = useTrackingIds('DocumentAccountSelectionPopUp')
  return (
    <Button
      id={idOf(title.toLowerCase().replace(/\s+/g, '_'))}
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.card, isSelected && styles.outlined]}
    >
      <TickBox isTicked={isSelected} />
      <View style={styles.texts}>
        <CustomText bold tone="core" size="sm">
          {title}
        </CustomText>
        <CustomText tone="core" size="xs">
          {labelled(t('email'), email || '-')}
        </CustomText>
        <CustomText tone="core" size="xs">
          {labelled(t('mobile'), mobile || '-')}
        </CustomText>
      </View>
    </Button>
  )
}

/**
 * A card has its border in both states and outlined changes just the colour, so selecting one
 * doesn't shift the layout.
 */
const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  options: { gap: margin.xs },
  card: {
    flexDirection: 'row',
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.borderColor,
    borderRadius: 8,
  },
  outlined: { borderColor: colors.primaryColor },

  texts: { flex: 1, gap: 2 },
})
