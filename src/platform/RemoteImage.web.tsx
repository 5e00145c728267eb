import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { RemoteImageProps } from './RemoteImage'

/** The browser's own element, which fetches a picture only when it comes near the window. */
export function RemoteImage({ uri, fit = 'cover', style, label = '', onSize }: RemoteImageProps) {
  const [broken, setBroken] = useState<string>()
  return (
    <View style={[styles.frame, style]}>
      {!!uri && uri !== broken && (
        <img
          loading="lazy"
          decoding="async"
          src={uri}
          alt={label}
          draggable={false}
          onLoad={({ currentTarget: picture }) =>
            onSize?.({ width: picture.naturalWidth, height: picture.naturalHeight })
          }
          onError={() => setBroken(uri)}
          style={{ position: 'absolute', width: '100%', height: '100%', objectFit: fit }}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } })
