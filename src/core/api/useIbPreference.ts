import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'

/** The preference that holds the saved rebate plans. */
export const IbPreferenceKey = 'ib-plan'

type Preference = { preferenceKey: string; preferenceJson: Record<string, unknown> }
type ReturnCode = string | null | undefined

/** What the back end keeps for the user under a key. `failAction` gets the return code. */
export const ibPreferenceApi = {
  getPreference: backEndOperation<{ type: string }, Partial<Preference> | null | undefined, ReturnCode>(
    ({ type }) => ({ method: 'GET', url: backEndUrl(`/api/acs/preference/${encodeURIComponent(type)}`) }),
    { told: ({ envelope }) => envelope.rtnCode },
  ),
  /** Replaces the whole preference. */
  createPreference: backEndOperation<{ requestBody: Preference }, undefined, ReturnCode>(
    ({ requestBody }) => ({ method: 'POST', url: backEndUrl('/api/acs/preference'), data: requestBody }),
    { told: ({ envelope }) => envelope.rtnCode },
  ),
}
