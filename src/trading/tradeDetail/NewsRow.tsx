/*
 * Shows a research article in two parts that the parent places separately: a pressable row with
 * the date and a shortened title, and a panel with the full sections. Neither part decides whether
 * the panel is open; both get `isOpen` from the parent, and the row only reports presses. The
 * panel keeps its own animation state, so that it can stay mounted until it has slid away.
 */
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import {
  ArrowDown,
  ArrowUp,
  Button,
  CustomText,
  glide,
  Scroller,
  type TrackingId,
  useAppTheme,
  usePriceStyle,
} from '@/ui'
import { DayDownSvg, DayUpSvg } from './DayTrend'
import type { NewsBrief } from './news'

/**
 * Counted before the dots: a title of 20 characters is cut to 15 and shows as 18, while one of
 * exactly 15 stays whole.
 */
const LONGEST_TITLE = 15

type Props = { news: NewsBrief; isOpen: boolean; id: TrackingId; onPress: () => void }

/** Where research sees the symbol going; a press opens what it says. */
export function NewsRow({ news: { title, date, direction }, isOpen, id, onPress }: Props) {
  const { isDark, appTheme } = useAppTheme()
  const { highColor, lowColor } = usePriceStyle()
  const Arrow = isOpen ? ArrowUp : ArrowDown
  // Without a direction there is no badge at all; any number that isn't above 0 gets the falling
  // one.
  return (
    <Button
      id={id}
      aria-expanded={isOpen}
      onPress={onPress}
      pressKey={isOpen}
      style={[styles.row, appTheme.cardBgColor]}
    >
      {direction !== undefined && (direction > 0 ? <DayUpSvg color={highColor} /> : <DayDownSvg color={lowColor} />)}
      <View style={styles.texts}>
        <CustomText tone="light" style={styles.small}>
          {date}
        </CustomText>
        <CustomText numberOfLines={1} tone="core" size="sm">
          {title.length > LONGEST_TITLE ? `${title.slice(0, LONGEST_TITLE)}...` : title}
        </CustomText>
      </View>
      <Arrow isDark={isDark} />
    </Button>
  )
}

/** Lies over the chart, as far down as its texts need; it comes from above and goes there again. */
export function NewsDropdown({ sections, isOpen }: Pick<NewsBrief, 'sections'> & { isOpen: boolean }) {
  const { isDark } = useAppTheme()
  // The initializer runs once, so one animated value lasts through all renders and a reversal can
  // go on from where the panel is.
  const [shown] = useState(() => new Animated.Value(0))
  // Outlives `isOpen` on closing: it stays true until the closing glide reports its end, which
  // keeps the panel mounted for the way out.
  const [isThere, setThere] = useState(false)
  useEffect(() => {
    if (isOpen) setThere(true)
    // What `glide` returns becomes the effect's cleanup, run before the next glide or on
    // unmounting. The callback unmounts the panel only after a closing run.
    return glide(shown, isOpen ? 1 : 0, { duration: 200 }, () => !isOpen && setThere(false))
  }, [shown, isOpen])
  // `isOpen` is tested too, because on opening this render comes before the effect has set
  // `isThere`.
  if (!isOpen && !isThere) return null
  // Position and opacity follow the same value: at 0.5 the panel is 30 above its place and half
  // transparent.
  const slide = { translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [-60, 0] }) }
  return (
    <Animated.View
      pointerEvents={isOpen ? 'auto' : 'none'}
      style={[styles.dropdown, { opacity: shown, transform: [slide] }]}
    >
      <Scroller
        style={{ backgroundColor: isDark ? '#2C2C2C' : '#F6F6F6' }}
        contentContainerStyle={styles.sections}
        showsVerticalScrollIndicator={false}
      >
        {sections.map(({ label, text }) => (
          <View key={label}>
            <CustomText tone="light" style={styles.small}>
              {label}
            </CustomText>
            <CustomText tone="core" style={styles.text}>
              {text}
            </CustomText>
          </View>
        ))}
      </Scroller>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 16, paddingVertical: 8 },
  texts: { flex: 1 },
  small: { fontSize: fontSize.xs, lineHeight: 17 },
  dropdown: { position: 'absolute', top: 0, left: 0, right: 0, maxHeight: '100%' },
  sections: { padding: 16, gap: 12 },
  text: { fontSize: fontSize.sm, lineHeight: 21 },
})
