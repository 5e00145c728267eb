import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'
import { avatarAddress } from '@/core/api/useCopyTrade'
import { useAppTheme } from '@/ui'

type Props = {
  /** The portal's file name or path. */
  path?: string | null
  /** A picture from elsewhere, such as a photo just picked, in its place. */
  uri?: string
  size: number
}

/** A provider's round picture; the default one where there is none, or it can't be loaded. */
export function ProviderAvatar({ path, uri = avatarAddress(path), size }: Props) {
  const { isDark } = useAppTheme()
  const [failed, setFailed] = useState<string>()
  const [ground, figure] = isDark ? ['#404043', '#77777C'] : ['#E9ECF2', '#B4BCCB']
  return (
    <View
      aria-hidden
      style={[styles.frame, { width: size, height: size, borderRadius: size / 2, backgroundColor: ground }]}
    >
      {uri && uri !== failed ? (
        <Image source={{ uri }} onError={() => setFailed(uri)} style={StyleSheet.absoluteFill} />
      ) : (
        <Svg width={size} height={size} viewBox="0 0 60 60">
          <Circle cx={30} cy={24} r={10} fill={figure} />
          <Path d="M10 60c0-13 8-22 20-22s20 9 20 22z" fill={figure} />
        </Svg>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } })
