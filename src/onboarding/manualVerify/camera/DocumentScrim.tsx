import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import type { Pixels } from '@/platform/photoRules'
import { cardFrame, FRAME_RADIUS as r } from './frame'

/** Dims the screen but for the card's frame. */
export function DocumentScrim({ screen }: { screen: Pixels }) {
  const { x, y, width, height } = cardFrame(screen)
  const [across, down] = [width - 2 * r, height - 2 * r]
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`
  const hole = `M${x + r} ${y}h${across}${corner(r, r)}v${down}${corner(-r, r)}h${-across}${corner(-r, -r)}v${-down}${corner(r, -r)}z`
  return (
    <View pointerEvents="none" style={StyleSheet.absoluteFill}>
      <Svg width={screen.width} height={screen.height}>
        <Path d={`M0 0H${screen.width}V${screen.height}H0z${hole}`} fill="black" fillOpacity={0.6} fillRule="evenodd" />
        <Path d={hole} fill="none" stroke="white" strokeWidth={1} />
      </Svg>
    </View>
  )
}
