import { tokenForPage } from '@/core/account'
import { companyApi } from '@/core/api/useCompany'
import { clientCentreAddress, findClientCentre } from '@/core/clientCentre'
import { config } from '@/core/config'
import { underOverlay } from '@/core/overlay'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { accountStageStore, appStore, authStore } from '@/core/state'
import { getIbLangMapper, getOsLangMapper } from '@/core/util/locale'
import { translator } from '@/i18n'

/** The customer-service chat of the web client centre. */
export function useCsLink() {
  /** A guest belongs to the company that would open an account for him. */
  async function getCsCompanyId() {
    const { accessToken, companyId } = authStore.getState()
    let openingCompany: number | undefined
    if (!accessToken)
      await companyApi.getAccOpeningSetting({
        requestData: {
          lang: getOsLangMapper(),
          appId: config.APPLICATION_ID,
          identifier: config.ACCOUNT_OPENING_IDENTIFIER,
        },
        successAction: settings => {
          openingCompany = settings.companyId
        },
      })
    return String(openingCompany ?? companyId ?? '')
  }

  async function getCsLink() {
    const centre = await findClientCentre(await getCsCompanyId())
    if (!centre) return undefined
    const { page, query, isRegional } = centre
    const chat = page.includes('/webview')
      ? page.replace('/webview/management', '/webview/chatbot')
      : `${page}/webview/chatbot`
    const fields = {
      token: await tokenForPage(),
      accountCode: accountStageStore.getState().selectedAccountCode ?? '',
      lang: isRegional ? 'en-ZA' : getIbLangMapper(appStore.getState().locale),
    }
    return clientCentreAddress(chat, query, fields).replace('/:region', '').replace('/:lang', '')
  }

  return { getCsLink, getCsCompanyId }
}

/** Opens the customer-service chat in the app. */
export function useCsChat() {
  const { getCsLink } = useCsLink()
  const { navigate } = useAppNavigation()
  return async () => {
    const title = translator.t('tabs.contactCS')
    const url = await underOverlay(getCsLink) // the back end may have to be asked whose a guest would be
    if (url) navigate(SCREENS.WEBVIEW_PAGE, { url, title, content: title })
  }
}
