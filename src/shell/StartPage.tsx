/*
 * Lays out the brand in two layers, a scene at the foot and the logo with any children above it,
 * on a page that fills its parent.
 */
import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { colors } from '@/core/palette'
import { FoundingMark, Logo, OwnerLine, StartScene } from '@/images'

/** The brand's page, which covers the app while it starts; what went wrong stands below the name. */
export function StartPage({ children }: { children?: ReactNode }) {
  // On a window 800 high the foot stands 64 above the lower edge and the logo starts 192 below the
  // upper one.
  const { height } = useWindowDimensions()
  return (
    <View style={styles.page}>
      <View style={[styles.foot, { bottom: height * 0.08 }]}>
        <StartScene />
        <OwnerLine />
      </View>
      <View style={[styles.upper, { paddingTop: height * 0.24 }]}>
        <Logo color={colors.white} height={44} />
        <FoundingMark />
        {children}
      </View>
    </View>
  )
}

/**
 * The foot is taken out of the flow, so children of any height leave it where it is.
 */
const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: colors.primaryColor },
  upper: { alignItems: 'center', gap: 14, paddingHorizontal: 24 },
  foot: { position: 'absolute', left: 0, right: 0, alignItems: 'center', gap: 20 },
})
