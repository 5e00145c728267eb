// The small pictures of the company's pages: flags, seals, awards and the signs of its tiles.
import Svg, { Circle, G, Path, Rect } from 'react-native-svg'
import { icons } from '../icons'

/**
 * Leaving `isDark` out means the light theme.
 */
type Themed = { isDark?: boolean }
const RED = '#E30E18'
const GOLD = '#D4A24C'
const count = (length: number) => Array.from({ length }, (_, i) => i)
/**
 * The ink for both theme cases in one place, so that a sign's faint ground and its lines stay in
 * the same red.
 */
const inkOf = (isDark?: boolean) => (isDark ? '#EC575E' : RED)

/** Line drawings on a field of 24 by 24, like the app's icons. */
const signs = {
  court: icons.bank.line,
  lock: icons.lock.line,
  fingerprint: icons.fingerprint.line,
  report: icons.document.line,
  service: icons.service.line,
  globe: icons.globe.line,
  bolt: 'M13.5 3L5 13.5h6L10.5 21 19 10.5h-6z',
  tag: 'M3.5 5a1.5 1.5 0 0 1 1.5-1.5h7l8.5 8.5-8.5 8.5L3.5 12zM8 8h.01M10 13.5l3.5-3.5M12.5 16l3.5-3.5',
  scales: 'M12 4v16M8 20h8M5 7h14M6 7l-3 7a3 2.5 0 0 0 6 0zM18 7l-3 7a3 2.5 0 0 0 6 0z',
  anchor: 'M12 7.5a2 2 0 1 0 0-4 2 2 0 0 0 0 4V20.5M8.5 11h7M4.5 13.5c.5 4.5 3.5 7 7.5 7s7-2.5 7.5-7',
  currencies:
    'M4 10a8.3 8.3 0 0 1 15-2.5M19.5 4v4h-4M20 14a8.3 8.3 0 0 1-15 2.5M4.5 20v-4h4M14 10c-1-1.5-4-1.2-4 .4 0 2.2 4 1 4 3.2 0 1.6-3 1.9-4 .4M12 7.7V9M12 15v1.3',
  bullion: 'M9 5.5h6l1.5 6h-9zM4 13.5h6l1.2 6H2.5zM14 13.5h6l1.5 6h-8.7z',
  oil: 'M12 3.5c4 4.8 6 7.8 6 11a6 6 0 0 1-12 0c0-3.2 2-6.2 6-11zM9 14.5a3 3 0 0 0 3 3',
  indices: 'M4 20h16M6.5 17v-3M11 17v-5M15.5 17v-4M19.5 17v-7M4.5 10.5l5.5-4 4 2L19.5 4',
}
/**
 * Taken from the keys of `signs`, so a sign that has no drawing is refused at compile time.
 * `Drawn` looks the path up with no fallback and relies on this.
 */
type Sign = keyof typeof signs

/** `size` wide around the point `x`, `y`. */
const Drawn = ({ sign, x, y, size, color }: { sign: Sign; x: number; y: number; size: number; color: string }) => (
  <Path
    d={signs[sign]}
    transform={`translate(${x - size / 2} ${y - size / 2}) scale(${size / 24})`}
    fill="none"
    stroke={color}
    strokeWidth={1.4}
    strokeLinecap="round"
    strokeLinejoin="round"
  />
)

/**
 * Two slanted bars, each 4 wide and moved 4 to the left on the way down. The gap between them
 * stays 2 over the whole height, because both have the same slope.
 */
export const BlockMark = () => (
  <Svg width={14} height={15} viewBox="0 0 14 15">
    <Path d="M4 0h4L4 15H0z" fill={RED} />
    <Path d="M10 0h4l-4 15H6z" fill={RED} opacity={0.5} />
  </Svg>
)

/**
 * Everything is laid out on a field of 70 and scaled to `size`, line widths included. The sign's
 * stroke of 1.4 becomes 1.4 * 40 / 24, about 2.3 units, and half of that in points at a size of
 * 35.
 */
export const RoundSign = ({ sign, size, isDark }: Themed & { sign: Sign; size: number }) => (
  <Svg width={size} height={size} viewBox="0 0 70 70">
    <Circle cx={35} cy={35} r={34} fill={inkOf(isDark)} opacity={isDark ? 0.16 : 0.09} />
    <Drawn sign={sign} x={35} y={35} size={40} color={inkOf(isDark)} />
  </Svg>
)

/**
 * The sign sits at y = 29, a little above the middle of the 62 high field, because the shield
 * narrows towards its foot. `fillOpacity` thins out the ground alone; a plain `opacity` would fade
 * the outline too.
 */
