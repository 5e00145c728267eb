// The IB portal's drawings. Not among the goods of `@/images`: the start does without them.
import Svg, { Circle, G, Path, Rect } from 'react-native-svg'

const rose = '#EC575E'
/**
 * Spread over lines that must not be filled: without `fill: 'none'` an open path would be closed
 * and filled with black. `as const` keeps the values literal, as the types of the stroke props
 * want them. On a `G` the children inherit all three.
 */
const round = { strokeLinecap: 'round', strokeLinejoin: 'round', fill: 'none' } as const

/** An invitation that is ready to be sent. */
export function InvitationPicture({ isDark }: { isDark?: boolean }) {
  // The layers make the depth, so their order must stay. The dark back of the envelope comes
  // first, then the letter, then the front, whose upper edge dips from y = 60 at the sides to 92
  // in the middle. The letter also ends at 92, so its lower edge is hidden and it seems to stand
  // inside. The green tick comes last, over the envelope's corner.
  return (
    <Svg width={160} height={136} viewBox="0 0 160 136">
      <Circle cx={80} cy={70} r={62} fill={rose} opacity={isDark ? 0.14 : 0.1} />
      <Path d="M34 60l46-32 46 32v20H34z" fill="#C93B43" />
      <Rect x={45} y={20} width={70} height={72} rx={6} fill={isDark ? '#ECECEE' : 'white'} />
      <G stroke={rose} strokeWidth={3.5} {...round}>
        <Path d="M77 50a7 7 0 0 0 10 0l5-5a7 7 0 0 0-10-10l-2 2M83 43a7 7 0 0 0-10 0l-5 5a7 7 0 0 0 10 10l2-2" />
        <Path d="M64 71h32" opacity={0.3} />
      </G>
      <Path d="M34 60l46 32 46-32v50a6 6 0 0 1-6 6H40a6 6 0 0 1-6-6z" fill={rose} />
      <Path d="M35.5 114L75 84a8 8 0 0 1 10 0l39.5 30a6 6 0 0 1-4.5 2H40a6 6 0 0 1-4.5-2z" fill="#F3868B" />
      <Circle cx={124} cy={108} r={16} fill="#18A93E" />
      <Path d="M116.5 108.5l5 5 10-10.5" stroke="white" strokeWidth={3.5} {...round} />
      <Path d="M22 34v10M17 39h10M138 36v8M134 40h8" stroke="#FAB937" strokeWidth={2.5} {...round} />
    </Svg>
  )
}

/**
 * A circle as path data, made of two half circles, because a single arc that ends where it starts
 * draws nothing. dot(7, 7.8) runs from 6 to 8 and back. Inside a larger shape it becomes a hole
 * under the "evenodd" rule.
 */
const dot = (x: number, y: number, r = 1) => `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`

/** On a field of 24 by 24; overlapping shapes leave a hole. */
const messengers = {
  twoBubbles: `M9.5 3.5C5.4 3.5 2 6.3 2 9.8c0 2 1.1 3.7 2.8 4.9L4 17l2.8-1.3c.6.2 1.2.3 1.9.4-.5-4 3.2-7.4 8.2-7.3-.6-3-3.7-5.3-7.4-5.3z${dot(7, 7.8)}${dot(12, 7.8)}M16 10c-3.4 0-6.2 2.3-6.2 5.1s2.8 5.1 6.2 5.1c.7 0 1.4-.1 2-.3l2.3 1.1-.6-1.9c1.5-.9 2.5-2.4 2.5-4 0-2.8-2.8-5.1-6.2-5.1z${dot(14, 13.8, 0.8)}${dot(18, 13.8, 0.8)}`,
  penguin: `M12 2.5c-3.5 0-5.5 2.7-5.5 6.5v1C5 12.3 3.8 15.5 4.5 17c.4.3 1.2-.5 1.8-1.4.3 1.3 1 2.4 1.8 3.2-1.1.4-1.8 1-1.6 1.7.4 1.2 4.2 1 5.5.3 1.3.7 5.1.9 5.5-.3.2-.7-.5-1.3-1.6-1.7.8-.8 1.5-1.9 1.8-3.2.6.9 1.4 1.7 1.8 1.4.7-1.5-.5-4.7-2-7V9c0-3.8-2-6.5-5.5-6.5z${dot(10.2, 7.2)}${dot(13.8, 7.2)}M9 10.2c2-.9 4-.9 6 0-2 1.6-4 1.6-6 0z`,
  bubble: `M12 3.5c-5.5 0-10 3.5-10 7.8 0 3.9 3.6 7.1 8.4 7.7l-.1 2.8c3.5-1.5 11.7-5.3 11.7-10.5 0-4.3-4.5-7.8-10-7.8z${dot(7.5, 11.3, 1.3)}${dot(12, 11.3, 1.3)}${dot(16.5, 11.3, 1.3)}`,
  flash:
    'M12 2.5c-5.4 0-9.5 3.9-9.5 9.1 0 2.8 1.2 5.1 3.1 6.8v3.1l3-1.3c1.1.3 2.2.5 3.4.5 5.4 0 9.5-3.9 9.5-9.1S17.4 2.5 12 2.5zM6.3 14.5l4.3-5.7 2.8 2.3 4.3-2.3-4.3 5.7-2.8-2.3z',
  plane: 'M2.5 11.3L20.5 4l-3 15.5-5.3-3.8-2.7 2.8.2-4.4 7.3-6.6-9.3 5.6z',
}
/**
 * The names that `MessengerPicture` accepts, taken from the drawings themselves. The picture
 * brings no disc of its own, so its white sign needs a coloured ground from the place that shows
 * it.
 */
type MessengerSign = keyof typeof messengers

/** The white sign on the disc of a messaging app. */
export const MessengerPicture = ({ sign }: { sign: MessengerSign }) => (
  <Svg width={28} height={28} viewBox="0 0 24 24">
    <Path d={messengers[sign]} fill="white" fillRule="evenodd" />
  </Svg>
)
