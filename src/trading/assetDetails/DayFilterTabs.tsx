/*
 * Shows the periods as chips in the order in which useAssetDetails declares them, so one added
 * there appears here by itself. The parent owns the choice.
 */
import { StyleSheet } from 'react-native'
import { SCREENS } from '@/core/routes'
import { translator } from '@/i18n'
import { Chips } from '@/ui'
import { type Period, periods } from './useAssetDetails'

/** Since when. */
export function DayFilterTabs({ period, onChoose }: { period: Period; onChoose: (period: Period) => unknown }) {
  // Each value is also the end of its text key, so a new period needs a text under assetDetail.
  return (
    <Chips
      data={periods.map(value => ({ title: translator.t(`assetDetail.${value}`), value }))}
      value={period}
      layout="fit"
      onPress={onChoose}
      idOf={() => ({ screenName: SCREENS.ASSET_DETAILS, componentName: 'DayFilterTabs', btnKey: 'day_tab' })}
      style={styles.row}
      chipStyle={styles.chip}
    />
  )
}

const styles = StyleSheet.create({ row: { paddingHorizontal: 12, paddingTop: 12 }, chip: { minHeight: 40 } })
