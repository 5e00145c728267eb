/*
 * Shows the system settings: a switch for keeping the screen awake, links to further setting
 * pages, the app's version and the clearing of the image cache. Settings changed here are written
 * to storage, and the awake switch also goes to the app store, which the running app follows. The
 * test build gets one more row at the end, with a state of its own.
 */
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { config } from '@/core/config'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { appStore, systemContextStore, useApp } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import { textsOf, translator } from '@/i18n'
import { appVersion } from '@/platform/device'
import { clearImageCache } from '@/platform/imageCache'
import { Card, cardPage, MenuRow, Page, SwitchRow, useTrackingIds } from '@/ui'

const t = textsOf('systemSetting')

/**
 * The order here is the order on the screen; the numbers in the title keys don't follow it.
 * `btnKey` goes into the tracking id, so renaming one changes what is tracked.
 */
const pages = [
  { btnKey: 'appearance', title: 'title3', route: SCREENS.SETTING_APPEARANCE },
  { btnKey: 'chart_color', title: 'title1', route: SCREENS.SETTING_CHART_COLOR },
  { btnKey: 'order_styling', title: 'title2', route: SCREENS.SETTING_ORDER_STYLING },
  { btnKey: 'language', title: 'language', route: SCREENS.SETTING_LANGUAGE },
] as const

/**
 * Both steps are needed: storage keeps the value beyond this run, while the store moves the switch
 * and lets `AppContainer` start or end keeping the screen awake.
 */
function setScreenAwake(isOn: boolean) {
  storeData(ASYNC_STORAGE_KEY.SCREEN_AWAKE, String(isOn))
  appStore.getState().setScreenAwake(isOn)
}

/**
 * Only puts the question; the cache is cleared when the confirm button calls `clearImageCache`.
 */
const askToClearCache = () =>
  systemContextStore.getState().setSystemAlert({
    title: t('tips'),
    description: t('permission'),
    cancelBtnText: translator.t('common.cancel'),
    confirmBtnText: t('confirmClean'),
    onConfirmBtnClick: clearImageCache,
  })

export function SystemSetting() {
  const screenAwake = useApp(s => s.screenAwake)
  const { navigate } = useAppNavigation()
  const idOf = useTrackingIds('SystemSetting')
  // Decides two things that must agree: whether the China Mode row is drawn, and whether the row
  // before it has a dividing line. Otherwise that one is the last and has none.
  const isTestBuild = config.env === 'uat'
  return (
    <Page title={t('title')} isContent isScrolling withDividingLine style={cardPage.body}>
      <Card style={styles.card}>
        <SwitchRow title={t('lightAdjustment')} isOn={screenAwake} onChange={setScreenAwake} hasLine />
        {pages.map(({ btnKey, title, route }) => (
          <MenuRow key={btnKey} id={idOf(btnKey)} title={t(title)} onPress={() => navigate(route)} hasLine />
        ))}
        <MenuRow title={t('versionNo')} value={appVersion} hasLine />
        <MenuRow
          id={idOf('clean_all')}
          title={t('cleanAll')}
          tone="error"
          hasArrow={false}
          onPress={askToClearCache}
          hasLine={isTestBuild}
        />
        {isTestBuild && <ChinaMode />}
      </Card>
    </Page>
  )
}

/** Lets testers open an account as if they were in mainland China. */
function ChinaMode() {
  const [isOn, setOn] = useState(false)
  // The switch shows off until storage has answered, and stays off when nothing is stored, as only
  // the text 'true' counts. `void` drops the promise, since an effect may return nothing but a
  // cleanup function.
  useEffect(() => void getData(ASYNC_STORAGE_KEY.CHINA_MODE).then(stored => setOn(stored === 'true')), [])
  const change = (next: boolean) => {
    storeData(ASYNC_STORAGE_KEY.CHINA_MODE, String(next))
    setOn(next)
  }
  return <SwitchRow title="China Mode" isOn={isOn} onChange={change} />
}

const styles = StyleSheet.create({ card: { gap: 0, paddingVertical: 0 } })
