import { StyleSheet, View } from 'react-native'
import { Amount, Card, CustomText } from '@/ui'
import type { Tile } from './useReportList'

/** A grid of a report's totals. A tile that is alone on its line takes all of it. */
export function TotalsCard({ tiles, columns }: { tiles: Tile[]; columns: number }) {
  const isAlone = (place: number) => place === tiles.length - 1 && place % columns === 0

  return (
    <Card style={styles.card}>
      {tiles.map(({ title, value }, place) => (
        <View
          key={place}
          style={[styles.tile, { width: isAlone(place) ? '100%' : `${Math.floor(1000 / columns) / 10}%` }]}
        >
          <Amount size="md" style={styles.centred}>
            {value}
          </Amount>
          <CustomText tone="light" size="xs" style={styles.centred}>
            {title}
          </CustomText>
        </View>
      ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 0,
    paddingHorizontal: 4,
    marginBottom: 12,
  },
  tile: { paddingHorizontal: 7, gap: 2 },
  centred: { textAlign: 'center' },
})
