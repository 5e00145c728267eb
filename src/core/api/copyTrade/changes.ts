import { bearer } from '@/core/http/httpRequest'
import { portalOperation } from '@/core/http/operation'
import { appendFile, type PickedFile } from '@/platform/formFiles'
import { UPLOAD_TIMEOUT_MS } from '../wire'
import { getServerId } from './accounts'
import { offerIn, providerIn, subscriptionIn } from './records'
import type { CopyTradeCorrection, CopyTradeRiskRule, CopyTradeStrategy, OfferPerformance } from './types'
import { oneOf, social } from './wire'

type Change<Data> = {
  data: Data
  /** The portal token of the step before, which the app may not hold yet. */
  token?: string
}
/** A trading log-in with its password, which travels in these requests only. */
type Login = { externalLogin: number; externalPassword: string }

const agent = { source: 'ManualInput' }
const withServer = <Data extends Login>(data: Data) => ({
  ...data,
  serverId: getServerId(String(data.externalLogin)),
})
const post = (path: string, data: unknown, token?: string) => ({
  method: 'POST' as const,
  url: social(path),
  data,
  header: bearer(token),
})
const patch = (path: string, data: unknown, token?: string) => ({
  ...post(path, data, token),
  method: 'PATCH' as const,
})

export const changes = {
  subscribe: portalOperation(
    ({ data, authToken }: { data: { accountId: number; providerId: number; offerId: number }; authToken?: string }) =>
      post('/subscriptions', { ...data, agent }, authToken),
    oneOf(subscriptionIn),
  ),
  /** Makes the log-in a new portal client and subscribes it. */
  subscribeRegister: portalOperation(
    ({ data }: { data: Login & { providerId: number; offerId: number } }) =>
      post('/subscriptions/register', { ...withServer(data), agent }),
    oneOf(subscriptionIn),
  ),
  /** Only the part that is sent changes. */
  updateSubscription: portalOperation(
    ({
      subscriptionId,
      data,
      token,
    }: { subscriptionId: number } & Change<{ strategy: CopyTradeStrategy } | { correction: CopyTradeCorrection }>) =>
      patch(`/subscriptions/${subscriptionId}`, data, token),
    subscriptionIn,
  ),
  /** True starts copying, false pauses it. */
  activateSubscription: portalOperation(
    ({
      subscriptionId,
      activationStatus,
      token,
    }: {
      subscriptionId: number
      activationStatus: boolean
      token?: string
    }) => post(`/subscriptions/${subscriptionId}/activate`, { activationStatus }, token),
    body => body,
  ),
  /** `keepPositions` leaves the copied positions open; else the portal closes them. */
  unsubscribe: portalOperation(
    ({ subscriptionId, keepPositions }: { subscriptionId: number; keepPositions: boolean }) => ({
      method: 'DELETE',
      url: social(`/subscriptions/${subscriptionId}`),
      data: { keepPositions },
    }),
    body => body,
  ),
  /** Takes the whole list: a rule that isn't in it ends. */
  updateRisk: portalOperation(
    ({ subscriptionId, rules }: { subscriptionId: number; rules: CopyTradeRiskRule[] }) =>
      patch(`/subscriptions/${subscriptionId}/risks`, { rules }),
    body => body,
  ),

  createProvider: portalOperation(
    ({ data, authToken }: { data: { accountId: number; nickname: string }; authToken?: string }) =>
      post('/providers', data, authToken),
    oneOf(providerIn),
  ),
  /** Makes the log-in a new portal client and a provider. */
  createProviderRegister: portalOperation(
    ({ data }: { data: Login & { nickname: string } }) => post('/providers/register', withServer(data)),
    oneOf(providerIn),
  ),
  updateProvider: portalOperation(
    ({
      providerId,
      data,
      token,
    }: { providerId: number } & Change<{ additional?: { summary?: string }; nickname?: string }>) =>
      patch(`/providers/${providerId}`, data, token),
    body => body,
  ),
  /** `accountId` is the provider's id; the fees go to `paymentAccountId`. */
  updatePaymentAccount: portalOperation(
    ({ accountId, data }: { accountId: number; data: { paymentAccountId: number; paymentAccountType: 'External' } }) =>
      patch(`/providers/${accountId}`, data),
    body => body,
  ),
  providerAvatar: portalOperation(
    async ({ providerId, file, token }: { providerId: number; file: PickedFile; token?: string }) => {
      const form = new FormData()
      await appendFile(form, 'file', file)
      return { ...post(`/providers/${providerId}/avatar`, form, token), timeout: UPLOAD_TIMEOUT_MS }
    },
    body => body,
  ),

  createOffer: portalOperation(
    ({ providerId, data, token }: { providerId: number } & Change<OfferPerformance>) =>
      post('/offers', { providerId, performance: data, name: 'Offer 1', visibility: 'Public' }, token),
    oneOf(offerIn),
  ),
  updateOffer: portalOperation(
    ({
      offerId,
      data,
      token,
    }: { offerId: number } & Change<{ performance: OfferPerformance; filters: { minBalance: string | null } }>) =>
      patch(`/offers/${offerId}`, data, token),
    body => body,
  ),
}
