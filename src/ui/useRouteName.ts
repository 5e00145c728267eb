import { NavigationRouteContext } from '@react-navigation/native'
import { useContext } from 'react'

/** The screen that a control stands on, for the usage tracker; empty outside of the screens. */
export const useRouteName = () => useContext(NavigationRouteContext)?.name ?? ''

/** Makes the tracking ids of a component's buttons: `<Button id={idOf('confirm')} />`. */
export function useTrackingIds(componentName: string) {
  const screenName = useRouteName()
  return (btnKey: string) => ({ screenName, componentName, btnKey })
}
