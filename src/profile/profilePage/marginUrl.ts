import { clientCentreAddress, clientCentreBase } from '@/core/clientCentre'
import { clientOverviewRegionCode, marginInLocale } from '@/core/constants'
import { accountStageStore, appStore, authStore, currentAccount, systemContextStore } from '@/core/state'

export const MarginAction = { MARGIN_IN: 'marginIn', EXCHANGE: 'exchange', MARGIN_OUT: 'marginOut' } as const
export type MarginAction = (typeof MarginAction)[keyof typeof MarginAction]

/** Fills in ":region" and ":lang"; for a region without a site of its own they stay. */
function localised(address: string, region: string, locale: string) {
  const site = clientOverviewRegionCode.find(row => row.region === region)
  if (!site) return address
  return address.replace(':region', site.code).replace(':lang', site.lang[locale] ?? Object.values(site.lang)[0] ?? '')
}

/** The client centre's page for a deposit, transfer or withdrawal. It reads the user's token from the address. */
export function buildMarginUrl(action: MarginAction) {
  const { accessToken = '', companyId } = authStore.getState()
  const { kvfr, crypto } = systemContextStore.getState()
  const { locale } = appStore.getState()
  const { isIB } = currentAccount(accountStageStore.getState())
  const { page, query, region, isRegional } = clientCentreBase(companyId)
  const word = {
    marginIn: 'deposit',
    marginOut: 'withdrawal',
    exchange: isRegional ? 'transfer' : isIB ? 'internal-transfer-ib' : 'internal-transfer',
  }[action]
  const address = clientCentreAddress(`${page.includes('/webview') ? page : `${page}/webview/fund`}/${word}`, query, {
    token: accessToken,
    locale: marginInLocale[locale] ?? 'en-US',
    ...((kvfr || !crypto) && { isHideUSDT: 'true' }),
    userType: isIB ? 'IB' : 'CLIENT',
  })
  return localised(address, region, locale)
}
