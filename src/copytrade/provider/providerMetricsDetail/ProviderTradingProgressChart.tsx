/*
 * Draws three win rates as concentric rings in the lower right corner, with a legend whose lines
 * run from the left to the rings. The sizes of the rings and the positions of the legend come from
 * the same constants, so both move together when `shape` changes. Until `rates` arrives the rings
 * are empty and the figures are dashes.
 */
import { StyleSheet, View } from 'react-native'
import { round } from '@/core/util/round'
import { textsOf } from '@/i18n'
import { CustomText } from '@/ui'
import { Rings } from '@/ui/charts'

const t = textsOf('copyTrading.providerTrading')

const shape = { innerRadius: 26, thickness: 14, gap: 8 }
/**
 * The middle of a ring's stroke: 26, 48 and 70 from the inside out. Half a stroke more gives
 * `HALF`, 77, the distance from the centre to the outer edge.
 */
const radiusOf = (ring: number) => shape.innerRadius + ring * (shape.thickness + shape.gap)
const HALF = radiusOf(2) + shape.thickness / 2
const CENTRE_Y = 110
const FIGURE_HEIGHT = 18
const HEIGHT = CENTRE_Y + HALF

/** From the inside out. `dy` is where the legend's line meets the ring, counted down from the centre. */
const rings = [
  { name: 'monthlyWinRate', color: '#FFD08A', dy: 26 },
  { name: 'yearlyWinRate', color: '#4063AA', dy: -22 },
  { name: 'totalWinRate', color: '#F84D55', dy: -70 },
] as const

/**
 * Its keys come from `rings`, so a ring added there makes the compiler ask for its rate as well.
 */
type Rates = Record<(typeof rings)[number]['name'], number>

/** Three rates from 0 to 1 as rings, each with a line to its figure. */
export function ProviderTradingProgressChart({ rates }: { rates?: Rates }) {
  // Rounding to six places first removes the error of binary fractions: 0.575 * 100 is
  // 57.49999999999999, which would become 57, but passes through 57.5 to 58.
  const figureOf = (name: keyof Rates) => (rates ? `+${Math.round(round(rates[name] * 100, 6))}%` : '-')
  const legend = rings.map(({ name, color, dy }, i) => {
    // Pythagoras gives how far left of the centre the ring lies at height `dy`, and `HALF` adds
    // the way from the centre to the right edge. For the middle ring that is 77 + √(48² - 22²),
    // about 119.7. A `dy` beyond the ring's radius would give NaN, so keep it within when changing
    // `shape`.
    const lineEnd = HALF + Math.sqrt(radiusOf(i) ** 2 - dy ** 2)
    return (
      <View key={name} style={[styles.entry, { bottom: HALF - dy - FIGURE_HEIGHT / 2 }]}>
        <CustomText tone="light" style={styles.label}>
          {t(name)}
        </CustomText>
        <View style={[styles.pointer, { marginRight: lineEnd }]}>
          <CustomText bold isMontserrat tone="core" style={styles.figure}>
            {figureOf(name)}
          </CustomText>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <View style={styles.line} />
        </View>
      </View>
    )
  })
  // To a screen reader the chart is one image, read out by its joined label. The legend is turned
  // round so that its entries follow each other from the top down; `map` has just made that array,
  // so reversing it in place leaves `rings` as it is.
  return (
    <View
      accessible
      role="img"
      aria-label={rings.map(({ name }) => `${t(name)} ${figureOf(name)}`).join(', ')}
      style={styles.chart}
    >
      <Rings {...shape} rings={rings.map(({ name, color }) => ({ share: rates?.[name] ?? 0, color }))} />
      {legend.reverse()}
    </View>
  )
}

const styles = StyleSheet.create({
  chart: { height: HEIGHT, alignItems: 'flex-end', justifyContent: 'flex-end' },
  entry: { position: 'absolute', left: 0, right: 0 },
  label: { marginRight: 2 * HALF + 2, fontSize: 11, lineHeight: 13 },
  pointer: { flexDirection: 'row', alignItems: 'center', height: FIGURE_HEIGHT },
  figure: { minWidth: 44, paddingRight: 4, fontSize: 14, lineHeight: FIGURE_HEIGHT },
  dot: { width: 4, height: 4, borderRadius: 2 },
  line: { flex: 1, height: 1, backgroundColor: '#8CA1B8' },
})
