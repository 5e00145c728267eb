// The drawings of the profile tab and its screens.
import { type ReactNode, useId } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg'
import { colors, flex } from '@/core/palette'
import { Icon, type IconName } from '@/images'

/**
 * `red` is the palette's `primaryColor`, so a change of that recolours each drawing here, and the
 * white shapes laid on it must still stand out.
 */
const { primaryColor: red, green, blue, gold } = colors
/**
 * Spread into stroked paths. SVG fills a path with black unless told otherwise, so without `fill:
 * 'none'` an open line such as the tick would turn into a solid shape.
 */
const round = { strokeLinecap: 'round', strokeLinejoin: 'round', fill: 'none' } as const

/**
 * The disc appends `22` to `color` as its alpha, 34 of 255 or about 13%, so a named colour or a
 * short "#RGB" would not do. The icon takes 56% of `size`, rounded: 22 for the default 40, 25 for
 * 44.
 */
type DiscProps = { icon: IconName; color?: string; size?: number }

/** An icon on a disc of its own tint; `color` is one of the form "#RRGGBB". */
export const IconDisc = ({ icon, color = red, size = 40 }: DiscProps) => (
  <View style={[flex.center, { width: size, height: size, borderRadius: size / 2, backgroundColor: `${color}22` }]}>
    <Icon name={icon} size={Math.round(size * 0.56)} color={color} />
  </View>
)

/** Fills a card with a gradient and two faint rings. */
export function GradientGround({ from, to, ink }: { from: string; to: string; ink: string }) {
  // Each ground needs an id of its own, or `url(#…)` might find the gradient of another one on the
  // page. Characters from `useId` that could upset that reference, such as colons, are taken out.
  const id = `ground${useId().replace(/\W/g, '')}`
  // Both circles share a centre on the lower edge. Where they overlap their opacities add up to
  // nearly 10%, outside that 4% is left, which gives the look of rings.
  return (
    <View pointerEvents="none" style={StyleSheet.absoluteFill}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="1" y2="1">
            <Stop offset="0" stopColor={from} />
            <Stop offset="1" stopColor={to} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
        <Circle cx="92%" cy="100%" r={64} fill={ink} opacity={0.06} />
        <Circle cx="92%" cy="100%" r={110} fill={ink} opacity={0.04} />
      </Svg>
    </View>
  )
}

/** A broker and those under him. */
export const TeamPicture = () => (
  <Svg width={72} height={56} viewBox="0 0 72 56">
    <Path d="M36 20v10M12 38v-8h48v8M36 30v8" stroke={red} strokeOpacity={0.4} strokeWidth={2} {...round} />
    <Circle cx={36} cy={12} r={11} fill={red} />
    <Circle cx={36} cy={9} r={3.4} fill="white" />
    <Path d="M29.5 18.5c1-6 12-6 13 0z" fill="white" />
    {[12, 36, 60].map(x => (
      <G key={x}>
        <Circle cx={x} cy={46} r={9} fill={colors.ibModeBtnPrimaryColor} />
        <Circle cx={x} cy={43.5} r={2.7} fill="white" />
        <Path d={`M${x - 5} 51.5c1-5 9-5 10 0z`} fill="white" />
      </G>
    ))}
  </Svg>
)

/**
 * Paths are drawn around 0 0, because `Scene` moves them to the middle of its badge. They reach at
 * most 7.5 units along an axis and so stay inside the badge's radius of 16.
 */
const marks = {
  plus: { color: blue, path: 'M0-7v14M-7 0h14' },
  tick: { color: green, path: 'M-6.5 0l4.5 5 9-10' },
  clock: { color: '#F59E0B', path: 'M0-7.5V0l5.5 3.5' },
  pen: { color: red, path: 'M-6 6l1-4.5 8-8L6.5-3l-8 8z' },
}
/**
 * `size` changes only the outer width and height; shapes are placed in units of a 120 by 120
 * field.
 */
type SceneProps = { mark: keyof typeof marks; size?: number }

