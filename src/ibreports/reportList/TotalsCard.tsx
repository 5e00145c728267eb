import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { CustomText, useAppTheme } from '@/ui'
import { GUTTER } from '../rows/RowList'
import type { Tile } from './useReportList'

const PADDING = 4
/** Of a bold figure, on average, in font sizes. */
const DIGIT_WIDTH = 0.62
const LEAST_SIZE = 9

/** A grid of a report's totals. A tile that is alone on its line takes all of it. */
export function TotalsCard({ tiles, columns }: { tiles: Tile[]; columns: number }) {
  const { appTheme } = useAppTheme()
  const { width, fontScale } = useWindowDimensions()
  const isAlone = (place: number) => place === tiles.length - 1 && place % columns === 0
  // All figures shrink together until the longest fits: an amount must not break across lines.
  const lineWidth = width - 2 * (GUTTER + PADDING)
  const fitting = tiles.map(({ value }, place) => {
    const room = lineWidth / (isAlone(place) ? 1 : columns) - 2 * PADDING
    return Math.floor(room / (value.length * DIGIT_WIDTH * fontScale))
  })
  const figure = { fontSize: Math.max(LEAST_SIZE, Math.min(fontSize.md, ...fitting)) }
  return (
    <View style={[styles.card, appTheme.cardBgColor]}>
      {tiles.map(({ title, value }, place) => (
        <View
          key={place}
          style={[styles.tile, { width: isAlone(place) ? '100%' : `${Math.floor(1000 / columns) / 10}%` }]}
        >
          <CustomText bold isMontserrat tone="core" size="md" style={[styles.centred, figure]}>
            {value}
          </CustomText>
          <CustomText tone="light" size="xs" style={styles.centred}>
            {title}
          </CustomText>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 14,
    paddingVertical: 16,
    paddingHorizontal: PADDING,
    marginBottom: 12,
    borderRadius: 8,
  },
  tile: { paddingHorizontal: PADDING, gap: 2 },
  centred: { textAlign: 'center' },
})
