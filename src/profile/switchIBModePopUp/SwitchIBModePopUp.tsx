/*
 * Shows a bottom sheet with a card for each of the two account modes and marks the one that the
 * selected account belongs to. Pressing a card opens the account list with that mode as its
 * parameter and asks the parent to close the sheet. The parent owns the open state; no account is
 * switched here.
 */
import { StyleSheet, View } from 'react-native'
import { colors, flex, margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { currentAccount, useAccountStage } from '@/core/state'
import { textsOf } from '@/i18n'
import { Icon } from '@/images'
import { BottomSheet, Button, CustomText, useAppTheme } from '@/ui'
import { CurrentTag } from '../CurrentTag'
import { IconDisc } from '../pictures'

const t = textsOf('ibHome')

/**
 * `title` and `subtitle` are names of texts. What is left of a row after `mode` and these two, the
 * icon and its colour, is spread into IconDisc, so a further field added here would be handed to
 * it as well.
 */
const modes = [
  { mode: 'CLIENT', title: 'tradingMode', subtitle: 'tradingModeSubHeader', icon: 'tradeFull', color: '#4E86E0' },
  { mode: 'IB', title: 'ibMode', subtitle: 'ibModeSubHeader', icon: 'copyTradeFull', color: colors.primaryColor },
] as const

type Props = { showSwitchIBModePopup: boolean; onDismiss: () => void }

/** The choice between trading and broking, for users with accounts of both kinds; each opens the list of its accounts. */
export function SwitchIBModePopUp({ showSwitchIBModePopup, onDismiss }: Props) {
  const { isDark, appTheme } = useAppTheme()
  // Derived from the selected account instead of being kept separately, so the mark follows a
  // switch of account by itself.
  const current = useAccountStage(s => (currentAccount(s).isIB ? 'IB' : 'CLIENT'))
  const { navigate } = useAppNavigation()
  // The current mode isn't excluded: pressing its card opens the list too, where another account
  // of the same kind can be chosen.
  const choose = (switchMode: 'CLIENT' | 'IB') => {
    navigate(SCREENS.SWITCH_TRDE_ACCOUNT_STEP1, { switchMode })
    onDismiss()
  }
  return (
    <BottomSheet open={showSwitchIBModePopup} onClose={onDismiss} title={t('switchIbModePopupTitle')} isFixed>
      <View style={styles.cards}>
        {modes.map(({ mode, title, subtitle, ...picture }) => (
          <Button
            key={mode}
            onPress={() => choose(mode)}
            style={[styles.card, mode === current ? appTheme.buttonSelected3 : appTheme.buttonUnSelected3]}
          >
            <IconDisc {...picture} size={48} />
            <View style={styles.texts}>
              <View style={styles.heading}>
                <CustomText bold tone="core" size="md">
                  {t(title)}
                </CustomText>
                {mode === current && <CurrentTag text={t('current')} />}
              </View>
              <CustomText tone="light" size="xs">
                {t(subtitle)}
              </CustomText>
            </View>
            <Icon name="right" size={16} isDark={isDark} />
          </Button>
        ))}
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  cards: { gap: 15, padding: margin.sm, paddingTop: margin.xs, paddingBottom: 24 },
  card: { ...flex.row, gap: 12, padding: 14, borderWidth: 1, borderRadius: 12 },
  texts: { flex: 1, gap: 2 },
  heading: { ...flex.row, flexWrap: 'wrap', columnGap: margin.xs },
})
