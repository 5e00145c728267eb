import Svg, { Circle, G } from 'react-native-svg'
import { colors } from '@/core/palette'
import { useAppTheme } from '../theme'
import { drawable } from './axis'

/** `share` of the whole circle, from 0 to 1. */
type Ring = { share: number; color: string }

type Props = { rings: readonly Ring[]; innerRadius?: number; thickness?: number; gap?: number }

/** Concentric rings, from the inside out; each begins at the top. */
export function Rings({ rings, innerRadius = 26, thickness = 14, gap = 8 }: Props) {
  const { isDark } = useAppTheme()
  const radiusOf = (i: number) => innerRadius + i * (thickness + gap)
  const half = radiusOf(rings.length - 1) + thickness / 2
  return (
    <Svg width={2 * half} height={2 * half} viewBox={`${-half} ${-half} ${2 * half} ${2 * half}`}>
      {rings.map(({ share, color }, i) => {
        const circle = { r: radiusOf(i), strokeWidth: thickness, fill: 'none' }
        const turn = 2 * Math.PI * circle.r
        const length = turn * Math.min(1, drawable(share))
        return (
          <G key={i} transform="rotate(-90)">
            <Circle {...circle} stroke={isDark ? colors.smallBtnDisabled : '#E2EBF5'} />
            {length > 0 && <Circle {...circle} stroke={color} strokeDasharray={[length, turn]} strokeLinecap="round" />}
          </G>
        )
      })}
    </Svg>
  )
}