/** A thing on a pale disc, with a mark that tells how it stands. */
function Scene({ mark, size = 136, children }: SceneProps & { children: ReactNode }) {
  const { color, path } = marks[mark]
  // The badge comes after the children and covers their lower right, up to about 104 across and
  // 102 down. Nothing important should be drawn there.
  return (
    <Svg width={size} height={size} viewBox="0 0 120 120">
      <Circle cx={60} cy={60} r={56} fill={color} opacity={0.12} />
      {children}
      <G transform="translate(88 86)">
        <Circle r={16} fill={color} stroke="white" strokeWidth={3} />
        <Path d={path} stroke="white" strokeWidth={3} {...round} />
      </G>
    </Svg>
  )
}

/**
 * The gold card turns about its own centre, 62 50, and is drawn first to lie behind the red one.
 */
export const BankCardPicture = (props: SceneProps) => (
  <Scene {...props}>
    <Rect x={28} y={28} width={68} height={44} rx={7} fill={gold} transform="rotate(-10 62 50)" />
    <Rect x={20} y={40} width={76} height={48} rx={7} fill={red} />
    <Rect x={20} y={49} width={76} height={9} fill="#8F0A10" />
    <Path d="M29 70h14M29 78h30" stroke="white" strokeWidth={3.5} {...round} />
  </Scene>
)

/**
 * The coin ends at 53 and the wallet begins at 44, so the wallet, drawn later, hides the coin's
 * lowest 9 units.
 */
export const WalletPicture = (props: SceneProps) => (
  <Scene {...props}>
    <Circle cx={58} cy={36} r={17} fill={gold} />
    <Path d="M51 29h14M58 29v13" stroke="white" strokeWidth={3.5} {...round} />
    <Rect x={24} y={44} width={70} height={46} rx={8} fill={red} />
    <Path d="M94 55H77a7 7 0 0 0 0 14h17z" fill="#8F0A10" />
    <Circle cx={78} cy={62} r={2.5} fill="white" />
  </Scene>
)

/** An application for an account. */
export const FormPicture = (props: SceneProps) => (
  <Scene {...props}>
    <Rect x={31} y={21} width={58} height={76} rx={7} fill="white" stroke={colors.greyBlue} strokeWidth={2} />
    <Circle cx={48} cy={40} r={8} fill={red} />
    <Path d="M63 36h16M63 45h10M41 61h38M41 72h26M41 83h20" stroke={colors.greyBlue} strokeWidth={4} {...round} />
  </Scene>
)

const looks = { light: { ground: 'white', ink: '#D5D7DB' }, dark: { ground: '#1C1C1C', ink: '#5A5A5E' } }

/** A small screen in one theme, or half in each. */
export function AppearanceSample({ theme }: { theme: 'light' | 'dark' | 'system' }) {
  // Only 'dark' darkens the left half and only 'light' lightens the right one, so 'system' comes
  // out light on the left and dark on the right.
  const left = looks[theme === 'dark' ? 'dark' : 'light']
  const right = looks[theme === 'light' ? 'light' : 'dark']
  return (
    <Svg width={60} height={44} viewBox="0 0 60 44">
      <Path d="M30 1H7a6 6 0 0 0-6 6v30a6 6 0 0 0 6 6h24V1z" fill={left.ground} />
      <Path d="M30 1h23a6 6 0 0 1 6 6v30a6 6 0 0 1-6 6H30z" fill={right.ground} />
      <Path d="M9 11h14M9 34h16" stroke={left.ink} strokeWidth={3} {...round} />
      <Path d="M42 11h9M35 34h16" stroke={right.ink} strokeWidth={3} {...round} />
      <Path d="M9 26l10-6 9 5 11-7 6 3 6-3" stroke={red} strokeWidth={2} {...round} />
      <Rect x={1} y={1} width={58} height={42} rx={6} fill="none" stroke={colors.lightText} strokeOpacity={0.6} />
    </Svg>
  )
}

/** A rising and a falling arrow. */
export const TrendArrows = ({ rise, drop }: { rise: string; drop: string }) => (
  <Svg width={44} height={28} viewBox="0 0 44 28">
    <Path d="M11 24V5M4 12l7-7 7 7" stroke={rise} strokeWidth={3} {...round} />
    <Path d="M33 4v19M26 16l7 7 7-7" stroke={drop} strokeWidth={3} {...round} />
  </Svg>
)
