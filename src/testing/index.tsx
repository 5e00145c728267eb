import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { rootNavigationRef, type ScreenName, type ScreenProps } from '@/core/routes'
import { CustomToast } from '@/ui/overlays/CustomToast'

export { appState } from './appState'
export { backEnd } from './backEnd'
export { fillSymbols, gateway, pushQuote } from './gateway'
export { network } from './network'
export { logInTrader } from './trader'
export { vault } from './vault'
export { act, fireEvent, screen }

const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 47, left: 0, right: 0, bottom: 34 } }
const Stack = createNativeStackNavigator()
const Elsewhere = () => null

/** Opens one screen, with `MAIN` below it; the routes it leads to are empty, and `openRoute()` tells which one shows. */
export function renderScreen<Name extends ScreenName>(
  name: Name,
  component: ComponentType<ScreenProps<Name>>,
  params?: ScreenProps<Name>['route']['params'],
  otherRoutes: ScreenName[] = [],
) {
  const others = [...new Set<ScreenName>(['MAIN', 'AUTH', ...otherRoutes])].filter(other => other !== name)
  return render(
    <SafeAreaProvider initialMetrics={metrics}>
      <CustomToast>
        <NavigationContainer
          ref={rootNavigationRef}
          initialState={{ index: 1, routes: [{ name: 'MAIN' }, { name, params }] } as never}
        >
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            {others.map(other => (
              <Stack.Screen key={other} name={other} component={Elsewhere} />
            ))}
            <Stack.Screen name={name} component={component as ComponentType} />
          </Stack.Navigator>
        </NavigationContainer>
      </CustomToast>
    </SafeAreaProvider>,
  )
}
export const openRoute = () => rootNavigationRef.getCurrentRoute()

/** Presses the button of that name and waits for what its handler promises. */
export async function press(name: string | RegExp) {
  const button = screen.getByRole('button', { name })
  await act(async () => {
    await fireEvent.press(button)
  })
}

/** Pulls the list down; of several that take a pull, the one in that place. */
export const pull = (place = 0) =>
  act(async () => {
    const control = screen.getAllByTestId('pull-to-refresh')[place]
    if (control) await fireEvent(control, 'refresh')
  })

/** Lets everything run that waits for no clock. */
export const settle = () => act(async () => void (await new Promise(done => setImmediate(done))))
