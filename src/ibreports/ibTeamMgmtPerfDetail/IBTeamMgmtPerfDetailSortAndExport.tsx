/*
 * Draws the bar above the performance list: a button that names the current sort, and the export
 * link. The button mounts the sort sheet, which passes the chosen sort to onSort and reports when
 * it has closed, upon which it is unmounted. Nothing here changes the sort itself; the labels and
 * the arrow follow the model.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { ORDER_BY } from '@/core/constants'
import { borderRadius, colors, flex } from '@/core/palette'
import { translator } from '@/i18n'
import { ArrowDown, Button, CustomText, useAppTheme } from '@/ui'
import { ExportLink } from '../export/ExportLink'
import { GUTTER } from '../rows/RowList'
import { IBTeamMgmtPerfDetailSortPopUp } from './IBTeamMgmtPerfDetailSortPopUp'
import type { TeamPerformanceModel } from './useIBTeamMgmtPerfDetailModel'
import type { Sort } from './views'

/**
 * The result of onSort is ignored, so it may be asynchronous.
 */
type Props = { model: TeamPerformanceModel; onSort: (sort: Sort) => unknown }

export function IBTeamMgmtPerfDetailSortAndExport({ model, onSort }: Props) {
  const { isDark } = useAppTheme()
  const [showPopup, setShowPopup] = useState(false)
  const { dropdownHeaderSortBy, sortByArray, currentSortBy, currentOrderBy, exportData } = model
  // Follows the order of the rows on show, not the one being asked for, as the model changes it
  // only when new rows arrive.
  const Pointer = currentOrderBy === ORDER_BY.ASC ? PointerUp : PointerDown
  // The order's value doubles as a translation key in the button's spoken label. The sheet exists
  // only while showPopup is true, so each opening starts from the current sort and forgets choices
  // that weren't applied.
  return (
    <View style={styles.bar}>
      <Button
        accessibilityLabel={`${dropdownHeaderSortBy}, ${translator.t(`ibTeamManagement.${currentOrderBy}`)}`}
        onPress={() => setShowPopup(true)}
        style={[styles.sort, isDark && styles.dark]}
      >
        <View style={styles.choice}>
          <CustomText bold tone="core" size="xs" numberOfLines={2} style={styles.title}>
            {dropdownHeaderSortBy}
          </CustomText>
          <View>
            <Pointer isDark={isDark} />
          </View>
        </View>
        <ArrowDown isDark={isDark} />
      </Button>
      <ExportLink onPress={exportData} />
      {showPopup && (
        <IBTeamMgmtPerfDetailSortPopUp
          options={sortByArray}
          current={{ sortBy: currentSortBy, sortOrder: currentOrderBy }}
          onApply={onSort}
          onDismiss={() => setShowPopup(false)}
        />
      )}
    </View>
  )
}

/**
 * Makes an arrow component from its path. It is called at module level so that each arrow stays
 * one component type; called while rendering, it would make a new type each time and remount the
 * icon.
 */
const pointer =
  (line: string) =>
  ({ isDark }: { isDark: boolean }) => (
    <Svg width={9} height={11} viewBox="0 0 9 11" fill="none">
      <Path
        d={line}
        stroke={isDark ? 'white' : '#1C1C1C'}
        strokeWidth={1.2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
/**
 * A shaft at x = 4.5 from y = 10.2 up to 1, then a head through (1, 4.4), (4.5, 0.8) and (8, 4.4).
 * In path data "4.5.8" reads as 4.5 and .8, since a second point starts a new number.
 */
const PointerUp = pointer('M4.5 10.2V1M1 4.4L4.5.8 8 4.4')
/**
 * The small l is relative: from (1, 6.6) it moves by 3.5 and 3.6 to the tip at (4.5, 10.2).
 */
const PointerDown = pointer('M4.5.8V10M1 6.6l3.5 3.6L8 6.6')

const styles = StyleSheet.create({
  bar: { ...flex.row, paddingHorizontal: GUTTER, paddingVertical: 8 },
  sort: {
    ...flex.row,
    flex: 1,
    gap: 8,
    minHeight: 38,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: colors.borderColor,
    borderRadius,
  },
  dark: { borderColor: colors.textSecond },
  choice: { ...flex.row, flex: 1, gap: 6 },
  title: { flexShrink: 1 },
})
