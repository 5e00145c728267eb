/*
 * Shows the terms of binding a wallet as one running text in a card, with "Next" below it. The
 * press waits for the client's record and then opens the verification, telling it through
 * updateType what the code is for. The page is put together here and not by Page, so it deals with
 * the safe area and the status bar itself.
 */
import { useIsFocused } from '@react-navigation/native'
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { loggedInClient } from '@/core/account'
import { colors, margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { Button, CustomHeader, CustomText, cardPage, useAppTheme, useTrackingIds } from '@/ui'

const t = textsOf('bindCryptoWalletRemind')

/**
 * Gives "remind1" to "remind7". The const assertions keep them as literal types, so that they fit
 * the known text keys; plain strings would not.
 */
const terms = ([1, 2, 3, 4, 5, 6, 7] as const).map(n => `remind${n}` as const)

/** The terms of binding a wallet; the form follows after a one-time code. */
export function BindCryptoWalletRemind() {
  const { appTheme } = useAppTheme()
  const { top, bottom } = useSafeAreaInsets()
  const { navigate } = useAppNavigation()
  const idOf = useTrackingIds('BindCryptoWalletRemind')
  // Without a client the user stays on the terms and can press again.
  const next = async () => {
    // The code goes to a contact of the client's record.
    if (!(await loggedInClient())) return
    navigate(SCREENS.VERIFY_BY_EMAIL_MOBILE, { updateType: 'bindCryptoWallet', action: 'VERIFY' })
  }
  // Screens lower in a stack stay mounted, so the light status bar is drawn only in focus;
  // otherwise it would linger over the next screen. The top inset pads the page and the bottom one
  // the card, so each colour reaches its edge of the display. tabIndex lets a keyboard focus the
  // text and scroll it. The texts are joined with nothing between them, so blanks and line breaks
  // have to be in the texts themselves.
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      {useIsFocused() && <StatusBar barStyle="light-content" />}
      <CustomHeader leftBtnImage="BACK_WHITE" rightBtnImage="CS_SERVICE_WHITE" />
      <CustomText bold accessibilityRole="header" tone="white" size="xxl" style={styles.title}>
        {t('title')}
      </CustomText>
      <View style={[styles.card, appTheme.cardBgColor, { paddingBottom: bottom }]}>
        <ScrollView tabIndex={0} contentContainerStyle={styles.notice}>
          <CustomText tone="core" size="sm">
            <CustomText tone="brand">{t('toUser')}</CustomText>
            <CustomText bold>{t('remind')}</CustomText>
            {(['thanks', ...terms, 'plzRead', 'thanksForUnderstand'] as const).map(key => t(key)).join('')}
          </CustomText>
        </ScrollView>
        <View style={cardPage.footer}>
          <Button id={idOf('next')} title={translator.t('common.next')} onPress={next} />
        </View>
      </View>
    </View>
  )
}

/**
 * The card takes the height below the title, so a long text scrolls inside it while the button
 * stays in view.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.header },
  title: { paddingHorizontal: 20, paddingTop: margin.xs, paddingBottom: 24 },
  card: { flex: 1, borderTopLeftRadius: 16, borderTopRightRadius: 16, overflow: 'hidden' },
  notice: { padding: 20 },
})
