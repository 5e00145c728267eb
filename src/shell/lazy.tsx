import { type ComponentType, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { onReturn } from '@/core/util/onReturn'
import { loadSharedScript } from '@/platform/sharedScript'
import { LoadFailed, Page, useAppTheme } from '@/ui'
import { screens, tabScreens } from './screens'

type Load<Component> = () => Promise<Component>
const loaded = new Map<Load<unknown>, unknown>()

/** The first tab is part of the start's script, so it waits for no other. */
const get = <Component,>(load: Load<Component>) =>
  load === tabScreens.HOME_BTM_TAB ? load() : loadSharedScript().then(load)

/** Gets a module before it is wanted, so that it shows at once. */
export const preload = (load: Load<unknown>) =>
  get(load).then(
    found => loaded.set(load, found),
    () => {}, // whoever wants it asks again
  )

/**
 * What a loader gives, from the moment it is wanted. A browser that is offline may fail to get it: `retry` asks again,
 * and so does the return of the network.
 */
function useLazy<Component>(load: Load<Component>, isWanted = true) {
  const [state, setState] = useState<'loading' | 'there' | 'failed'>('loading')
  const [isRetry, setRetry] = useState(false)
  const isMissing = isWanted && !loaded.has(load) && state === 'loading'
  useEffect(() => {
    if (!isMissing) return
    let isLeft = false
    const show = (next: 'there' | 'failed') => {
      if (!isLeft) setState(next)
    }
    get(load).then(
      found => {
        loaded.set(load, found)
        show('there')
      },
      error => {
        console.warn(`A part of the app could not be loaded: ${error}`)
        show('failed')
      },
    )
    return () => {
      isLeft = true
    }
  }, [load, isMissing])
  const retry = () => {
    setRetry(true)
    setState('loading')
  }
  const hasFailed = state === 'failed'
  // biome-ignore lint/correctness/useExhaustiveDependencies: `retry` is new at every draw
  useEffect(() => (hasFailed ? onReturn(retry) : undefined), [hasFailed])
  return {
    found: loaded.get(load) as Component | undefined,
    hasFailed: hasFailed || isRetry,
    isLoading: !hasFailed,
    retry,
  }
}

type Props = { route: { name: string; key: string; params?: object } }

/** Shows the screen of its route. The theme's background stands in until the screen's module is there. */
export function LazyScreen(props: Props) {
  const load = screens[props.route.name as keyof typeof screens] as Load<ComponentType<Props>>
  const { found: Screen, hasFailed, isLoading, retry } = useLazy(load)
  const { appTheme } = useAppTheme()
  if (Screen) return <Screen {...props} />
  if (!hasFailed) return <View style={[styles.whole, appTheme.coreBgColor]} />
  return (
    <Page hasHeader={!(props.route.name in tabScreens)} rightBtnImage={null} style={styles.centred}>
      <LoadFailed onRetry={retry} isLoading={isLoading} />
    </Page>
  )
}

type PopupProps<Own extends object> = { load: Load<ComponentType<Own>>; isWanted: boolean; own: Own }

/** A pop-up whose module loads when it is first wanted; from then on it stays, and shows and hides itself. */
export function LazyPopup<Own extends object>({ load, isWanted, own }: PopupProps<Own>) {
  const { found: Popup } = useLazy(load, isWanted)
  return Popup ? <Popup {...own} /> : null
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  centred: { justifyContent: 'center' },
})
