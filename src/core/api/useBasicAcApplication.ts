import { config } from '@/core/config'
import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { appContentStore, authStore } from '@/core/state'
import type { LoginReply, OpeningTerms } from './types'
import { overlaid, recordOf } from './wire'

/** Which messages the back end sends when the application reaches a status. */
const messageMappings = [
  { statusId: 2, messageId: 30000 },
  { statusId: 2, messageId: 30001 },
]
const accOpenMessageMappings = [
  { statusId: 2, messageId: 11000 },
  { statusId: 3, messageId: 32 },
  { statusId: 2, toIb: true, messageId: 31 },
]

const campaignId = () =>
  appContentStore.getState().companyCampaign[authStore.getState().companyId] ?? config.CAMPAIGN_ID

/** Of the e-mail address and the phone number, the one that has been verified is filled. */
type NewUser = {
  password: string
  passwordConfirm: string
  appDate: string
  email: string
  phone: string
  emailVerified: boolean
  mobileVerified: boolean
  region: string
} & OpeningTerms

export const basicAcApplicationApi = {
  /** Makes a user, who is logged in by the tokens of the reply. */
  createBasicAc: backEndOperation<{ requestBody: NewUser }, { id: number } & LoginReply>(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/as/basic-acc-open/v2'),
      data: overlaid(
        {
          appId: config.APPLICATION_ID,
          companyId: authStore.getState().companyId,
          region: null,
          name: '-',
          platformCode: '',
          accCurrency: '',
          messageMappings,
          accOpenMessageMappings,
          autoApprove: true,
          createAccountOpenApplication: false,
        },
        requestBody,
      ),
    }),
    { payload: recordOf<{ id: number } & LoginReply>, outlivesLogin: true },
  ),
  /** Asks for a demo account. Silent. */
  createDemoAc: backEndOperation<{ requestBody: { userId: string; campaignId?: string } }>(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/mks/v1/demo/application'),
      data: overlaid({ campaignId: campaignId() }, requestBody),
    }),
    { payload: () => undefined, isSilent: true },
  ),
}
