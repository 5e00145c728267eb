import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { getStaticContent } from '@/core/api/staticContent'
import { config } from '@/core/config'
import { useJPush } from '@/core/start/useJPush'
import { setLanguage, useAccountStage, useApp, useAuth, useSystem } from '@/core/state'
import { TradingMessageHandler } from '@/gateway'
import type { Locale } from '@/i18n'
import { startAppEvents } from '@/platform/appEvents'
import { keepAwake } from '@/platform/screen'
import { AlertPopUp, ConnectionStrip, GlobalLoading, WarningPopUp } from '@/ui'
import { useAssociateLinkListener } from './invitationLink'
import { LazyPopup } from './lazy'
import { Navigator } from './Navigator'
import { popups } from './screens'

const localeOfPreference: Partial<Record<string, Locale>> = {
  tc: 'zh_tc',
  sc: 'zh_cn',
  th: 'th',
  vn: 'vn',
  sp: 'sp',
  fr: 'fr',
  jp: 'jp',
}

/** After the notices' question, so that the system never asks two things at once. */
const initAppTrackingTransparency = () => void startAppEvents(config.APP_EVENTS_ID).catch(() => {})

type Props = {
  /** The start page has left. */
  isStarted: boolean
  /** Called with true once there is something to see when it leaves. */
  setIsDrawn: (isDrawn: boolean) => void
  forceUpdate?: boolean
}

/** The screens, unless an update is forced, and what lies above them all. */
export function AppContainer({ isStarted, setIsDrawn, forceUpdate }: Props) {
  useEffect(() => setIsDrawn(true), [setIsDrawn])
  useJPush({ mayAsk: isStarted, permissionIsInited: initAppTrackingTransparency })
  useAssociateLinkListener(isStarted && !forceUpdate)

  const preference = useAccountStage(s => s.memberSetting?.languagePreference)
  useEffect(() => {
    if (preference) setLanguage(localeOfPreference[preference] ?? 'en')
  }, [preference])

  useEffect(getStaticContent, [])

  const isKeptAwake = useApp(s => s.screenAwake)
  useEffect(() => (isKeptAwake ? keepAwake() : undefined), [isKeptAwake])

  // Where this phone is enrolled it comes at once: it looks whether that still counts, before anybody relies on it.
  const isEnrolled = useAuth(s => s.biometricsEnabled)
  const showBiometricsLogin = useSystem(s => s.showBiometricsLogin)
  const showBiometricsEnable = useSystem(s => s.showBiometricsEnable)
  return (
    <View style={styles.container}>
      <ConnectionStrip />
      {!forceUpdate && <Navigator />}
      <TradingMessageHandler />
      <AlertPopUp />
      <WarningPopUp />
      <LazyPopup load={popups.BiometricsLoginPopup} isWanted={isEnrolled || showBiometricsLogin} own={{}} />
      <LazyPopup load={popups.BiometricsEnablePopup} isWanted={showBiometricsEnable} own={{}} />
      <GlobalLoading />
    </View>
  )
}

const styles = StyleSheet.create({ container: { flex: 1 } })
