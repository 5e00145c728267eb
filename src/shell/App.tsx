import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native'
import { type ReactNode, useEffect, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { ChartSettingProvider } from '@/chart/ChartSettingProvider'
import { rootNavigationRef } from '@/core/routes'
import { AccountStageProvider } from '@/core/start/AccountStageProvider'
import { AppContentProvider } from '@/core/start/AppContentProvider'
import { AppProvider } from '@/core/start/AppProvider'
import { AuthProvider } from '@/core/start/AuthProvider'
import { DomainProvider } from '@/core/start/DomainProvider'
import { SystemProvider } from '@/core/start/SystemProvider'
import { navigationStore, type Route } from '@/core/state'
import { resetAllHolders } from '@/core/state/holder'
import { AppStateMiddleware, SocketProvider } from '@/gateway'
import { followBackButton } from '@/platform/backButton'
import { lockScreen } from '@/platform/screen'
import { CustomToast, ErrorBoundary, useAppTheme } from '@/ui'
import { AppContainer } from './AppContainer'
import { useAppVersion } from './appVersion'
import { CrashPage } from './CrashPage'
import { DomainErrorPage } from './DomainErrorPage'
import { preload } from './lazy'
import { tabScreens } from './screens'

/** The root of the app. What fails while drawing takes the whole tree down, with all that it runs; a retry starts anew. */
export function App() {
  const [run, setRun] = useState(0)
  useEffect(() => {
    lockScreen('upright')
    preload(tabScreens.HOME_BTM_TAB)
  }, [])
  const startAnew = () => {
    resetAllHolders() // whatever couldn't be drawn must not come back
    setRun(run + 1)
  }
  return (
    <ErrorBoundary key={run} fallback={<CrashPage onRetry={startAnew} />}>
      <Gates />
    </ErrorBoundary>
  )
}

const SHOWN_MS = 500
const PATIENCE_MS = 5000

/** Whether that time has passed since `isRunning`. */
function useHasPassed(ms: number, isRunning = true) {
  const [hasPassed, setHasPassed] = useState(false)
  useEffect(() => {
    if (!isRunning) return
    const timer = setTimeout(() => setHasPassed(true), ms)
    return () => clearTimeout(timer)
  }, [ms, isRunning])
  return hasPassed
}

/**
 * The start, gate by gate: language and settings; the back end; the user and his accounts. Each opens once, and what
 * stands behind it comes up beneath the start page. That leaves when all has an answer, but doesn't wait long for what
 * the tabs can do without.
 */
function Gates() {
  const [mt4Domain, setMt4Domain] = useState('')
  const [domainError, setDomainError] = useState('')
  const [isAccountInit, setIsAccountInit] = useState(false)
  const [isAccountLoaded, setIsAccountLoaded] = useState(false)
  const [isDrawn, setIsDrawn] = useState(false)
  const { forceUpdate } = useAppVersion(!!mt4Domain)
  const hasShown = useHasPassed(SHOWN_MS)
  const isOverdue = useHasPassed(PATIENCE_MS, isAccountInit)
  const isAnswered = isAccountLoaded && forceUpdate !== undefined
  const isStarted = hasShown && isDrawn && (isAnswered || isOverdue)
  const startPage = !isStarted && (
    <DomainErrorPage error={domainError} setMt4Domain={setMt4Domain} setDomainError={setDomainError} />
  )
  return (
    <CustomToast startPage={startPage} isComingUp={!!mt4Domain && !isStarted}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <AppProvider>
          <DomainProvider setMt4Domain={setMt4Domain} setDomainError={setDomainError}>
            {!!mt4Domain && (
              <SocketProvider>
                <AuthProvider>
                  <AccountStageProvider setIsAccountInit={setIsAccountInit} setIsAccountLoaded={setIsAccountLoaded}>
                    {isAccountInit && (
                      <SystemProvider>
                        <AppContentProvider>
                          <ChartSettingProvider />
                          <Navigation>
                            <AppStateMiddleware>
                              <AppContainer isStarted={isStarted} setIsDrawn={setIsDrawn} forceUpdate={forceUpdate} />
                            </AppStateMiddleware>
                          </Navigation>
                        </AppContentProvider>
                      </SystemProvider>
                    )}
                  </AccountStageProvider>
                </AuthProvider>
              </SocketProvider>
            )}
          </DomainProvider>
        </AppProvider>
      </SafeAreaProvider>
    </CustomToast>
  )
}

/** For those outside the screens who ask which ones are open. */
const keepRoutes = () =>
  navigationStore.getState().update('navigationRoutes', rootNavigationRef.getRootState()?.routes as Route[])

/** Without a configuration of links: in a browser no screen and no parameter ever reaches address or history. */
function Navigation({ children }: { children: ReactNode }) {
  const { isDark, appTheme } = useAppTheme()
  const theme = useMemo(() => {
    const base = isDark ? DarkTheme : DefaultTheme
    return { ...base, colors: { ...base.colors, background: appTheme.coreBgColor.backgroundColor as string } }
  }, [isDark, appTheme])
  useEffect(
    () =>
      followBackButton({
        canGoBack: () => rootNavigationRef.isReady() && rootNavigationRef.canGoBack(),
        goBack: () => rootNavigationRef.goBack(),
        onMove: handle => rootNavigationRef.addListener('state', handle),
      }),
    [],
  )
  return (
    <View style={styles.app}>
      <NavigationContainer
        ref={rootNavigationRef}
        theme={theme}
        documentTitle={{ enabled: false }}
        onStateChange={keepRoutes}
      >
        {children}
      </NavigationContainer>
    </View>
  )
}

const styles = StyleSheet.create({ app: { ...StyleSheet.absoluteFill, backgroundColor: '#000' } })
