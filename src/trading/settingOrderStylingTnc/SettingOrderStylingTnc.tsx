/*
 * Shows a fixed page of translated text: a title on the header's colour and, below it, a card with
 * a subtitle and the terms. It takes no props and keeps no state.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, fontSize } from '@/core/palette'
import { textsOf } from '@/i18n'
import { CustomHeader, CustomText, Scroller, useAppTheme } from '@/ui'

const t = textsOf('orderPlaceMethod')

/** The terms under which orders are placed with one tap, two taps or the order form. */
export function SettingOrderStylingTnc() {
  const { appTheme } = useAppTheme()
  // The two insets go to different places: the top one pads the page, while the bottom one pads
  // the inside of the card, so that the card's background reaches the screen's lower edge and its
  // text doesn't.
  const { top, bottom } = useSafeAreaInsets()
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <CustomHeader leftBtnImage="BACK_WHITE" />
      <Scroller contentContainerStyle={styles.content}>
        <CustomText bold style={styles.title}>
          {t('title')}
        </CustomText>
        <View style={[styles.card, appTheme.cardBgColor, { paddingBottom: bottom + 16 }]}>
          <CustomText bold tone="core" style={styles.subTitle}>
            {t('subTitle')}
          </CustomText>
          <CustomText tone="core" style={styles.text}>
            {t('content')}
          </CustomText>
        </View>
      </Scroller>
    </View>
  )
}

/**
 * Both `flexGrow` are needed: the content fills the scroller and the card fills the content, so a
 * short text still leaves no gap below the card.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.header },
  content: { flexGrow: 1 },
  title: { color: colors.white, fontSize: fontSize.xxl, lineHeight: 32, paddingHorizontal: 20, paddingVertical: 16 },
  card: { flexGrow: 1, padding: 20, gap: 16, borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  subTitle: { fontSize: fontSize.md, lineHeight: 24 },
  text: { fontSize: fontSize.sm, lineHeight: 23 },
})
