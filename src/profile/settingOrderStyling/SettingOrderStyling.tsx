/*
 * Lets the user choose how orders are placed and store that choice. The pick and the acceptance of
 * the terms live only in this component until the confirm button writes the mode into the trade
 * store and leaves the screen. Leaving any other way changes nothing in the store.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { tradeRelatedStore } from '@/core/state'
import { textsOf, translator } from '@/i18n'
import { Button, CustomText, cardPage, Page, SettingsContainer, TickBox, useTrackingIds } from '@/ui'
import { RadioStyle } from './RadioStyle'

const t = textsOf('systemSetting')

/**
 * The second entry names two texts: 'oneClick' gives the title, and with "Content" appended,
 * 'oneClickContent', the explanation below it.
 */
const modes = [
  ['DOUBLE_CLICK', 'doubleClick'],
  ['SINGLE_CLICK', 'oneClick'],
  ['TWO_STEP', 'twoStepClick'],
] as const

/** How orders are placed. Every confirmation, also of the same mode, needs the terms accepted. */
export function SettingOrderStyling() {
  const { goBack, navigate } = useAppNavigation()
  const idOf = useTrackingIds('SettingOrderStyling')
  // Read once when the screen opens, without subscribing, so a later change in the store doesn't
  // overwrite what the user has picked here.
  const [choice, setChoice] = useState(() => tradeRelatedStore.getState().tradeMode)
  // Starts unticked on each opening and isn't stored, which keeps the confirm button disabled
  // until the user has accepted.
  const [isAccepted, setAccepted] = useState(false)
  // Shared by the tick box and the sentence beside it, so a press on either changes the same
  // state. The link below only opens the terms and ticks nothing.
  const toggle = () => setAccepted(!isAccepted)
  const confirm = () => {
    tradeRelatedStore.getState().update('tradeMode', choice)
    goBack()
  }
  return (
    <Page title={t('title2')} isContent withDividingLine>
      <SettingsContainer>
        <View accessibilityRole="radiogroup" accessibilityLabel={t('title2')} style={cardPage.body}>
          {modes.map(([chartType, key]) => (
            <RadioStyle
              key={chartType}
              item={{ chartType, title: t(key), content: t(`${key}Content`) }}
              selected={chartType === choice}
              onChangeValue={() => setChoice(chartType)}
            />
          ))}
        </View>
        <View style={styles.terms}>
          <Button
            id={idOf('tnc_checkbox')}
            accessibilityRole="checkbox"
            accessibilityLabel={t('tAndCContent')}
            aria-checked={isAccepted}
            hitSlop={12}
            onPress={toggle}
          >
            <TickBox isTicked={isAccepted} />
          </Button>
          <View style={styles.texts}>
            <Button id={idOf('tnc')} onPress={toggle}>
              <CustomText tone="core" size="xs">
                {t('tAndCContent')}
              </CustomText>
            </Button>
            <Button
              accessibilityRole="link"
              onPress={() => navigate(SCREENS.SETTING_ORDER_STYLING_TNC)}
              style={styles.link}
            >
              <CustomText tone="link" size="xs" style={styles.underlined}>
                {t('tAndCLink')}
              </CustomText>
            </Button>
          </View>
        </View>
        <View style={[cardPage.footer, styles.last]}>
          <Button
            id={idOf('confirm')}
            title={translator.t('common.confirm')}
            disabled={!isAccepted}
            onPress={confirm}
          />
        </View>
      </SettingsContainer>
    </Page>
  )
}

/**
 * The automatic top margin of `last` takes up the free height of its container, which pushes the
 * confirm button down to the end.
 */
const styles = StyleSheet.create({
  terms: { flexDirection: 'row', alignItems: 'flex-start', gap: margin.xs, paddingHorizontal: margin.sm },
  texts: { flex: 1 },
  link: { alignSelf: 'flex-start', paddingVertical: 6 },
  underlined: { textDecorationLine: 'underline' },
  last: { marginTop: 'auto' },
})
