import Svg, { Circle, G, Path, Rect } from 'react-native-svg'

type Props = { mode: 'DOUBLE_CLICK' | 'SINGLE_CLICK' | 'TWO_STEP'; isDark?: boolean; width?: number }

const red = '#E30E18'
const green = '#18A93E'

/** A phone on which an order is placed: with two taps, with one, or by way of the order form. */
export function TradeModePicture({ mode, isDark, width = 88 }: Props) {
  const ink = isDark ? 'white' : '#1C1C1C'
  const ground = isDark ? '#2C2C2C' : 'white'
  const isForm = mode === 'TWO_STEP'
  return (
    <Svg width={width} height={(width * 120) / 88} viewBox="0 0 88 120">
      <Rect
        x={12}
        y={6}
        width={64}
        height={108}
        rx={9}
        fill={ground}
        stroke={ink}
        strokeOpacity={0.3}
        strokeWidth={2}
      />
      <Path d="M37 12h14" stroke={ink} strokeOpacity={0.3} strokeWidth={2} strokeLinecap="round" />
      <G opacity={isForm ? 0.35 : 1}>
        <Path
          d="M20 58l9-12 8 7 10-19 9 10 12-18"
          stroke={green}
          strokeWidth={2.5}
          strokeLinecap="round"
          strokeLinejoin="round"
          fill="none"
        />
        <Path d="M20 68h48" stroke={ink} strokeOpacity={0.15} strokeWidth={2} strokeLinecap="round" />
        <Rect x={19} y={88} width={22} height={14} rx={3} fill={green} />
        <Rect x={47} y={88} width={22} height={14} rx={3} fill={red} />
      </G>
      {isForm && (
        <>
          <Rect
            x={18}
            y={50}
            width={52}
            height={58}
            rx={5}
            fill={ground}
            stroke={ink}
            strokeOpacity={0.25}
            strokeWidth={1.5}
          />
          <Path
            d="M25 61h22M25 71h38M25 81h30"
            stroke={ink}
            strokeOpacity={0.3}
            strokeWidth={3}
            strokeLinecap="round"
          />
          <Rect x={25} y={91} width={38} height={11} rx={3} fill={red} />
        </>
      )}
      <Circle cx={58} cy={isForm ? 97 : 95} r={5} fill="white" stroke={ink} strokeWidth={1.5} />
      <Circle cx={58} cy={isForm ? 97 : 95} r={10} fill="none" stroke={ink} strokeOpacity={0.6} strokeWidth={1.5} />
      {mode === 'DOUBLE_CLICK' && (
        <Circle cx={58} cy={95} r={15} fill="none" stroke={ink} strokeOpacity={0.35} strokeWidth={1.5} />
      )}
    </Svg>
  )
}
