// The pictures of the signal-provider programme.
import type { ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg'

const RED = '#E30E18'
const GOLD = '#E4B572'
/**
 * Heights of the bars from left to right, in units of the 375 by 300 field. They also serve as
 * React keys, so no two may be equal. The twelfth bar starts at 8 + 11 * 31 = 349 and ends at 367,
 * so a thirteenth would fall outside. Each bar reaches down to 304, past the field's lower edge at
 * 300, which hides its round lower corners.
 */
const candles = [26, 38, 32, 52, 46, 66, 58, 84, 76, 104, 96, 128]

/** The ground of the programme's headline, which is white. */
export const ProgrammeGround = () => (
  <Svg
    width="100%"
    height="100%"
    viewBox="0 0 375 300"
    preserveAspectRatio="xMidYMax slice"
    style={StyleSheet.absoluteFill}
  >
    <Defs>
      <LinearGradient id="programme-night" x1="0" y1="0" x2="0.6" y2="1">
        <Stop offset="0" stopColor="#10162F" />
        <Stop offset="0.6" stopColor="#23346B" />
        <Stop offset="1" stopColor="#3B4F9A" />
      </LinearGradient>
    </Defs>
    <Rect width={375} height={300} fill="url(#programme-night)" />
    <G fill="none" stroke="white" opacity={0.07}>
      {[40, 80, 120, 160].map(r => (
        <Circle key={r} cx={350} cy={168} r={r} />
      ))}
    </G>
    <G fill="white" opacity={0.08}>
      {candles.map((height, i) => (
        <Rect key={height} x={8 + i * 31} y={290 - height} width={18} height={height + 14} rx={3} />
      ))}
    </G>
    <G opacity={0.6}>
      <Path
        d="M0 256c30-2 44-18 72-16s40 10 74-2 56-2 88-14 50-10 72-26 28-22 44-30"
        stroke={GOLD}
        strokeWidth={2}
        fill="none"
      />
      <Circle cx={350} cy={168} r={4} fill="#F6DCAE" />
    </G>
  </Svg>
)

/**
 * The two colours that change with the theme: `paper` fills the objects and `ink` draws their
 * outlines. Red and gold stay the same in both.
 */
type Inks = { paper: string; ink: string }
/**
 * Functions instead of finished elements, because the inks are known only when the picture is
 * drawn. Each returns shapes for a field of 64 by 64 and leans on the group in `FeaturePicture`,
 * which sets no fill, a width of 2 and round ends. A shape that names no fill is therefore an
 * outline, and one that names no stroke has none.
 */
const features = {
  profile: ({ paper, ink }) => (
    <>
      <Rect x={12} y={17} width={40} height={30} rx={4} fill={paper} stroke={ink} />
      <Circle cx={24} cy={28} r={4} fill={RED} />
      <Path d="M17 41c0-4 3-6.5 7-6.5s7 2.5 7 6.5z" fill={RED} />
      <Path d="M36 27h10M36 33h10M36 39h6" stroke={ink} />
    </>
  ),
  pricing: ({ paper, ink }) => (
    <>
      <Path d="M32 14h15a3 3 0 0 1 3 3v15L32 50a3 3 0 0 1-4 0L14 36a3 3 0 0 1 0-4z" fill={paper} stroke={ink} />
      <Circle cx={43} cy={21} r={2.5} fill={GOLD} />
      <Path d="M36 28L26 38" stroke={RED} />
      <Circle cx={27} cy={29} r={2.2} fill={RED} />
      <Circle cx={35} cy={37} r={2.2} fill={RED} />
    </>
  ),
  // The red line ends at 44 29, beneath the gold dot at 45 29; a change to its steps moves that
  // end away from the dot.
  tracking: ({ paper, ink }) => (
    <>
      <Rect x={12} y={16} width={40} height={27} rx={4} fill={paper} stroke={ink} />
      <Path d="M32 43v6M24 49h16" stroke={ink} />
      <Path d="M18 31h6l4-8 6 13 4-7h6" stroke={RED} />
      <Circle cx={45} cy={29} r={2.5} fill={GOLD} />
    </>
  ),
  // The handle is drawn first so that the horn and its red back cover its upper end.
  promotion: ({ paper, ink }) => (
    <>
      <Path d="M20 38l3 11h6l-2-10" stroke={ink} />
      <Path d="M25 26l16-9v30l-16-9z" fill={paper} stroke={ink} />
      <Path d="M25 26h-7a6 6 0 0 0 0 12h7z" fill={RED} stroke={RED} />
      <Path d="M47 32h6M46 24l5-3M46 40l5 3" stroke={GOLD} />
    </>
  ),
  // The three bars stand on one line at y = 45: 36 + 9, 31 + 14 and 25 + 20. To change a bar's
  // height, move its `y` by the same amount the other way.
  statistics: ({ paper, ink }) => (
    <>
      <Rect x={15} y={13} width={34} height={38} rx={4} fill={paper} stroke={ink} />
      <Path d="M21 21h11" stroke={ink} />
      <Rect x={21} y={36} width={5} height={9} rx={1} fill={ink} />
      <Rect x={29.5} y={31} width={5} height={14} rx={1} fill={GOLD} />
      <Rect x={38} y={25} width={5} height={20} rx={1} fill={RED} />
    </>
  ),
} satisfies Record<string, (inks: Inks) => ReactElement>

/**
 * Comes from the keys of `features`, so the lookup in `FeaturePicture` finds a function for each
 * name that the type lets through.
 */
type Feature = keyof typeof features

/**
 * Picks the inks for the theme and calls the drawing as a plain function, not as a component, so
 * the drawings must not use hooks of their own.
 */
export const FeaturePicture = ({ name, isDark }: { name: Feature; isDark: boolean }) => (
  <Svg width={64} height={64} viewBox="0 0 64 64">
    <Circle cx={32} cy={32} r={32} fill={isDark ? '#3A3A3E' : '#FDEEEF'} />
    <G fill="none" strokeWidth={2} strokeLinecap="round" strokeLinejoin="round">
      {features[name](isDark ? { paper: '#2C2C2C', ink: '#CFD7E4' } : { paper: 'white', ink: '#23346B' })}
    </G>
  </Svg>
)
