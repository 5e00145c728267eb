import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { holder } from '@/core/state/holder'
import { onBackButton } from '@/platform/backButton'
import { keepFocusOut, leadBack, leaveFields, takeFocus } from '@/platform/covered'

/** From bottom to top. */
const levels = ['sheet', 'notice', 'alert', 'warning', 'prompt', 'loading'] as const
type Level = (typeof levels)[number]
type Entry = { id: number; level: Level; isModal: boolean; isHidden: boolean; isLeaving: boolean; content: ReactNode }

const layerStore = holder(() => ({ layers: [] as Entry[] }))
let lastId = 0

const without = (id: number) => layerStore.getState().layers.filter(layer => layer.id !== id)
function put(entry: Entry) {
  const { layers } = layerStore.getState()
  const isThere = layers.some(({ id }) => id === entry.id)
  layerStore.setState({ layers: isThere ? layers.map(l => (l.id === entry.id ? entry : l)) : [...layers, entry] })
}

/** Whether the start page still covers the app: what opens or would be told beneath it waits until it has left. */
export const CoveredByStart = createContext(false)

type Props = {
  children: ReactNode
  level?: Level
  isModal?: boolean
  /** It is on its way out, and takes no more presses. */
  isLeaving?: boolean
  onBack?: () => void
}

/** Whether another screen lies over the one around; never outside the screens. */
function useIsCovered() {
  const navigation = useContext(NavigationContext)
  const follow = useCallback(
    (tell: () => void) => {
      const ends = [navigation?.addListener('focus', tell), navigation?.addListener('blur', tell)]
      return () => {
        for (const end of ends) end?.()
      }
    },
    [navigation],
  )
  return useSyncExternalStore(follow, () => navigation?.isFocused() === false)
}

/**
 * Draws its children above the whole app, wherever it stands. All layers share one window, unlike the platform's modal,
 * so alerts and toasts stay above an open sheet. `isModal` keeps readers, keyboard and back button out of the app below;
 * `onBack` is what the back button and Escape do instead, nothing without it. Sheets and dialogs belong to their screen:
 * while another screen covers it they hide, and come back with it as they were.
 */
export function Layer({ children, level = 'sheet', isLeaving = false, onBack, ...props }: Props) {
  const isWaiting = useContext(CoveredByStart)
  const isHidden = useIsCovered() && level === 'sheet'
  const isModal = (props.isModal ?? true) && !isHidden && !isWaiting
  const navigation = useContext(NavigationContext)
  const route = useContext(NavigationRouteContext)
  const insets = useContext(SafeAreaInsetsContext)
  const frame = useContext(SafeAreaFrameContext)
  const [id] = useState(() => {
    lastId += 1
    return lastId
  })
  useLayoutEffect(() => {
    if (isModal && level !== 'loading') leaveFields()
  }, [isModal, level])
  useLayoutEffect(() => {
    if (isWaiting) return
    const content = (
      <NavigationContext.Provider value={navigation}>
        <NavigationRouteContext.Provider value={route}>
          <SafeAreaFrameContext.Provider value={frame}>
            <SafeAreaInsetsContext.Provider value={insets}>{children}</SafeAreaInsetsContext.Provider>
          </SafeAreaFrameContext.Provider>
        </NavigationRouteContext.Provider>
      </NavigationContext.Provider>
    )
    put({ id, level, isModal, isHidden, isLeaving, content })
  }, [id, level, isWaiting, isModal, isHidden, isLeaving, children, navigation, route, insets, frame])
  useLayoutEffect(() => () => layerStore.setState({ layers: without(id) }), [id])

  const goBack = useRef(onBack)
  goBack.current = onBack
  useEffect(() => (isModal ? onBackButton(() => goBack.current?.()) : undefined), [isModal])
  useEffect(() => (isModal ? leadBack() : undefined), [isModal])
  return null
}

/** Draws the app and, above it, every layer; or a start page above an app that comes up. Stands once, at the root. */
export function Layers({ children, startPage }: { children: ReactNode; startPage?: ReactNode }) {
  const layers = [...layerStore(s => s.layers)].sort((a, b) => levels.indexOf(a.level) - levels.indexOf(b.level))
  const highest = layers.map(layer => layer.isModal).lastIndexOf(true)
  return (
    <>
      <Plane isCovered={!!startPage || highest >= 0} aria-hidden={!!startPage || undefined} style={styles.app}>
        <CoveredByStart value={!!startPage}>{children}</CoveredByStart>
      </Plane>
      {layers.map(({ id, isHidden, isLeaving, content }, i) => (
        <Plane
          key={id}
          isCovered={i < highest || isLeaving}
          isFront={i === highest}
          style={[StyleSheet.absoluteFill, isHidden && styles.hidden]}
          pointerEvents={isLeaving ? 'none' : 'box-none'}
        >
          {content}
        </Plane>
      ))}
      {startPage}
    </>
  )
}

/** Keeps screen readers and the keyboard out while something modal lies above. What comes to the front takes the focus. */
function Plane({ isCovered, isFront, ...rest }: ViewProps & { isCovered: boolean; isFront?: boolean }) {
  const view = useRef<View>(null)
  useEffect(() => (isCovered ? keepFocusOut(view.current) : undefined), [isCovered])
  useEffect(() => {
    if (isFront) takeFocus(view.current)
  }, [isFront])
  return (
    <View
      ref={view}
      collapsable={false}
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
      {...rest}
    />
  )
}

const styles = StyleSheet.create({ app: { flex: 1 }, hidden: { display: 'none' } })
