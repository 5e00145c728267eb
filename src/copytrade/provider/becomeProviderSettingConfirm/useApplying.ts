import { type CopyTradeProvider, copyTrade, type ProviderApplication } from '@/core/api/useCopyTrade'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import type { Step } from '../../binding/bind'
import { usePortalBinding } from '../../binding/usePortalBinding'
import { applying, type NewProvider } from '../applying'

/** The description alone holds nothing up, while a nickname changed since the last press must be taken. */
async function sendDetails(made: NewProvider, { providerName, detail }: ProviderApplication, { ask, token }: Step) {
  // An emptied description has to replace the one that an earlier press has sent.
  const summary = detail.additional?.notes ?? (made.hasSummary ? '' : undefined)
  made.hasSummary = summary !== undefined
  const isRenamed = made.nickname !== providerName
  const data = { additional: { summary }, ...(isRenamed && { nickname: providerName }) }
  const sent = ask(copyTrade.updateProvider, { providerId: made.id, data, token })
  if (isRenamed) made.nickname = (await sent) && providerName
  return made.nickname === providerName
}

async function sendOffer(made: NewProvider, { detail }: ProviderApplication, { ask, token }: Step) {
  const { performance, filters } = detail
  if (!made.offerId && made.isOfferInDoubt) {
    const offers = await ask(copyTrade.getProviderOffers, { providerId: made.id, accessToken: token })
    if (!offers) return false
    made.offerId = offers.data[0]?.id
  }
  if (!made.offerId) {
    const failAction = (report: object) => {
      made.isOfferInDoubt ||= !('errorCode' in report)
    }
    const offer = await ask(copyTrade.createOffer, { providerId: made.id, data: performance, token, failAction })
    made.offerId = offer?.data.id
  }
  const { offerId } = made
  return !!offerId && !!(await ask(copyTrade.updateOffer, { offerId, data: { performance, filters }, token }))
}

const sendAvatar = async ({ id }: NewProvider, { providerImage: file }: ProviderApplication, { ask, token }: Step) =>
  !file || !!(await ask(copyTrade.providerAvatar, { providerId: id, file, token }))

const madeOf = (provider: CopyTradeProvider | undefined, nickname = provider?.nickname): NewProvider | undefined =>
  provider?.id ? { id: provider.id, nickname } : undefined

export function useApplying(application: ProviderApplication) {
  const { navigate } = useFlowNavigation()
  const nickname = application.providerName
  return usePortalBinding(applying, {
    async register({ ask, credentials, failAction }) {
      const answer = await ask(copyTrade.createProviderRegister, { data: { ...credentials, nickname }, failAction })
      return madeOf(answer?.data, nickname)
    },
    async create({ ask, accountId, token: authToken, failAction }) {
      const answer = await ask(copyTrade.createProvider, { data: { accountId, nickname }, authToken, failAction })
      return madeOf(answer?.data, nickname)
    },
    async findMade({ ask, token, login }) {
      const answer = await ask(copyTrade.getAdminProvider, { newToken: token, hiddenAlert: true })
      return madeOf(answer?.data.items.find(({ externalAccount }) => String(externalAccount) === login))
    },
    async finish(made, step) {
      made.isFinished ||=
        (await sendDetails(made, application, step)) &&
        (await sendOffer(made, application, step)) &&
        (await sendAvatar(made, application, step))
      if (made.isFinished) navigate(SCREENS.BECOME_PROVIDER_SETTING_SUCCESS, { accountCode: step.login })
      return made.isFinished
    },
  })
}
