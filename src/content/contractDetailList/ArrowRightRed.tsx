/*
 * Draws a small triangle pointing right in the primary colour; passed props override its size.
 */
import Svg, { Path, type SvgProps } from 'react-native-svg'
import { colors } from '@/core/palette'

export const ArrowRightRed = (props: SvgProps) => (
  <Svg width={4} height={6} viewBox="0 0 4 6" fill="none" {...props}>
    <Path d="M0 .6Q0-.2.7.3l3 2.3q.5.4 0 .8l-3 2.3Q0 6.2 0 5.4z" fill={colors.primaryColor} />
  </Svg>
)
