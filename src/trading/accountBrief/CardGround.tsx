import { memo } from 'react'
import { StyleSheet } from 'react-native'
import Svg, { Path, Rect } from 'react-native-svg'

/** The picture behind a card's figure: two hills that run out of it to the right. */
export const CardGround = memo(({ isDark }: { isDark: boolean }) => (
  <Svg style={StyleSheet.absoluteFill} width="100%" height="100%" viewBox="0 0 170 64" preserveAspectRatio="none">
    <Rect width={170} height={64} fill={isDark ? '#2C2C2C' : '#F6F6F6'} />
    <Path d="M60 64C100 60 118 30 170 26V64z" fill={isDark ? 'white' : '#E30E18'} opacity={0.04} />
    <Path d="M96 64C130 60 140 44 170 42V64z" fill={isDark ? 'white' : '#E30E18'} opacity={0.05} />
  </Svg>
))
