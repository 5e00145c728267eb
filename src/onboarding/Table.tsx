/*
 * Lays out a table from flex rows, with a head, striped lines and roles for screen readers.
 * Columns line up because cells share the width of their row equally, so a row needs as many cells
 * as the head; a shorter one would spread its cells wider. Keys are positions, which lets titles
 * and rows repeat.
 */
import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { CustomText, useAppTheme } from '@/ui'

type Props = { head: string[]; rows: string[][] }

/** Products in the first column, their figures in the others. */
export function Table({ head, rows }: Props) {
  const { isDark, appTheme } = useAppTheme()
  // Laid on rows with an odd index, the second and the fourth for example. The last row gets no
  // line below it: of three rows, those at 0 and 1 have one.
  const stripe = { backgroundColor: isDark ? 'rgba(255, 255, 255, 0.04)' : colors.lightGrey }
  return (
    <View role="table" style={[styles.table, { borderColor: appTheme.separator.backgroundColor }]}>
      <View role="row" style={[styles.row, appTheme.coreBgColorOpacity1]}>
        {head.map((title, i) => (
          <CustomText key={i} role={title ? 'columnheader' : 'cell'} tone="core" size="xs" style={cellAt(i)}>
            {title}
          </CustomText>
        ))}
      </View>
      {rows.map((cells, place) => (
        <View
          key={place}
          role="row"
          style={[
            styles.row,
            place % 2 === 1 && stripe,
            place < rows.length - 1 && [styles.lined, appTheme.borderSeparator],
          ]}
        >
          {cells.map((text, i) => (
            <CustomText key={i} role="cell" bold={i > 0} isMontserrat={i > 0} tone="core" size="sm" style={cellAt(i)}>
              {text}
            </CustomText>
          ))}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  table: { borderWidth: 1, borderRadius: 8, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingHorizontal: 12, paddingVertical: 8 },
  lined: { borderBottomWidth: 1 },
  name: { flex: 1 },
  figure: { flex: 1, textAlign: 'right' },
})
/**
 * Column 0 gives the left-aligned name, a higher one the right-aligned figure. Head and body both
 * use it, which keeps a title above its figures.
 */
const cellAt = (column: number) => (column ? styles.figure : styles.name)
