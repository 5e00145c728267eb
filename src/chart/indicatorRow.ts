import { StyleSheet } from 'react-native'
import { flex } from '@/core/palette'

/** A line of the indicator lists. */
export const { indicatorRow } = StyleSheet.create({
  indicatorRow: {
    ...flex.row,
    ...flex.between,
    gap: 12,
    minHeight: 52,
    marginHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
  },
})
