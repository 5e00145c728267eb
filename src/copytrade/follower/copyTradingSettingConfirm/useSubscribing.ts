import { copyTrade } from '@/core/api/useCopyTrade'
import { type RouteParams, SCREENS, useFlowNavigation } from '@/core/routes'
import { trackingName, trackPress } from '@/ui/tracking'
import type { Step } from '../../binding/bind'
import { usePortalBinding } from '../../binding/usePortalBinding'
import { confirmedStrategies } from '../confirmedStrategies'
import { isUnfinished } from '../subscriptions'

const subscribed = trackingName({
  screenName: SCREENS.COPY_TRADING_SETTING_CONFIRM,
  componentName: 'CopyTradingSettingConfirm',
  btnKey: 'subscribe',
})

const WAS_ON = 'SubscriptionActivated'

/** Whether copying is on afterwards. It may have been before, when the answer to the last press got lost. */
async function switchOn(subscriptionId: number, { tell, token }: Step) {
  const data = { subscriptionId, activationStatus: true, token: token(), quietCodes: [WAS_ON] }
  const outcome = await tell(copyTrade.activateSubscription, data)
  return outcome.kind === 'done' || (outcome.kind === 'refused' && outcome.code === WAS_ON)
}

export function useSubscribing({ provider, offer, strategy }: RouteParams['COPY_TRADING_SETTING_CONFIRM']) {
  const { popTo, navigate } = useFlowNavigation()
  const providerId = provider.profileId
  const wanted = { providerId, offerId: offer.id }
  const { start, popup, isRunning } = usePortalBinding<{ id: number }>({
    key: `subscription to ${providerId}`,
    existsCode: 'SubscriptionDuplicated',
    register: ({ tell }, credentials, quiet) =>
      tell(copyTrade.subscribeRegister, { data: { ...credentials, ...wanted }, ...quiet }),
    create: ({ tell, token }, accountId, quiet) =>
      tell(copyTrade.subscribe, { data: { accountId, ...wanted }, authToken: token(), ...quiet }),
    async find({ tell, token, login }, unfinished) {
      const all = await tell(copyTrade.getSubscriptions, { newToken: token() })
      if (all.kind !== 'done') return all
      const own = all.data.filter(each => each.providerId === providerId && String(each.externalAccount) === login)
      return { kind: 'done', data: own.find(each => each.id === unfinished?.id || isUnfinished(each)) }
    },
    // A new subscription is paused, with a strategy of the portal's choosing: the client's must stand before it is on.
    async finish({ id }, step) {
      const isConfirmed = () => confirmedStrategies.holds({ login: step.login, providerId }, strategy)
      const data = {
        strategy: { type: strategy.followedType, riskRatio: strategy.volume, direction: strategy.direction },
      }
      if (!isConfirmed()) return false
      if (!(await step.ask(copyTrade.updateSubscription, { subscriptionId: id, data, token: step.token() })))
        return false
      if (!isConfirmed() || !(await switchOn(id, step))) return false
      trackPress(subscribed, { customField1: id })
      // A client who has left may be choosing another strategy: confirmed, it takes this one's place.
      if (step.isLeft()) return false
      popTo(SCREENS.MAIN, { screen: SCREENS.COPY_TRADING })
      navigate(SCREENS.COPY_TRADING_SUCCESS, { data: id })
      return true
    },
  })

  const copy = { login: popup.account, providerId }
  const confirm = () => confirmedStrategies.confirm(copy, strategy)
  return {
    isRunning,
    start() {
      confirm()
      return start()
    },
    popup: {
      ...popup,
      onConfirm(password: string) {
        confirm()
        return popup.onConfirm(password)
      },
      onCancel() {
        confirmedStrategies.withdraw(copy)
        popup.onCancel()
      },
    },
  }
}
