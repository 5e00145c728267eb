import { CommonActions } from '@react-navigation/native'
import { loggedInClient } from '@/core/account'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import type { Chain } from '@/core/http/chain'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { accountStageStore, authStore, setLanguage, useApp } from '@/core/state'
import { toast } from '@/core/toast'
import { getApiLangMapper } from '@/core/util/locale'
import { type Locale, loadDictionary, translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { ChoicePage } from '../ChoicePage'

/** Each under its own name, whatever the app speaks. */
const languages: { key: Locale; label: string }[] = [
  { key: 'zh_cn', label: '简体中文' },
  { key: 'zh_tc', label: '繁體中文' },
  { key: 'en', label: 'English' },
  { key: 'th', label: 'ภาษาไทย' },
  { key: 'vn', label: 'Tiếng Việt' },
  { key: 'sp', label: 'Español' },
  { key: 'fr', label: 'Français' },
]

/** A logged-in user's language lives on the back end, and takes effect when that has accepted it. */
async function changeLanguage(locale: Locale, { ask, holds }: Chain, rebuild: () => void) {
  // A browser fetches the texts; without them the back end must not be told either.
  const tellFailure = () => toast(translator.t('alert.unexpectedError'))
  if (!(await loadDictionary(locale))) return tellFailure()
  const client = await loggedInClient()
  if (!holds() || (!client && authStore.getState().accessToken)) return // a failure has been told
  const member = client && { memberId: client.id, accessToken: client.accessToken }
  if (member) {
    const { companyId = '' } = accountStageStore.getState().clientInfo ?? {}
    const requestBody = { ...member, companyId: String(companyId), languagePreference: getApiLangMapper(locale) }
    if (!(await ask(memberSettingApi.updateMemberSetting, { requestBody }))) return holds() && tellFailure()
  }
  await setLanguage(locale)
  rebuild()
  if (member) ask(memberSettingApi.getMemberSetting, { requestBody: member })
}

export function SettingLanguage() {
  const { run, isRunning } = useOneRun()
  const { dispatch } = useFlowNavigation()
  /** Every screen is built anew. What the user has opened since stays: a form with its entries above all. */
  const rebuild = () => dispatch(CommonActions.reset({ index: 0, routes: [{ name: SCREENS.MAIN }] }))
  return (
    <ChoicePage
      title={translator.t('systemSetting.language')}
      componentName="SettingLanguage"
      btnKey="language"
      options={languages}
      current={useApp(s => s.locale) || 'zh_cn'}
      isLoading={isRunning}
      onConfirm={locale => run(chain => changeLanguage(locale, chain, rebuild))}
    />
  )
}
