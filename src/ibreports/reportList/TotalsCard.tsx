import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { Amount, Card, CustomText } from '@/ui'
import type { Tile } from './useReportList'

/** How wide a figure is, in units of its font size: digits are equally wide, and wider than all signs. */
const widthOf = (figure: string) =>
  [...figure].reduce((width, sign) => width + (/[.,]/.test(sign) ? 0.25 : /[-/]/.test(sign) ? 0.4 : 0.7), 0)

const PADDING = 4
const GAP = 7

/** A grid of a report's totals, all as large as the longest has room for. A tile that is alone on its line takes it. */
export function TotalsCard({ tiles, columns }: { tiles: Tile[]; columns: number }) {
  const [width, setWidth] = useState(Number.POSITIVE_INFINITY)
  const isAlone = (place: number) => place === tiles.length - 1 && place % columns === 0
  const whole = width - 2 * PADDING
  const sizes = tiles.map(
    ({ value }, place) => (whole / (isAlone(place) ? 1 : columns) - 2 * GAP) / Math.max(widthOf(value), 1),
  )
  const size = Math.floor(Math.min(fontSize.md, ...sizes) * 4) / 4

  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}>
      <Card style={styles.card}>
        {tiles.map(({ title, value }, place) => (
          <View
            key={place}
            style={[styles.tile, { width: isAlone(place) ? '100%' : `${Math.floor(1000 / columns) / 10}%` }]}
          >
            <Amount size="md" style={[styles.centred, { fontSize: size }]}>
              {value}
            </Amount>
            <CustomText tone="light" size="xs" style={styles.centred}>
              {title}
            </CustomText>
          </View>
        ))}
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 0,
    paddingHorizontal: PADDING,
    marginBottom: 12,
  },
  tile: { paddingHorizontal: GAP, gap: 2 },
  centred: { textAlign: 'center' },
})
