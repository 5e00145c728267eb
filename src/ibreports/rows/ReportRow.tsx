import { useCallback, useReducer } from 'react'
import { StyleSheet, View } from 'react-native'
import { labelled } from '@/i18n'
import { CustomText, DetailLine, ExpandableRow, useAppTheme, useHasLargeFonts } from '@/ui'
import type { RowProps } from './RowList'

export type Detail = readonly [label: string, value: string]

type Props = RowProps<object> & {
  /** The head's left side. */
  title: string
  subtitle?: string
  isSubtitleBold?: boolean
  /** Its right side. */
  time?: string
  amount?: string
  /** Details that share the first line while it has room for them. */
  paired?: Detail[]
  details: Detail[]
}

/** Being open belongs to the record: the list hands a row's component on to other records as it scrolls. */
const opened = new WeakSet<object>()

const line = ([label, value]: Detail, place: number) => (
  <DetailLine key={place} label={labelled(label, '')} value={value} />
)

/** One record of a report; together they look like one card. */
export function ReportRow({ data, isFirstItem, isLastItem, paired, details, ...head }: Props) {
  const { appTheme } = useAppTheme()
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const toggle = useCallback(() => {
    if (!opened.delete(data)) opened.add(data)
    redraw()
  }, [data])
  const isExpanded = opened.has(data)
  return (
    <ExpandableRow
      head={<Head {...head} />}
      isLastItem={isLastItem}
      isExpanded={isExpanded}
      onToggle={toggle}
      style={[
        styles.row,
        appTheme.cardBgColor,
        isFirstItem && styles.first,
        isLastItem && styles.last,
        isLastItem && isExpanded && styles.closing,
      ]}
    >
      {paired && <View style={styles.pair}>{paired.map(line)}</View>}
      {details.map(line)}
    </ExpandableRow>
  )
}

function Head({ title, subtitle, isSubtitleBold, time, amount }: Omit<Props, keyof RowProps<object> | 'details'>) {
  const lineStyle = [styles.line, useHasLargeFonts() && styles.wraps]
  const first = (
    <CustomText bold tone="core" size="sm" style={styles.start}>
      {title}
    </CustomText>
  )
  const second = subtitle !== undefined && (
    <CustomText isMontserrat bold={isSubtitleBold} tone="core" size="xs" style={styles.start}>
      {subtitle}
    </CustomText>
  )
  const moment = time !== undefined && (
    <CustomText tone="light" style={styles.time}>
      {time}
    </CustomText>
  )
  const figure = amount !== undefined && (
    <CustomText bold isMontserrat tone="core" size="sm" style={styles.amount}>
      {amount}
    </CustomText>
  )
  // Line by line where all four are there: the prices then have the room that the amount leaves, not the time.
  if (second && moment)
    return (
      <View style={styles.left}>
        <View style={lineStyle}>
          {first}
          {moment}
        </View>
        <View style={lineStyle}>
          {second}
          {figure}
        </View>
      </View>
    )
  return (
    <>
      <View style={styles.left}>
        {first}
        {second}
      </View>
      <View style={styles.right}>
        {moment}
        {figure}
      </View>
    </>
  )
}

const RADIUS = 8

const styles = StyleSheet.create({
  row: { paddingHorizontal: 12 },
  first: { borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS },
  last: { borderBottomLeftRadius: RADIUS, borderBottomRightRadius: RADIUS },
  closing: { paddingBottom: 8 },
  left: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 6 },
  wraps: { flexWrap: 'wrap', rowGap: 0 },
  start: { flexShrink: 1 },
  right: { alignItems: 'flex-end', gap: 2 },
  time: { flexShrink: 0, fontSize: 11, lineHeight: 18, textAlign: 'right' },
  amount: { flexShrink: 0 },
  pair: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20, rowGap: 6 },
})
