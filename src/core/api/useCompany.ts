import { config } from '@/core/config'
import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { ASYNC_STORAGE_KEY, getData } from '@/core/storage'
import { recordOf } from './wire'

/** `token` holds the terms under which the app opens accounts. */
export type AccountOpeningSettings = { companyId?: number; token: string }

/** In a test build the tester may claim to call from China. */
async function claimedAddress(): Promise<Record<string, string>> {
  if (config.env !== 'uat' || (await getData(ASYNC_STORAGE_KEY.CHINA_MODE)) !== 'true') return {}
  return { 'x-forwarded-for': config.CHINA_MODE_TEST_ADDRESS }
}

export const companyApi = {
  /** Which company opens accounts for this caller, and how. Silent. */
  getAccOpeningSetting: backEndOperation<
    { requestData: { lang: string; appId: string; identifier: string } },
    AccountOpeningSettings
  >(
    async ({ requestData }) => ({
      method: 'GET',
      url: backEndUrl('/api/acs/company/acc-open-settings'),
      params: requestData,
      header: await claimedAddress(),
    }),
    { payload: recordOf<AccountOpeningSettings>, isSilent: true, ignoreFailAlert: true },
  ),
}
