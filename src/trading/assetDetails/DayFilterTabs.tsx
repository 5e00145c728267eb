import { StyleSheet, View } from 'react-native'
import { colors, fontSize } from '@/core/palette'
import { SCREENS } from '@/core/routes'
import { translator } from '@/i18n'
import { Button, CustomText, useAppTheme } from '@/ui'
import { type Period, periods } from './useAssetDetails'

/** Since when. */
export function DayFilterTabs({ period, onChoose }: { period: Period; onChoose: (period: Period) => unknown }) {
  const { appTheme } = useAppTheme()
  return (
    <View style={styles.row}>
      {periods.map(each => {
        const isChosen = each === period
        return (
          <Button
            key={each}
            id={{ screenName: SCREENS.ASSET_DETAILS, componentName: 'DayFilterTabs', btnKey: 'day_tab' }}
            aria-selected={isChosen}
            onPress={() => onChoose(each)}
            style={[styles.button, appTheme.cardBgColor, isChosen && styles.chosen]}
          >
            <CustomText
              bold={isChosen}
              numberOfLines={2}
              style={[styles.text, appTheme.coreTextColor, isChosen && styles.chosenText]}
            >
              {translator.t(`assetDetail.${each}`)}
            </CustomText>
          </Button>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingTop: 12 },
  button: {
    flex: 1,
    minHeight: 40,
    borderRadius: 6,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  chosen: { backgroundColor: colors.primaryColor },
  text: { fontSize: fontSize.xs, lineHeight: 16, textAlign: 'center' },
  chosenText: { color: colors.white },
})
