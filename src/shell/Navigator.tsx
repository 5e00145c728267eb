import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { Platform } from 'react-native'
import { SCREENS } from '@/core/routes'
import { BtmTabNavigator } from './BtmTabNavigator'
import { lazyScreen, screenLayout } from './lazyScreen'
import { stackScreens } from './screens'

const Stack = createNativeStackNavigator()
const screens = Object.entries(stackScreens).map(([name, load]) => ({ name, component: lazyScreen(load) }))

/** The root stack: every screen by its name, the tabs first. */
export function Navigator() {
  return (
    <Stack.Navigator
      screenLayout={screenLayout}
      screenOptions={{
        headerShown: false,
        gestureDirection: 'horizontal',
        gestureEnabled: true,
        animation: 'ios_from_right',
        presentation: Platform.OS === 'android' ? 'transparentModal' : undefined,
      }}
    >
      <Stack.Screen name={SCREENS.MAIN} component={BtmTabNavigator} />
      {screens.map(({ name, component }) => (
        <Stack.Screen
          key={name}
          name={name}
          component={component}
          options={name === SCREENS.OPEN_AC_SUCCESS ? { animation: 'slide_from_bottom' } : undefined}
        />
      ))}
    </Stack.Navigator>
  )
}
