/*
 * Draws a background that covers its parent: a dark gradient, faint bars and a thin rising line.
 * `slice` enlarges the 345 by 79 drawing until no gap is left, and xMaxYMax holds its bottom right
 * corner, so cropping falls on the left or the top.
 */
import { StyleSheet } from 'react-native'
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg'

/**
 * The heights double as React keys, so no two may be equal. The eighth bar spans 323 to 336; a
 * ninth would run past the edge at 345.
 */
const bars = [14, 22, 18, 31, 27, 42, 38, 55]

/** The ground of the invitation to become a signal provider; white text stands on its left half. */
export const BecomeProviderBanner = () => (
  <Svg
    width="100%"
    height="100%"
    viewBox="0 0 345 79"
    preserveAspectRatio="xMaxYMax slice"
    style={StyleSheet.absoluteFill}
  >
    <Defs>
      <LinearGradient id="banner-night" x1="0" y1="0" x2="1" y2="0.4">
        <Stop offset="0" stopColor="#141B3A" />
        <Stop offset="0.6" stopColor="#23346B" />
        <Stop offset="1" stopColor="#3B4F9A" />
      </LinearGradient>
    </Defs>
    <Rect width={345} height={79} fill="url(#banner-night)" />
    <G fill="white" opacity={0.09}>
      {bars.map((height, i) => (
        <Rect key={height} x={176 + i * 21} y={79 - height} width={13} height={height + 2} rx={2} />
      ))}
    </G>
    <G opacity={0.3}>
      <Path
        d="M150 74c18-2 26-14 42-16s20 5 34-2 22-26 42-32 34 2 60-14"
        stroke="#E4B572"
        strokeWidth={1.5}
        strokeLinecap="round"
        fill="none"
      />
      <Circle cx={328} cy={10} r={3} fill="#F6DCAE" />
    </G>
  </Svg>
)