export const ShieldSign = ({ sign, isDark }: Themed & { sign: Sign }) => (
  <Svg width={51} height={62} viewBox="0 0 51 62">
    <Path
      d="M25.5 2c7 5 14 7 23.5 7.5V31c0 14-9 23-23.5 29C11 54 2 45 2 31V9.5C11.5 9 18.5 7 25.5 2z"
      fill={inkOf(isDark)}
      fillOpacity={0.09}
      stroke={inkOf(isDark)}
      strokeWidth={1.5}
      strokeLinejoin="round"
    />
    <Drawn sign={sign} x={25.5} y={29} size={28} color={isDark ? 'white' : '#1C1C1C'} />
  </Svg>
)

/**
 * Solid shapes on a field of 24 by 24. The small circles in the second one lie inside its body,
 * and the "evenodd" rule of `PlatformSign` turns them into holes, through which the ground shows.
 */
const platforms = {
  ios: 'M12 8c-4-2.5-8 0-8 5 0 4.5 3 9 5.5 9 1 0 1.5-.6 2.5-.6s1.5.6 2.5.6c2.5 0 5.5-4.5 5.5-9 0-5-4-7.5-8-5zM12 6.5c0-2.5 1.5-4.2 4-4.5 0 2.5-1.5 4.2-4 4.5z',
  android:
    'M2 19a10 10 0 0 1 4.5-8.3L4.6 7.3l1-.6 2 3.4a10 10 0 0 1 8.8 0l2-3.4 1 .6-1.9 3.4A10 10 0 0 1 22 19zM6.5 15a1 1 0 1 0 2 0 1 1 0 0 0-2 0zM15.5 15a1 1 0 1 0 2 0 1 1 0 0 0-2 0z',
}
export const PlatformSign = ({ platform, isDark }: Themed & { platform: keyof typeof platforms }) => (
  <Svg width={32} height={32} viewBox="0 0 24 24">
    <Path d={platforms[platform]} fill={isDark ? 'white' : '#1C1C1C'} fillRule="evenodd" />
  </Svg>
)

/**
 * Path data for a five-pointed star around `x`, `y`, with its tips at distance `r`. It is a closed
 * piece that starts with its own `M`, so it can be joined to other path data, as the flags and
 * prizes do.
 */
const star = (x: number, y: number, r: number) => {
  const corner = (i: number) => {
    // Even corners are tips, odd ones the notches at 0.42 of the radius, each 36 degrees on from
    // the last. Sine for x and minus cosine for y put corner 0 straight up, since y grows
    // downwards. star(25, 10, 4.5) starts at 25.00 5.50 and goes on to 26.11 8.47.
    const [reach, angle] = [i % 2 ? r * 0.42 : r, (i * Math.PI) / 5]
    return `${(x + reach * Math.sin(angle)).toFixed(2)} ${(y - reach * Math.cos(angle)).toFixed(2)}`
  }
  return `M${count(10).map(corner).join('L')}z`
}

/** The places that license the group: the ground of each flag, what lies on it, and the sign of its regulator. */
const places = {
  valmere: { ground: '#1F4A9A', white: 'M0 0l17 10L0 20z', gold: star(25, 10, 4.5), sign: 'court' },
  averley: { ground: '#17694A', white: 'M0 7h34v6H0z', gold: 'M0 0h9v20H0z', sign: 'report' },
  sorrenda: { ground: '#9C1F32', white: 'M0 15h34v2H0z', gold: 'M10 14a7 7 0 0 1 14 0z', sign: 'scales' },
  tarsina: {
    ground: '#12839B',
    white: 'M0 14q4.25-3 8.5 0t8.5 0 8.5 0 8.5 0v3q-4.25 3-8.5 0t-8.5 0-8.5 0T0 17z',
    gold: star(9, 6.5, 2.6) + star(17, 6.5, 2.6) + star(25, 6.5, 2.6),
    sign: 'anchor',
  },
} as const
/**
 * The `as const` above also matters for `sign`: it keeps each value a literal such as 'court',
 * which fits the type `Sign`. As a plain string it would not be accepted by `Drawn`.
 */
type Place = keyof typeof places

/**
 * The order of the layers counts: gold goes over white. In the flag of `averley` the gold bar
 * covers the left end of the white band.
 */
export const Flag = ({ place }: { place: Place }) => (
  <Svg width={34} height={20} viewBox="0 0 34 20">
    <Rect width={34} height={20} fill={places[place].ground} />
    <Path d={places[place].white} fill="white" />
    <Path d={places[place].gold} fill="#F3C74F" />
  </Svg>
)

/**
 * The ribbon comes first, so the disc hides its middle and just the notched ends show. The dashes
 * of the inner ring fit its length: 2π * 30 is about 188.5, and 1.5 + 2.69 goes into it 45 times,
 * so no broken dash marks the place where the ring closes. A new radius needs new dashes.
 */
