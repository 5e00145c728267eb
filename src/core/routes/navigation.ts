import { createNavigationContainerRef, NavigationContext, StackActions } from '@react-navigation/native'
import { useContext, useEffect, useMemo, useRef } from 'react'
import { thisLogin } from '@/core/state/login'
import type { RouteParams } from './params'
import { SCREENS, type ScreenName } from './screens'

/** One pair for each name: of several possible names, each asks for its own parameters. */
type Target<Name extends ScreenName> = Name extends ScreenName
  ? undefined extends RouteParams[Name]
    ? [name: Name, params?: RouteParams[Name]]
    : [name: Name, params: RouteParams[Name]]
  : never

export type AppNavigation = {
  navigate<Name extends ScreenName>(...target: Target<Name>): void
  replace<Name extends ScreenName>(...target: Target<Name>): void
  /** Back to that route of the stack; opens it when it isn't there. */
  popTo<Name extends ScreenName>(...target: Target<Name>): void
  goBack(): void
  canGoBack(): boolean
  setParams(params: object): void
  dispatch(action: object): void
  addListener(event: 'focus' | 'blur' | 'beforeRemove', handle: () => void): () => void
  isFocused(): boolean
}

/** For code outside the screens: reads and changes the root navigation state. */
export const rootNavigationRef = createNavigationContainerRef<RouteParams>()

/** The platform's handle, of a screen or of the root; the root's lacks the stack's own moves. */
type Handle = Omit<AppNavigation, 'navigate' | 'replace' | 'popTo'> & {
  navigate(name: string, params?: object, options?: { pop?: boolean }): void
}

const useHandle = () => (useContext(NavigationContext) ?? rootNavigationRef) as unknown as Handle

/** `whenAway` gets the moves that are asked for while the screen isn't in front. */
function movesOf(handle: Handle, whenAway?: (step: () => void) => void): AppNavigation {
  // One press may make several moves, such as closing this screen and opening the next.
  let isMoving = false
  const move = (step: () => void) => {
    if (!isMoving && !handle.isFocused()) return whenAway?.(step)
    isMoving = true
    setTimeout(() => {
      isMoving = false
    }, 0)
    step()
  }
  return {
    // The tabs exist once, at the bottom of the stack: opening them pops back to them.
    navigate: (name, params?: object) => move(() => handle.navigate(name, params, { pop: name === SCREENS.MAIN })),
    replace: (name, params?: object) => move(() => handle.dispatch(StackActions.replace(name, params))),
    popTo: (name, params?: object) => move(() => handle.dispatch(StackActions.popTo(name, params))),
    goBack: () => move(() => handle.canGoBack() && handle.goBack()),
    dispatch: action => move(() => handle.dispatch(action)),
    canGoBack: () => handle.canGoBack(),
    setParams: params => handle.setParams(params),
    addListener: (event, listener) => handle.addListener(event, listener),
    isFocused: () => handle.isFocused(),
  }
}

/**
 * Moves between screens from within one. The handle belongs to its screen: once the user has left it, for another
 * screen or tab, a late answer opens, replaces and closes nothing. What must move all the same, whatever screen is in
 * front, uses `rootNavigationRef`. Outside every screen, as in an app-wide pop-up, the handle is the root's own.
 */
export function useAppNavigation(): AppNavigation {
  const handle = useHandle()
  return useMemo(() => movesOf(handle), [handle])
}

/**
 * The same for a form whose submission may end while another screen covers it, a document or the customer service:
 * the move is made when the form is in front again, if the same user is still there. A form that was left moves
 * nothing. Not for orders, and not for tabs, which are never left.
 */
export function useFlowNavigation(): AppNavigation {
  const handle = useHandle()
  const waiting = useRef<(() => void)[]>([])
  useEffect(
    () =>
      handle.addListener('focus', () => {
        for (const step of waiting.current.splice(0)) step()
      }),
    [handle],
  )
  return useMemo(
    () =>
      movesOf(handle, step => {
        const holds = thisLogin()
        waiting.current.push(() => holds() && step())
      }),
    [handle],
  )
}

/** Back to the tabs, at the one that was left; every screen above them closes. */
export function showTabs() {
  if (rootNavigationRef.isReady()) rootNavigationRef.navigate(SCREENS.MAIN, undefined, { pop: true })
}

/** Leaves a single route in the root stack. */
export function reset(name: ScreenName = SCREENS.MAIN) {
  if (rootNavigationRef.isReady()) rootNavigationRef.reset({ index: 0, routes: [{ name }] })
}
