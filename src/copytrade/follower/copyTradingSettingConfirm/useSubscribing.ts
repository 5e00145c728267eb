import { copyTrade } from '@/core/api/useCopyTrade'
import { type RouteParams, SCREENS, useFlowNavigation } from '@/core/routes'
import { toast } from '@/core/toast'
import { trackingName, trackPress } from '@/ui/tracking'
import type { Step } from '../../binding/bind'
import { usePortalBinding } from '../../binding/usePortalBinding'
import { subscribing } from '../subscribing'

const subscribed = trackingName({
  screenName: SCREENS.COPY_TRADING_SETTING_CONFIRM,
  componentName: 'CopyTradingSettingConfirm',
  btnKey: 'subscribe',
})

const madeOf = (answer?: { data: { id?: number } }) => (answer?.data.id ? { id: answer.data.id } : undefined)

/** Whether copying is on afterwards. It may have been before, when the answer to the last press got lost. */
async function switchOn(subscriptionId: number, { ask, holds, token }: Step) {
  let wasOn = false
  const answer = await ask(copyTrade.activateSubscription, {
    subscriptionId,
    activationStatus: true,
    token,
    hiddenAlert: true,
    ignoreFailAlert: false,
    failAction: ({ errorCode, errorMessage }) => {
      wasOn = errorCode === 'SubscriptionActivated'
      if (!wasOn) toast(errorMessage)
    },
  })
  return !!answer || (wasOn && holds())
}

export function useSubscribing({ provider, offer, strategy }: RouteParams['COPY_TRADING_SETTING_CONFIRM']) {
  const { popTo, navigate } = useFlowNavigation()
  const wanted = { providerId: provider.profileId, offerId: offer.id }
  return usePortalBinding(
    subscribing,
    {
      register: async ({ ask, credentials, failAction }) =>
        madeOf(await ask(copyTrade.subscribeRegister, { data: { ...credentials, ...wanted }, failAction })),
      create: async ({ ask, accountId, token, failAction }) =>
        madeOf(await ask(copyTrade.subscribe, { data: { accountId, ...wanted }, authToken: token, failAction })),
      // One that has ever been on is an older subscription, whose strategy isn't ours to replace.
      findMade: async ({ ask, token, login }) =>
        (await ask(copyTrade.getSubscriptions, { newToken: token }))?.data.find(
          ({ providerId, externalAccount, activationStatus, activationTime }) =>
            providerId === wanted.providerId &&
            String(externalAccount) === login &&
            !activationStatus &&
            !activationTime,
        ),
      // A new subscription is paused, with a strategy of the portal's choosing: the client's must stand before it is on.
      async finish({ id }, step) {
        const data = {
          strategy: { type: strategy.followedType, riskRatio: strategy.volume, direction: strategy.direction },
        }
        if (!(await step.ask(copyTrade.updateSubscription, { subscriptionId: id, data, token: step.token })))
          return false
        if (!(await switchOn(id, step))) return false
        trackPress(subscribed, { customField1: id })
        popTo(SCREENS.MAIN, { screen: SCREENS.COPY_TRADING })
        navigate(SCREENS.COPY_TRADING_SUCCESS, { data: id })
        return true
      },
    },
    wanted.providerId,
  )
}
