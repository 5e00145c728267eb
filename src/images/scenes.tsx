/*
 * Draws the app's pictures as vector shapes in fixed view boxes, so a change of size needs no new
 * coordinates. Three status pictures share one drawing and differ in ink and mark; the empty list
 * and the start page have drawings of their own. The dark theme changes opacities, and for the
 * empty sheet the ink as well.
 */
import { View } from 'react-native'
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg'

type Props = { isDark?: boolean; size?: number }

/** A sheet that stands for something, with a mark that tells how it went. */
function Scene({ isDark, size = 96, ink, mark }: Props & { ink: string; mark: string }) {
  // The view box stays at 96 units whatever `size` is, so marks are drawn around the centre 48,48
  // and have to fit the solid circle of radius 20, where white shows up against the ink.
  return (
    <Svg width={size} height={size} viewBox="0 0 96 96">
      <Circle cx={48} cy={48} r={44} fill={ink} opacity={isDark ? 0.16 : 0.1} />
      <Circle cx={48} cy={48} r={30} fill={ink} opacity={isDark ? 0.3 : 0.18} />
      <Circle cx={48} cy={48} r={20} fill={ink} />
      <Path d={mark} stroke="white" strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" fill="none" />
    </Svg>
  )
}
/**
 * The second stroke is just 0.01 long; its round caps turn it into the dot below the bar. Without
 * the caps it would all but vanish.
 */
export const WarningPicture = (props: Props) => <Scene {...props} ink="#F59E0B" mark="M48 38v12M48 58v.01" />
/**
 * Runs from 39.5,48.5 down to 45.5,54.5 and up to 57,42.5, which stays inside the solid circle.
 */
export const SuccessPicture = (props: Props) => <Scene {...props} ink="#18A93E" mark="M39.5 48.5l6 6 11.5-12" />
export const FailurePicture = (props: Props) => (
  <Scene {...props} ink="#EF3936" mark="M41.5 41.5l13 13M54.5 41.5l-13 13" />
)

/** For lists that have nothing to show. */
export function EmptyPicture({ isDark, size = 96 }: Props) {
  const ink = isDark ? 'white' : '#1C1C1C'
  return (
    <Svg width={size} height={size} viewBox="0 0 96 96">
      <Path
        d="M26 20a6 6 0 0 1 6-6h24l16 16v44a6 6 0 0 1-6 6H32a6 6 0 0 1-6-6z"
        fill={ink}
        opacity={isDark ? 0.14 : 0.07}
      />
      <Path d="M56 14l16 16H60a4 4 0 0 1-4-4z" fill={ink} opacity={0.2} />
      <G stroke={ink} strokeOpacity={0.3} strokeWidth={3} strokeLinecap="round">
        <Path d="M36 42h14M36 52h24M36 62h18" />
      </G>
    </Svg>
  )
}

/**
 * Bar heights in view box units, also used as React keys, so no height may occur twice. Bars stand
 * 29 apart: the thirteenth starts at 14 + 12 × 29 = 362 and ends at 376, leaving the same 14 at
 * the right of 390 as at the left. Its top is at 130 - 88 = 42, and the thin line above it runs
 * from 28 to 42.
 */
const bars = [22, 30, 26, 38, 34, 47, 43, 58, 52, 68, 63, 80, 88]

/** The picture at the foot of the start page, as wide as that: a market that climbs. */
export const StartScene = () => (
  <View style={{ width: '100%', aspectRatio: 3 }}>
    <Svg width="100%" height="100%" viewBox="0 0 390 130">
      <Defs>
        <LinearGradient id="start-fade" x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor="white" stopOpacity={0.28} />
          <Stop offset="1" stopColor="white" stopOpacity={0} />
        </LinearGradient>
      </Defs>
      {bars.map((height, i) => (
        <G key={height}>
          <Rect x={14 + i * 29} y={130 - height} width={14} height={height} rx={2} fill="url(#start-fade)" />
          <Rect x={20.4 + i * 29} y={122 - height - 6} width={1.2} height={14} fill="white" opacity={0.3} />
        </G>
      ))}
      <Path
        d="M0 96C40 92 60 104 96 88s60 2 96-20 58-6 92-30 62-12 106-34"
        stroke="white"
        strokeOpacity={0.7}
        strokeWidth={2}
        strokeLinecap="round"
        fill="none"
      />
    </Svg>
  </View>
)
