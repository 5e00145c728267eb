import { config } from '@/core/config'
import { backEndUrl } from '@/core/http/base'
import type { Envelope } from '@/core/http/httpRequest'
import { backEndOperation } from '@/core/http/operation'
import { appContentStore, authStore } from '@/core/state'
import { numberIn } from '@/core/util/typed'
import type { LoginReply } from './records'
import type { OpeningTerms } from './types'
import { tokensOf } from './useLogin'
import { overlaid, recordOf, unexpected } from './wire'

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

export type RegisteredUser = { id: number } & LoginReply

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

/** Without an id and a token nobody can go on, whatever the status says. */
function userOf(envelope: Envelope) {
  const id = numberIn(recordOf<{ id: unknown }>(envelope).id)
  if (!id) throw unexpected()
  return { ...tokensOf(envelope), id }
}

export const basicAcApplicationApi = {
  /** Makes a user, who is logged in by the tokens of the reply. */
  createBasicAc: backEndOperation<{ requestBody: NewUser }, RegisteredUser>(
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
    { payload: userOf },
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
