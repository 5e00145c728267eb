// The wide pictures of the company's pages. Each fills the view that it stands in.
import { type ReactNode, useId } from 'react'
import { StyleSheet } from 'react-native'
import Svg, { Circle, Defs, Ellipse, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg'
import { Laurel } from './emblems'

type BackdropProps = { from: string; to: string; height?: number; children: ReactNode }

/**
 * Lays a gradient over a field 375 wide and `height` high, then draws the children on it in the
 * same units. "slice" scales the field until it covers the view, and "xMidYMax" holds its bottom
 * edge, so the overflow is cut from the top or equally from both sides. With a height of 200 in a
 * view of 375 by 150, the top 50 units are lost. Keep what must be seen low and near the middle.
 */
function Backdrop({ from, to, height = 200, children }: BackdropProps) {
  // The id has to differ between backdrops, because on the web two gradients with one id would
  // share the first one's colours. `useId` may put colons or other signs into it, which are taken
  // out so that it can stand inside `url(#...)`.
  const id = useId().replace(/\W/g, '')
  return (
    <Svg
      width="100%"
      height="100%"
      viewBox={`0 0 375 ${height}`}
      preserveAspectRatio="xMidYMax slice"
      style={StyleSheet.absoluteFill}
    >
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0.25" y2="1">
          <Stop offset="0" stopColor={from} />
          <Stop offset="1" stopColor={to} />
        </LinearGradient>
      </Defs>
      <Rect width={375} height={height} fill={`url(#${id})`} />
      {children}
    </Svg>
  )
}

const count = (length: number) => Array.from({ length }, (_, i) => i)

/** A row of towers on the line `y`; `seed` gives another town. */
function Skyline({ y, tall, seed, fill, lit }: { y: number; tall: number; seed: number; fill: string; lit?: string }) {
  // Sixteen towers start 24 apart, from -4 to 356, and are 18, 21 or 24 wide, so the gaps are 6, 3
  // or 0. The remainders stand in for chance, and the same `seed` draws the same town on each
  // render. A tower takes between 0.3 and about 0.94 of `tall`: for i = 0, seed 1 and tall 74 the
  // share is 0.3 + 5/11 * 0.7, about 0.62, which is 46 units.
  const towers = count(16).map(i => ({
    x: i * 24 - 4,
    width: 18 + ((i * 5 + seed) % 3) * 3,
    top: y - tall * (0.3 + (((i * i * 7 + seed * 5 + i) % 11) / 11) * 0.7),
  }))
  // The mast on the roof goes to each fifth tower, the first being number `seed`: seed 1 gives
  // towers 1, 6 and 11. A seed above 4 gives no masts.
  const walls = towers.map(
    ({ x, width, top }, i) => `M${x} ${y}V${top}h${width}V${y}z${i % 5 === seed ? `M${x + 8} ${top}v-11h1.5v11z` : ''}`,
  )
  // Two columns of windows: the lowest bit of `n` is the column and `n >> 1` the row. A tower 30
  // high has floor(24 / 8) = 3 rows, so 6 places, and the filter lights about two in five. The 6
  // taken off the height keeps the lowest row at least that far above the ground.
  const windows = towers.flatMap(({ x, top }, i) =>
    count(Math.max(0, Math.floor((y - top - 6) / 8)) * 2)
      .filter(n => (n * 3 + i * 2 + (n >> 2)) % 5 < 2)
      .map(n => `M${x + 4 + (n % 2) * 7} ${top + 5 + (n >> 1) * 8}h3v3h-3z`),
  )
  return (
    <>
      <Path d={walls.join('')} fill={fill} />
      {lit && <Path d={windows.join('')} fill={lit} opacity={0.7} />}
    </>
  )
}

export const AboutCover = () => (
  <Backdrop from="#14070A" to="#B50F18">
    <Skyline y={200} tall={74} seed={1} fill="#5C0A10" />
    <Skyline y={200} tall={48} seed={3} fill="#21080B" lit="#FFC9A0" />
  </Backdrop>
)

/**
 * Heights on the field, not prices: y grows downwards, so the fall from 186 to 62 is a climbing
 * chart. 19 closes make 18 candles.
 */
const closes = [186, 178, 182, 170, 174, 162, 166, 171, 156, 148, 153, 138, 142, 126, 112, 119, 96, 78, 62]
export const AdvantageCover = () => (
  <Backdrop from="#0C1428" to="#2B4C8F">
    <Path
      d={count(5)
        .map(i => `M0 ${20 + i * 40}H375`)
        .join('')}
      stroke="white"
      strokeOpacity={0.06}
    />
    {closes.slice(1).map((close, i) => {
      // `slice(1)` moves the list by one, so `closes[i]` is the close before this one, and each
      // candle opens where the last one ended.
      const open = closes[i] ?? close
      // The 4 extra units keep a candle visible when open and close are nearly equal. From 186 to
      // 178 the body starts at 178 and is 12 tall.
      const [top, tall] = [Math.min(open, close), Math.abs(open - close) + 4]
      // After `z` the pen is back at the start of the upper wick, on the top of the body, so `m0
      // ${tall}` lands on its bottom edge for the lower wick.
      return (
        <Path
          key={i}
          d={`M${10 + i * 20} ${top}h10v${tall}h-10zM${14.4 + i * 20} ${top}v-7h1.2v7zm0 ${tall}v7h1.2v-7z`}
          fill={close < open ? 'white' : '#EC575E'}
          opacity={close < open ? 0.2 : 0.45}
        />
      )
    })}
  </Backdrop>
)

export const LicenceCover = () => (
  <Backdrop from="#0F1A1E" to="#2D4F58">
    <G fill="white" opacity={0.1}>
      <Path d="M67 66L187.5 18 308 66zM75 71h225v10H75zM71 180h233v8H71zM59 191h257v9H59z" />
      {count(6).map(i => (
        <Path key={i} d={`M${83 + i * 37} 85h24v5h-3v81h3v5h-24v-5h3V90h-3z`} />
      ))}
    </G>
  </Backdrop>
)

/**
 * The five beams share a point above the field, so they overlap and grow brighter towards the top.
 * The wreath's field of 100 becomes 240 wide at 2.4, and the shift of 67.5 puts its middle at
 * 187.5, half of 375.
 */
export const HonorCover = () => (
  <Backdrop from="#17110A" to="#6E4C1A">
    {[-150, -75, 0, 75, 150].map(x => (
      <Path key={x} d={`M187 -60L${187 + x * 1.5 - 26} 200h52z`} fill="#FFE2A8" opacity={0.05} />
    ))}
    <G transform="translate(67.5 -28) scale(2.4)" opacity={0.28}>
      <Laurel color="#E4B572" />
    </G>
  </Backdrop>
)

/** The town on its harbour, at dusk. */
export const HarbourBand = () => (
  <Backdrop from="#1B2A52" to="#F08A6C" height={225}>
    <Circle cx={268} cy={112} r={46} fill="#FFD9A8" opacity={0.2} />
    <Circle cx={268} cy={112} r={28} fill="#FFD9A8" opacity={0.9} />
    <Skyline y={176} tall={104} seed={2} fill="#574670" />
    <Skyline y={176} tall={72} seed={4} fill="#1D2140" lit="#FFD9A8" />
    <Rect y={176} width={375} height={49} fill="#141830" />
    <Path
      d={count(30)
        .map(i => `M${(i * 83) % 360} ${182 + ((i * 17) % 38)}h${8 + ((i * 7) % 18)}`)
        .join('')}
      stroke="#F5A98A"
      strokeOpacity={0.35}
      strokeLinecap="round"
    />
  </Backdrop>
)

/** The globe inside the hours of a day. */
export const TradingHoursGround = () => (
  <Backdrop from="#101218" to="#22345E" height={271}>
    <G transform="translate(300 232)" fill="none" stroke="#8FB0F0" strokeOpacity={0.35}>
      <Circle r={78} fill="#4063AA" fillOpacity={0.25} />
      <Ellipse rx={28} ry={78} />
      <Ellipse rx={56} ry={78} />
      <Path d="M-78 0H78M-70-34H70M-46-63H46M-70 34H70" />
      {count(24).map(hour => (
        <Path key={hour} d={`M0-88v${hour % 6 ? -4 : -9}`} strokeWidth={2} transform={`rotate(${hour * 15})`} />
      ))}
      <Path d="M-56-2Q-44-62 0-48Q40-56 48-14" stroke="#EC575E" strokeOpacity={1} strokeWidth={1.5} />
      <Path d="M-56-2h.01M0-48h.01M48-14h.01" stroke="white" strokeOpacity={1} strokeWidth={6} strokeLinecap="round" />
    </G>
  </Backdrop>
)
