/*
 * Draws three placeholder rows of two lines each, with the same minimum height of 60 and the same
 * hairline as the group headings, so that the layout shifts little when the real ones take their
 * place.
 */
import { StyleSheet, View } from 'react-native'
import { Skeleton, SkeletonLine, useAppTheme } from '@/ui'

/** Stands where the account's orders will: nobody knows yet whether there are any. */
export function OrdersOnTheirWay() {
  const { appTheme } = useAppTheme()
  return (
    <Skeleton style={styles.list}>
      {[1, 2, 3].map(key => (
        <View key={key} style={[styles.row, appTheme.borderSeparator]}>
          <SkeletonLine size="sm" width="55%" />
          <SkeletonLine size="sm" width="20%" />
        </View>
      ))}
    </Skeleton>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: 16 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
})
