/*
 * Makes a provider on the portal out of a confirmed application. `usePortalBinding` is given the
 * ways to register, create and find one, and `finish` then sends the details, the offer and the
 * avatar, in this order. The three senders answer with a boolean, and the success screen opens
 * only when all of them agree. As `finish` may meet a provider from an earlier press, the senders
 * compare with or replace what is there.
 */
import { type CopyTradeProvider, copyTrade, type ProviderApplication } from '@/core/api/useCopyTrade'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import type { Step } from '../../binding/bind'
import { usePortalBinding } from '../../binding/usePortalBinding'

/** The description alone holds nothing up, while a nickname changed since the last press must be taken. */
async function sendDetails(made: CopyTradeProvider, { providerName, detail }: ProviderApplication, step: Step) {
  // An emptied description has to replace the one that an earlier press has sent.
  const summary = detail.additional?.notes ?? (made.additional?.summary ? '' : undefined)
  // The nickname already goes along when the provider is made, so it differs mainly where an
  // existing provider was found.
  const isRenamed = made.nickname !== providerName
  const data = { additional: { summary }, ...(isRenamed && { nickname: providerName }) }
  // The request starts here in either case. The return then waits for it only after a rename,
  // since `!isRenamed ||` skips the `await` otherwise.
  const sent = step.ask(copyTrade.updateProvider, { providerId: made.id, data, token: step.token() })
  return !isRenamed || !!(await sent)
}

/** Takes the offer that the portal has: an answer to an earlier press may have got lost. */
async function sendOffer({ id: providerId }: CopyTradeProvider, { detail }: ProviderApplication, step: Step) {
  // Without an answer about the existing offers it stops, since creating one blindly could make a
  // second.
  const { performance, filters } = detail
  const offers = await step.ask(copyTrade.getProviderOffers, { providerId, accessToken: step.token() })
  if (!offers) return false
  const offer =
    offers.data[0] ??
    (await step.ask(copyTrade.createOffer, { providerId, data: performance, token: step.token() }))?.data
  // Creating an offer takes only the performance, so the update follows even for a new one: it
  // brings the filters, and it replaces old values in an offer that was found.
  const data = { performance, filters }
  return !!offer && !!(await step.ask(copyTrade.updateOffer, { offerId: offer.id, data, token: step.token() }))
}

/**
 * No picked file counts as success, so the avatar is optional.
 */
const sendAvatar = async ({ id }: CopyTradeProvider, { providerImage: file }: ProviderApplication, step: Step) =>
  !file || !!(await step.ask(copyTrade.providerAvatar, { providerId: id, file, token: step.token() }))

export function useApplying(application: ProviderApplication) {
  const { navigate } = useFlowNavigation()
  const nickname = application.providerName
  return usePortalBinding<CopyTradeProvider>({
    key: 'provider',
    existsCode: 'ProviderDuplicated',
    register: ({ tell }, credentials, quiet) =>
      tell(copyTrade.createProviderRegister, { data: { ...credentials, nickname }, ...quiet }),
    create: ({ tell, token }, accountId, quiet) =>
      tell(copyTrade.createProvider, { data: { accountId, nickname }, authToken: token(), ...quiet }),
    // Finds the provider by its log-in, compared as text. No match is still `done`, with `data`
    // undefined, which keeps "there is none" apart from a reading that failed.
    async find({ tell, token, login }) {
      const all = await tell(copyTrade.getAdminProvider, { newToken: token(), hiddenAlert: true })
      if (all.kind !== 'done') return all
      return { kind: 'done', data: all.data.items.find(({ externalAccount }) => String(externalAccount) === login) }
    },
    // The `&&` chain stops at the first failure, so the offer isn't touched when a rename failed.
    // If the user has left meanwhile, the result is still reported but no screen is opened.
    async finish(made, step) {
      const isDone =
        (await sendDetails(made, application, step)) &&
        (await sendOffer(made, application, step)) &&
        (await sendAvatar(made, application, step))
      if (isDone && !step.isLeft()) navigate(SCREENS.BECOME_PROVIDER_SETTING_SUCCESS, { accountCode: step.login })
      return isDone
    },
  })
}
