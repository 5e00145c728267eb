/*
 * Draws up to two small tags in a row: one with an arrow for the expected direction and one framed
 * with the instrument's name. Both take the client's colour for rising or falling prices, so they
 * always agree.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { colors } from '@/core/palette'
import { translator } from '@/i18n'
import { CustomText, useAppTheme, usePriceStyle } from '@/ui'

/**
 * Y grows downwards, so the rising line runs from 9 up to 3. The falling one is its mirror image
 * about height 6: 9 becomes 3 and 2.5 becomes 9.5. The second stroke of each is the arrowhead.
 */
const arrows = { rising: 'M1 9l3.5-4 2.5 2.5L11 3M7.5 2.5h4v4', falling: 'M1 3l3.5 4L7 4.5 11 9M7.5 9.5h4v-4' }

/** Where research sees the price going, and the instrument. Without `option` no direction shows, in tag or colour. */
export function RateAndTag({ option, tag }: { option?: number; tag?: string }) {
  const { appTheme } = useAppTheme()
  const { highColor, lowColor } = usePriceStyle()
  // Undefined is tested by itself, since 0 is a direction too: 1 is rising, 0 and -1 are falling.
  const trend = option === undefined ? undefined : option > 0 ? 'rising' : 'falling'
  const color = trend ? { rising: highColor, falling: lowColor }[trend] : colors.lightText
  return (
    <View style={styles.row}>
      {trend && (
        <View testID={trend} style={[styles.tag, { backgroundColor: color }]}>
          <Svg width={12} height={12} viewBox="0 0 13 12" fill="none">
            <Path d={arrows[trend]} stroke="white" strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round" />
          </Svg>
          <CustomText bold tone="white" size="tiny">
            {translator.t('newsMain.inToday')}
          </CustomText>
        </View>
      )}
      {!!tag && (
        <View style={[styles.tag, styles.framed, appTheme.cardBgColor, { borderColor: color }]}>
          <TagConverter tag={tag} style={{ color }} />
        </View>
      )}
    </View>
  )
}

/**
 * Keeps to one line, so a long name is cut short instead of making the row taller.
 */
export const TagConverter = ({ tag, style }: { tag: string; style?: StyleProp<TextStyle> }) => (
  <CustomText bold size="tiny" numberOfLines={1} style={style}>
    {tag}
  </CustomText>
)

/**
 * The framed tag may shrink when room is short, while the arrow tag keeps its full width.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexShrink: 1, gap: 8 },
  tag: {
    minWidth: 55,
    minHeight: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    paddingHorizontal: 5,
    borderRadius: 4,
  },
  framed: { flexShrink: 1, borderWidth: 1 },
})
