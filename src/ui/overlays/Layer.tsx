import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { type ReactNode, useContext, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { holder } from '@/core/state/holder'
import { onBackButton } from '@/platform/backButton'
import { keepFocusOut } from '@/platform/covered'

/** From bottom to top. */
const levels = ['sheet', 'notice', 'alert', 'warning', 'prompt', 'loading'] as const
type Level = (typeof levels)[number]
type Entry = { id: number; level: Level; isModal: boolean; content: ReactNode }

const layerStore = holder(() => ({ layers: [] as Entry[] }))
let lastId = 0

const without = (id: number) => layerStore.getState().layers.filter(layer => layer.id !== id)
function put(entry: Entry) {
  const { layers } = layerStore.getState()
  const isThere = layers.some(({ id }) => id === entry.id)
  layerStore.setState({ layers: isThere ? layers.map(l => (l.id === entry.id ? entry : l)) : [...layers, entry] })
}

type Props = { children: ReactNode; level?: Level; isModal?: boolean; onBack?: () => void }

/**
 * Draws its children above the whole app, wherever it stands. All layers share one window, unlike the platform's modal,
 * so alerts and toasts stay above an open sheet. `isModal` keeps readers, keyboard and back button out of the app below;
 * `onBack` is what the back button and Escape do instead, nothing without it.
 */
export function Layer({ children, level = 'sheet', isModal = true, onBack }: Props) {
  const navigation = useContext(NavigationContext)
  const route = useContext(NavigationRouteContext)
  const insets = useContext(SafeAreaInsetsContext)
  const frame = useContext(SafeAreaFrameContext)
  const [id] = useState(() => {
    lastId += 1
    return lastId
  })
  useLayoutEffect(() => {
    const content = (
      <NavigationContext.Provider value={navigation}>
        <NavigationRouteContext.Provider value={route}>
          <SafeAreaFrameContext.Provider value={frame}>
            <SafeAreaInsetsContext.Provider value={insets}>{children}</SafeAreaInsetsContext.Provider>
          </SafeAreaFrameContext.Provider>
        </NavigationRouteContext.Provider>
      </NavigationContext.Provider>
    )
    put({ id, level, isModal, content })
  }, [id, level, isModal, children, navigation, route, insets, frame])
  useLayoutEffect(() => () => layerStore.setState({ layers: without(id) }), [id])

  const goBack = useRef(onBack)
  goBack.current = onBack
  useEffect(() => (isModal ? onBackButton(() => goBack.current?.()) : undefined), [isModal])
  return null
}

/** Draws the app and, above it, every layer. Stands once, at the root. */
export function Layers({ children }: { children: ReactNode }) {
  const layers = [...layerStore(s => s.layers)].sort((a, b) => levels.indexOf(a.level) - levels.indexOf(b.level))
  const highest = layers.map(layer => layer.isModal).lastIndexOf(true)
  return (
    <>
      <Plane isCovered={highest >= 0} style={styles.app}>
        {children}
      </Plane>
      {layers.map(({ id, content }, i) => (
        <Plane key={id} isCovered={i < highest} style={StyleSheet.absoluteFill} pointerEvents="box-none">
          {content}
        </Plane>
      ))}
    </>
  )
}

/** Keeps screen readers and the keyboard out while something modal lies above. */
function Plane({ isCovered, ...rest }: ViewProps & { isCovered: boolean }) {
  const view = useRef<View>(null)
  useEffect(() => (isCovered ? keepFocusOut(view.current) : undefined), [isCovered])
  return (
    <View
      ref={view}
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
      {...rest}
    />
  )
}

const styles = StyleSheet.create({ app: { flex: 1 } })
