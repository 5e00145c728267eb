/*
 * Draws a small badge with a caption above a trend arrow, both in the colour the caller gives. The
 * two exported components share one private layout and differ only in the path of the arrow.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { colors, fontSize } from '@/core/palette'
import { translator } from '@/i18n'
import { CustomText, useAppTheme } from '@/ui'

type Props = { color: string }

function DayTrend({ color, arrow }: Props & { arrow: string }) {
  const { isDark } = useAppTheme()
  // In the dark theme "33" is appended as the alpha pair, 51 of 255 or 20% opacity, so `color` has
  // to be a six-digit hex value.
  return (
    <View style={[styles.badge, { backgroundColor: isDark ? `${color}33` : colors.editBackground }]}>
      <CustomText style={[styles.text, { color }]}>{translator.t('tradeDetail.inToday')}</CustomText>
      <Svg width={16} height={12} viewBox="0 0 16 12" fill="none">
        <Path d={arrow} stroke={color} strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round" />
      </Svg>
    </View>
  )
}
/** "Intraday", and the way it goes. */
export const DayUpSvg = (props: Props) => <DayTrend {...props} arrow="M1 10.5l4.5-4.5 3 3L15 2M10.5 2H15v4.5" />
export const DayDownSvg = (props: Props) => <DayTrend {...props} arrow="M1 1.5L5.5 6l3-3L15 10M10.5 10H15V5.5" />

const styles = StyleSheet.create({
  badge: { alignItems: 'center', borderRadius: 4, paddingHorizontal: 6, paddingVertical: 4, gap: 2 },
  text: { fontSize: fontSize.xs, lineHeight: 16 },
})
