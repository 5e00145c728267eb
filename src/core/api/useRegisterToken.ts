import { config } from '@/core/config'
import { accountStageStore, authStore } from '@/core/state'
import { holder } from '@/core/state/holder'
import { thisLogin } from '@/core/state/login'
import { getAccCommission } from '@/core/util/format'
import { isRecord } from '@/core/util/is'
import { getOsLangMapper } from '@/core/util/locale'
import { pause } from '@/core/util/pause'
import { companyApi } from './useCompany'
import { tokenApi } from './useToken'

const ATTEMPTS = 3

async function getSettings() {
  const settings = await companyApi.getAccOpeningSetting({
    requestData: {
      lang: getOsLangMapper(),
      appId: config.APPLICATION_ID,
      identifier: config.ACCOUNT_OPENING_IDENTIFIER,
    },
  })
  return settings.kind === 'done' ? settings.data : undefined
}

async function getTerms(t: string) {
  const read = await tokenApi.decryptToken({ requestBody: { t }, ignoreFailAlert: true })
  const terms = read.kind === 'done' ? read.data?.data : undefined
  return isRecord(terms) ? terms : undefined
}

type Record = {
  /** A guest belongs to the company that the settings name. */
  isInitCompanyId: boolean
  /** Runs once, whether or not the terms could be had. */
  successAction?: () => void
}

/** Whether the settings have named this guest's company. Until then the build's own stands in for it. */
const store = holder<{ isNamed: () => boolean }>(() => ({ isNamed: () => false }))
export const isCompanyAssumed = () => authStore.getState().accessToken === '' && !store.getState().isNamed()

/** Loads the terms under which the app opens an account for somebody without an invitation. */
async function initCommissionData({ isInitCompanyId, successAction }: Record) {
  const holds = thisLogin()
  // Until the stored log-in has been read and renewed the token is undefined: that is no guest yet.
  const isForGuest = () => isInitCompanyId && holds() && authStore.getState().accessToken === ''
  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    if (attempt > 1) await pause(1000)
    const settings = await getSettings()
    if (!settings || (isInitCompanyId && settings.companyId == null)) {
      if (attempt === ATTEMPTS && isForGuest() && isCompanyAssumed())
        authStore.getState().setCompanyId(config.COMPANY_ID)
      continue
    }
    if (isForGuest()) {
      authStore.getState().setCompanyId(String(settings.companyId))
      store.setState({ isNamed: holds })
    }
    const terms = await getTerms(settings.token)
    if (!terms) continue
    const { commissionSettings: given } = terms
    accountStageStore.setState({
      aeCode: terms.aeCode ?? '',
      accCommission: getAccCommission(Array.isArray(given) ? given.filter(isRecord) : []),
      accGroup: terms.accountGroup ?? '',
    })
    break
  }
  successAction?.()
}

export const registerTokenApi = { initCommissionData }
