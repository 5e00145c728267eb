import { NavigationContainer } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { rootNavigationRef } from '@/core/routes'
import { setLanguage } from '@/core/state'
import { ToastHost } from '@/ui/ToastHost'
import { Navigator } from './Navigator'

export function App() {
  const [isReady, setIsReady] = useState(false)
  useEffect(() => {
    setLanguage('en').then(() => setIsReady(true))
  }, [])
  return (
    <SafeAreaProvider>
      {isReady && (
        <NavigationContainer ref={rootNavigationRef} documentTitle={{ enabled: false }}>
          <Navigator />
        </NavigationContainer>
      )}
      <ToastHost />
    </SafeAreaProvider>
  )
}
