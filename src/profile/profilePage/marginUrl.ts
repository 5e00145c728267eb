import { tokenForPage } from '@/core/account'
import { clientCentreAddress, findClientCentre } from '@/core/clientCentre'
import { clientOverviewRegionCode, marginInLocale } from '@/core/constants'
import { underOverlay } from '@/core/overlay'
import { accountStageStore, appStore, authStore, currentAccount, systemContextStore } from '@/core/state'
import { getApiLangMapper } from '@/core/util/locale'

export const MarginAction = { MARGIN_IN: 'marginIn', EXCHANGE: 'exchange', MARGIN_OUT: 'marginOut' } as const
export type MarginAction = (typeof MarginAction)[keyof typeof MarginAction]

/** Of a site's languages the user's, or the other Chinese; where it has neither, English, or else its first. */
function wordFor(locale: string, languages: Record<string, string>) {
  const own = getApiLangMapper(locale)
  const related = { sc: 'tc', tc: 'sc' }[own] ?? own
  return languages[own] ?? languages[related] ?? languages.en ?? Object.values(languages)[0] ?? ''
}

/** Fills in ":region" and ":lang"; for a region without a site of its own they stay. */
function localised(address: string, region: string, locale: string) {
  const site = clientOverviewRegionCode.find(row => row.region === region)
  if (!site) return address
  return address.replace(':region', site.code).replace(':lang', wordFor(locale, site.lang))
}

/**
 * The client centre's page for a deposit, transfer or withdrawal. It reads the user's token from the address. There is
 * none when the centre's place can't be had or the log-in has ended, which the user has been told.
 */
export async function buildMarginUrl(action: MarginAction) {
  const centre = await findClientCentre(authStore.getState().companyId)
  if (!centre) return undefined
  const { page, query, region, isRegional } = centre
  const token = await underOverlay(tokenForPage)
  if (!token) return undefined
  const { kvfr, crypto } = systemContextStore.getState()
  const { locale } = appStore.getState()
  const { isIB } = currentAccount(accountStageStore.getState())
  const word = {
    marginIn: 'deposit',
    marginOut: 'withdrawal',
    exchange: isRegional ? 'transfer' : isIB ? 'internal-transfer-ib' : 'internal-transfer',
  }[action]
  const address = clientCentreAddress(`${page.includes('/webview') ? page : `${page}/webview/fund`}/${word}`, query, {
    token,
    locale: marginInLocale[locale] ?? 'en-US',
    ...((kvfr || !crypto) && { isHideUSDT: 'true' }),
    userType: isIB ? 'IB' : 'CLIENT',
  })
  return localised(address, region, locale)
}
