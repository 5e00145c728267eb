/*
 * Builds the root stack, with the tabs as its first screen and one lazily loaded screen for each
 * key of stackScreens. Whenever the routes in the navigation store change, the name of the screen
 * in front goes to tracking.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { useEffect } from 'react'
import { Platform } from 'react-native'
import { logScreensRoute, SCREENS, type ScreenName } from '@/core/routes'
import { type Route, useNavigationStore } from '@/core/state'
import { trackingClass } from '@/core/tracking'
import { BtmTabNavigator } from './BtmTabNavigator'
import { LazyScreen } from './lazy'
import { stackScreens } from './screens'

const Stack = createNativeStackNavigator()
const names = Object.keys(stackScreens) as ScreenName[]

/** The screen in front: that of the last root route, or the one that shows in it. */
function focusedName(routes: Route[] = []) {
  // With MAIN on top and its nested index at 2, this gives the name of the third tab. A route
  // without nested state, or with no index there, gives its own name, and an empty list gives
  // undefined, which the effect below skips.
  const top = routes.at(-1)
  return top?.state?.routes[top.state.index ?? -1]?.name ?? top?.name
}

/** The root stack: every screen by its name, above the tabs. */
export function Navigator() {
  const routes = useNavigationStore(s => s.navigationRoutes)
  useEffect(() => {
    const name = focusedName(routes)
    if (logScreensRoute && name) trackingClass.setCurrentScreenName(name)
  }, [routes])
  return (
    <Stack.Navigator
      screenOptions={{
        headerShown: false,
        gestureDirection: 'horizontal',
        gestureEnabled: true,
        animation: 'ios_from_right',
        presentation: Platform.OS === 'android' ? 'transparentModal' : undefined,
      }}
    >
      <Stack.Screen name={SCREENS.MAIN} component={BtmTabNavigator} />
      {names.map(name => (
        <Stack.Screen
          key={name}
          name={name}
          component={LazyScreen}
          options={name === SCREENS.OPEN_AC_SUCCESS ? { animation: 'slide_from_bottom' } : undefined}
        />
      ))}
    </Stack.Navigator>
  )
}
