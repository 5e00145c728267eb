import { createNavigationContainerRef, useNavigation } from '@react-navigation/native'
import type { RouteParams } from './params'
import { SCREENS, type ScreenName } from './screens'

type Target<Name extends ScreenName> = undefined extends RouteParams[Name]
  ? [name: Name, params?: RouteParams[Name]]
  : [name: Name, params: RouteParams[Name]]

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
export const rootNavigationRef = createNavigationContainerRef()

/** Moves between screens from within one. */
export const useAppNavigation = () => useNavigation() as unknown as AppNavigation

/** Leaves a single route in the root stack. */
export function reset(name: ScreenName = SCREENS.MAIN) {
  if (rootNavigationRef.isReady()) rootNavigationRef.reset({ index: 0, routes: [{ name }] })
}
