/*
 * Shows the theme choice from one table of keys and text names. A confirmed pick is stored on the
 * device, put into the system store, which also supplies the current mark, and then the screen is
 * left.
 */
import { useAppNavigation } from '@/core/routes'
import { systemContextStore, type Theme, useSystem } from '@/core/state'
import { ASYNC_STORAGE_KEY, storeData } from '@/core/storage'
import { textsOf } from '@/i18n'
import { ChoicePage } from '../ChoicePage'
import { AppearanceSample } from '../pictures'

const t = textsOf('systemSetting')

const themes = [
  ['light', 'lightMode'],
  ['dark', 'darkMode'],
  ['system', 'followSystem'],
] as const

export function SettingAppearance() {
  const { goBack } = useAppNavigation()
  const apply = (theme: Theme) => {
    // The result of storing isn't looked at, so the running app takes the theme and the page
    // closes either way.
    storeData(ASYNC_STORAGE_KEY.THEME, theme)
    systemContextStore.getState().setTheme(theme)
    goBack()
  }
  return (
    <ChoicePage
      title={t('title3')}
      componentName="SettingAppearance"
      btnKey="appearance"
      options={themes.map(([key, label]) => ({ key, label: t(label), picture: <AppearanceSample theme={key} /> }))}
      current={useSystem(s => s.theme)}
      onConfirm={apply}
    />
  )
}
