/*
 * Draws a phone on which an order is placed and, while isPlaying, animates it. One clock drives
 * the finger's scale and the opacity of the form and of the tick, so they keep in step. The layers
 * lie over each other at equal size, each an animated view around its own Svg; only the views
 * change, never the shapes.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native'
import Svg, { Circle, G, Path, Rect } from 'react-native-svg'

type Mode = 'DOUBLE_CLICK' | 'SINGLE_CLICK' | 'TWO_STEP'
type Props = {
  mode: Mode
  isDark?: boolean
  width?: number
  /** Plays the mode over and over; else it stands at its first frame. */
  isPlaying?: boolean
}

const red = '#E30E18'
const green = '#18A93E'

/**
 * A share of 0.25 falls 650 ms into the round.
 */
const ROUND_MS = 2600
/** When the finger taps and when the order is done, as shares of one round. */
const scripts: Record<Mode, { taps: number[]; done: number }> = {
  SINGLE_CLICK: { taps: [0.25], done: 0.38 },
  DOUBLE_CLICK: { taps: [0.2, 0.34], done: 0.47 },
  TWO_STEP: { taps: [0.24, 0.6], done: 0.72 },
}

/** Runs from 0 to 1 in each round. */
function useClock(isPlaying: boolean) {
  const [clock] = useState(() => new Animated.Value(0))
  useEffect(() => {
    // The clock then rests at 0: the finger has its full size, the tick is hidden, and the order
    // form, if there is one, is showing.
    if (!isPlaying) return
    // Linear easing keeps the shares in the scripts proportional to time. The native driver can
    // run this because only opacity and transform hang on the clock.
    const round = { toValue: 1, duration: ROUND_MS, easing: Easing.linear, useNativeDriver: Platform.OS !== 'web' }
    const loop = Animated.loop(Animated.timing(clock, round))
    loop.start()
    // Runs also when isPlaying is switched off: without the reset the picture would freeze in the
    // middle of a round.
    return () => {
      loop.stop()
      clock.setValue(0)
    }
  }, [isPlaying, clock])
  return clock
}

/** A phone on which an order is placed: with two taps, with one, or by way of the order form. */
export function TradeModePicture({ mode, isDark, width = 88, isPlaying = false }: Props) {
  const ink = isDark ? 'white' : '#1C1C1C'
  const ground = isDark ? '#2C2C2C' : 'white'
  // The form shows at 0, is gone from 0.06 to 0.3 and is back by 0.4, between the taps at 0.24 and
  // 0.6.
  const isForm = mode === 'TWO_STEP'
  const height = (width * 120) / 88
  // interpolate needs ranges that never fall, so taps must lie at least 0.12 apart and 0.06 from
  // either end, and `done` may be 0.86 at most. DOUBLE_CLICK gives 0, 0.14, 0.2, 0.26, 0.28, 0.34,
  // 0.4, 1.
  const { taps, done } = scripts[mode]
  const clock = useClock(isPlaying)
  const over = (inputRange: number[], outputRange: number[]) => clock.interpolate({ inputRange, outputRange })
  /** `down` at each tap, and 1 otherwise. */
  const atTaps = (down: number) =>
    over([0, ...taps.flatMap(at => [at - 0.06, at, at + 0.06]), 1], [1, ...taps.flatMap(() => [1, down, 1]), 1])
  const cel = (drawing: ReactNode, style?: object) => (
    <Animated.View style={[StyleSheet.absoluteFill, style]}>
      <Svg width={width} height={height} viewBox="0 0 88 120">
        {drawing}
      </Svg>
    </Animated.View>
  )
  const line = { stroke: ink, strokeLinecap: 'round', strokeLinejoin: 'round', fill: 'none' } as const
  // In units of the drawing, over the red button of the phone and also that of the form.
  // transformOrigin wants the view's own units, hence the factor width / 88: at a width of 44, 58
  // becomes 29.
  const finger = { cx: 58, cy: 96 }
  return (
    <View style={{ width, height }}>
      {cel(
        <G>
          <Rect
            x={12}
            y={6}
            width={64}
            height={108}
            rx={9}
            {...line}
            fill={ground}
            strokeOpacity={0.3}
            strokeWidth={2}
          />
          <Path d="M37 12h14" {...line} strokeOpacity={0.3} strokeWidth={2} />
          <Path d="M20 58l9-12 8 7 10-19 9 10 12-18" {...line} stroke={green} strokeWidth={2.5} />
          <Path d="M20 68h48" {...line} strokeOpacity={0.15} strokeWidth={2} />
          <Rect x={19} y={89} width={22} height={14} rx={3} fill={green} />
          <Rect x={47} y={89} width={22} height={14} rx={3} fill={red} />
        </G>,
      )}
      {isForm &&
        cel(
          <G>
            <Rect
              x={18}
              y={50}
              width={52}
              height={58}
              rx={5}
              {...line}
              fill={ground}
              strokeOpacity={0.25}
              strokeWidth={1.5}
            />
            <Path d="M25 61h22M25 71h38M25 81h30" {...line} strokeOpacity={0.3} strokeWidth={3} />
            <Rect x={25} y={91} width={38} height={11} rx={3} fill={red} />
          </G>,
          { opacity: over([0, 0.06, 0.3, 0.4, 1], [1, 0, 0, 1, 1]) },
        )}
      {cel(
        <G>
          <Circle {...finger} r={5} {...line} fill="white" strokeWidth={1.5} />
          <Circle {...finger} r={10} {...line} strokeOpacity={0.6} strokeWidth={1.5} />
          {mode === 'DOUBLE_CLICK' && <Circle {...finger} r={15} {...line} strokeOpacity={0.35} strokeWidth={1.5} />}
        </G>,
        {
          transformOrigin: [(finger.cx * width) / 88, (finger.cy * width) / 88, 0],
          transform: [{ scale: atTaps(0.5) }],
        },
      )}
      {cel(
        <G>
          <Circle cx={44} cy={40} r={15} fill={green} stroke={ground} strokeWidth={3} />
          <Path d="M37.5 40.5l4.5 4.5 8.5-9" {...line} stroke="white" strokeWidth={3} />
        </G>,
        { opacity: over([0, done, done + 0.06, 0.92, 1], [0, 0, 1, 1, 0]) },
      )}
    </View>
  )
}
