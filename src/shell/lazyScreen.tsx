import { type ComponentType, lazy, type ReactNode, Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { NotBuilt } from './NotBuilt'

/** A screen whose module loads when it is first opened. */
export const lazyScreen = (load: () => Promise<unknown>) =>
  lazy(async () => ({ default: ((await load()) ?? NotBuilt) as ComponentType }))

/** Around every screen: the theme's background shows until the screen's module is there. */
export const screenLayout = ({ children }: { children: ReactNode }) => (
  <Suspense fallback={<View style={styles.blank} />}>{children}</Suspense>
)

const styles = StyleSheet.create({ blank: { flex: 1, backgroundColor: 'white' } })
