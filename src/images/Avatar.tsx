import Svg, { Circle, Path } from 'react-native-svg'

/** Stands for the client: in the brand's red on a live account, in blue on a demo account. */
export function Avatar({ isLive, size }: { isLive: boolean; size: number }) {
  const [ground, ink] = isLive ? ['#FFE0E3', '#E30E18'] : ['#D2E9FF', '#3363AF']
  return (
    <Svg width={size} height={size} viewBox="0 0 80 80">
      <Circle cx={40} cy={40} r={40} fill={ground} />
      <Circle cx={40} cy={31} r={13} fill={ink} />
      <Path d="M14 70.4C17 57 27 49 40 49s23 8 26 21.4a40 40 0 0 1-52 0z" fill={ink} />
    </Svg>
  )
}
