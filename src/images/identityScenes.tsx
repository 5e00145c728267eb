// Imported by path: only screens that load on demand show these.
import type { ReactNode } from 'react'
import Svg, { Circle, Ellipse, G, Path, Rect } from 'react-native-svg'

type Props = { isDark?: boolean }

const red = '#E30E18'
/**
 * `ground` is the colour of the ring around the green tick in `Done`. It makes the tick look cut
 * out of the picture, which works as long as the screen behind has the same colour.
 */
const inksOf = ({ isDark }: Props) =>
  isDark
    ? { paper: '#3F3F40', edge: '#59595C', line: '#8E9092', ground: '#1C1C1C' }
    : { paper: 'white', edge: '#DFE1E1', line: '#CFD7E4', ground: 'white' }

/** A thing on a soft disc, with the green tick at its corner. */
function Done({ isDark, children }: Props & { children: ReactNode }) {
  // The children come after the disc and the shadow but before the tick, which has to cover their
  // lower right corner. They draw in this field of 200 by 160; the tick with its ring takes up 22
  // units around 146 116.
  return (
    <Svg width={200} height={160} viewBox="0 0 200 160">
      <Circle cx={100} cy={78} r={72} fill={red} opacity={isDark ? 0.14 : 0.07} />
      <Ellipse cx={100} cy={134} rx={48} ry={4} fill="black" opacity={isDark ? 0.3 : 0.06} />
      <G fill={red} opacity={0.45}>
        <Circle cx={20} cy={46} r={3} />
        <Circle cx={184} cy={84} r={2.5} />
        <Path d="M170 18l2.5 6.5 6.5 2.5-6.5 2.5-2.5 6.5-2.5-6.5-6.5-2.5 6.5-2.5z" />
      </G>
      {children}
      <Circle cx={146} cy={116} r={20} fill="#18A93E" stroke={inksOf({ isDark }).ground} strokeWidth={4} />
      <Path
        d="M137.5 116.5l6 6 11.5-12"
        stroke="white"
        strokeWidth={4}
        strokeLinecap="round"
        strokeLinejoin="round"
        fill="none"
      />
    </Svg>
  )
}

export function RegisteredPicture(props: Props) {
  const { paper, edge, line } = inksOf(props)
  // The red band repeats the card's corner radius of 10 in its own path, so the two must change
  // together or red will stick out at the corners. The props are passed on whole to give `Done`
  // the theme as well.
  return (
    <Done {...props}>
      <Rect x={42} y={38} width={116} height={82} rx={10} fill={paper} stroke={edge} strokeWidth={1.5} />
      <Path d="M42 54v-6a10 10 0 0 1 10-10h96a10 10 0 0 1 10 10v6z" fill={red} />
      <Circle cx={72} cy={77} r={9} fill={red} opacity={0.8} />
      <Path d="M56 105a16 16 0 0 1 32 0z" fill={red} opacity={0.8} />
      <Path d="M102 73h40M102 86h30M102 99h16" stroke={line} strokeWidth={5} strokeLinecap="round" />
    </Done>
  )
}

export function PasswordChangedPicture(props: Props) {
  const { line } = inksOf(props)
  // The bow comes before the body and its ends reach down to 68, 4 below the body's upper edge at
  // 64, so no gap shows between them.
  return (
    <Done {...props}>
      <Path d="M78 68V52a22 22 0 0 1 44 0v16" stroke={line} strokeWidth={10} fill="none" />
      <Rect x={58} y={64} width={84} height={64} rx={12} fill={red} />
      <Circle cx={100} cy={90} r={8} fill="white" />
      <Path d="M100 94v13" stroke="white" strokeWidth={7} strokeLinecap="round" />
    </Done>
  )
}