export const Seal = ({ place }: { place: Place }) => (
  <Svg width={107} height={75} viewBox="0 0 107 75">
    <Path d="M0 27h107l-8 10.5 8 10.5H0l8-10.5z" fill={GOLD} />
    <Circle cx={53.5} cy={37.5} r={36} fill={places[place].ground} stroke={GOLD} strokeWidth={2} />
    <Circle cx={53.5} cy={37.5} r={30} fill="none" stroke="white" strokeOpacity={0.7} strokeDasharray="1.5 2.69" />
    <Drawn sign={places[place].sign} x={53.5} y={37.5} size={38} color="white" />
  </Svg>
)

/**
 * The leaf grows upwards from its stalk at 0 0, so a rotation turns it about the stalk. `Laurel`
 * moves that point to 12 50, which is 38 left of the centre and therefore on the stem's arc, then
 * swings it around 50 50 from -78 degrees, near the foot, to 37.5, near the upper end. The other
 * half is the same drawing mirrored. A stem of another radius needs another shift here.
 */
const LEAF = 'M0 0C-4-3-4-8 0-12 4-8 4-3 0 0z'
/** A wreath on a field of 100 by 100, open at the top. */
export const Laurel = ({ color }: { color: string }) =>
  ['', 'translate(100 0) scale(-1 1)'].map(mirror => (
    <G key={mirror} transform={mirror || undefined} fill={color}>
      <Path d="M52 88A38 38 0 0 1 21 25.6" fill="none" stroke={color} strokeWidth={1.2} />
      {count(8).map(i => (
        <G key={i} transform={`rotate(${i * 16.5 - 78} 50 50) translate(12 50)`}>
          <Path d={LEAF} transform="rotate(-28) scale(.9)" />
          <Path d={LEAF} transform="rotate(42) scale(.75)" />
        </G>
      ))}
    </G>
  ))

/** Each prize with its shaded part. */
const prizes = {
  cup: {
    body: 'M38 28h24v5h7c0 9-3.5 14-9.5 15.5-1.5 2.5-4 4.5-7 5.2V62H58v4H42v-4h5.5v-8.3c-3-.7-5.5-2.7-7-5.2C34.5 47 31 42 31 33h7zM34.2 36c.4 4 1.8 6.8 4.5 8.4L38 36zM65.8 36H62l-.7 8.4c2.7-1.6 4.1-4.4 4.5-8.4z',
    shade: `M39 66h22v6H39z${star(50, 39, 6)}`,
  },
  medal: {
    body: 'M35 57a15 15 0 1 0 30 0 15 15 0 0 0-30 0z',
    shade: `M36 24h9l5 10 5-10h9L55 42H45z${star(50, 57.5, 9)}`,
  },
  star: { body: `${star(50, 39, 16)}M48 49h4l2 17h-8z`, shade: 'M39 66h22v6H39z' },
  crystal: { body: 'M50 22l12 14-6 30H44l-6-30z', shade: 'M50 22l12 14-6 30h-6zM39 67h22v5H39z' },
  heart: { body: 'M50 66C28 52 32 34 42 34c4 0 6.5 2 8 5 1.5-3 4-5 8-5 10 0 14 18-8 32z', shade: star(50, 49, 6) },
}
/**
 * Each prize needs both a `body` and a `shade`, because `Award` draws the two over the wreath in
 * that order, each in one colour. The inner loops in the body of `cup` become the openings of its
 * handles through the "evenodd" rule. `heart` is the one prize whose body follows the theme, and
 * its shade is white.
 */
export type Prize = keyof typeof prizes

/** As large as the view that it stands in. */
export const Award = ({ prize, isDark }: Themed & { prize: Prize }) => (
  <Svg width="100%" height="100%" viewBox="0 0 100 100">
    <Laurel color={GOLD} />
    <Path d={prizes[prize].body} fill={prize === 'heart' ? inkOf(isDark) : '#EBC068'} fillRule="evenodd" />
    <Path d={prizes[prize].shade} fill={prize === 'heart' ? 'white' : '#A9772A'} />
  </Svg>
)

/**
 * The two figures are open lines without a fill, 15 wide each, and stand 3 to either side of the
 * middle at 50. The star fills the gap that the wreath leaves at the top.
 */
export const AnniversaryEmblem = () => (
  <Svg width={96} height={96} viewBox="0 0 100 100">
    <Laurel color={GOLD} />
    <Path
      d="M32 44a7.5 7.5 0 0 1 15 0c0 6-15 9-15 18h15M53 44a7.5 7.5 0 0 1 15 0v11a7.5 7.5 0 0 1-15 0z"
      fill="none"
      stroke={RED}
      strokeWidth={4}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Path d={star(50, 18, 7)} fill={GOLD} />
  </Svg>
)
