/*
 * Draws a sample photo of an identity card on an area of 80 by 60. The flaw decides how the same
 * Card is placed: once as it is, moved and enlarged beyond the edge, or several times over itself.
 * Glare lays pale ellipses on top.
 */
import Svg, { Circle, Ellipse, G, Path, Rect } from 'react-native-svg'

export type IdFlaw = 'none' | 'cut' | 'blurred' | 'glare'

const Card = () => (
  <>
    <Rect x={9} y={10} width={62} height={40} rx={4} fill="#F4F7FB" />
    <Path d="M9 14a4 4 0 0 1 4-4h54a4 4 0 0 1 4 4v4H9z" fill="#3363AF" />
    <Rect x={14} y={23} width={18} height={22} rx={2} fill="#CFD7E4" />
    <Circle cx={23} cy={31} r={4} fill="#5B6B86" />
    <Path d="M16 45c0-10 14-10 14 0z" fill="#5B6B86" />
    <Path d="M38 26h26M38 32h18M38 38h24M38 43h12" stroke="#5B6B86" strokeWidth={2} strokeLinecap="round" />
  </>
)

/**
 * Five faint copies, each slightly displaced, add up to the blur. The strings are also the React
 * keys, so they must differ.
 */
const shakes = ['translate(-2.5 -1.5)', 'translate(2.5 1.5)', 'translate(-1 2)', 'translate(1 -2)', 'translate(0 0)']

/** A photo of an identity card, good or spoilt. It fills its parent, whose sides are as 4 to 3. */
export const IdSample = ({ flaw }: { flaw: IdFlaw }) => (
  <Svg width="100%" height="100%" viewBox="0 0 80 60">
    <Rect width={80} height={60} fill="#8793A6" />
    {flaw === 'blurred' ? (
      shakes.map(transform => (
        <G key={transform} transform={transform} opacity={0.33}>
          <Card />
        </G>
      ))
    ) : (
      <G transform={flaw === 'cut' ? 'translate(24 6) rotate(9) scale(1.1)' : undefined}>
        <Card />
      </G>
    )}
    {flaw === 'glare' &&
      [26, 20, 15, 10].map(r => <Ellipse key={r} cx={46} cy={30} rx={r} ry={r * 0.85} fill="white" opacity={0.5} />)}
  </Svg>
)
