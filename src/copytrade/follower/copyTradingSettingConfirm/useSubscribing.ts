/*
 * Describes to the shared portal binding how a subscription is registered, created, found again
 * and finished, and adds a check of the fee. The calls share one `wanted` object, which the fee
 * check updates with the current offer. Finishing stores the client's strategy first, then
 * switches copying on, then opens the success screen over the copy trading tab. `isLeft` is asked
 * again after each wait, so someone who has gone is not pulled to another screen.
 */
import { CommonActions } from '@react-navigation/native'
import { type CopyTradeOffer, copyTrade } from '@/core/api/useCopyTrade'
import { type RouteParams, rootNavigationRef, SCREENS, useFlowNavigation } from '@/core/routes'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { trackingName, trackPress } from '@/ui/tracking'
import type { Goal, Step } from '../../binding/bind'
import { usePortalBinding } from '../../binding/usePortalBinding'
import { isUnfinished } from '../subscriptions'
import { feeText } from '../texts'

const subscribed = trackingName({
  screenName: SCREENS.COPY_TRADING_SETTING_CONFIRM,
  componentName: 'CopyTradingSettingConfirm',
  btnKey: 'subscribe',
})

const WAS_ON = 'SubscriptionActivated'

/** Whether copying is on afterwards. It may have been before, when the answer to the last press got lost. */
async function switchOn(subscriptionId: number, { tell, token }: Step) {
  // The code for "already on" is listed as quiet because `switchOn` counts that refusal as
  // success; a repeated press after a lost answer then goes through.
  const data = { subscriptionId, activationStatus: true, token: token(), quietCodes: [WAS_ON] }
  const outcome = await tell(copyTrade.activateSubscription, data)
  return outcome.kind === 'done' || (outcome.kind === 'refused' && outcome.code === WAS_ON)
}

/** Also on the form behind the confirmation. */
function showOffer(offer: CopyTradeOffer) {
  // Setting params acts on the focused route by default. Giving each route's key as `source` also
  // reaches the form lying beneath, so going back doesn't bring up the old fee.
  for (const { name, key } of rootNavigationRef.getRootState()?.routes ?? [])
    if (name === SCREENS.COPY_TRADING_SETTING || name === SCREENS.COPY_TRADING_SETTING_CONFIRM)
      rootNavigationRef.dispatch({ ...CommonActions.setParams({ offer }), source: key })
}

export function useSubscribing({ provider, offer, strategy }: RouteParams['COPY_TRADING_SETTING_CONFIRM']) {
  const { popTo, navigate } = useFlowNavigation()
  const providerId = provider.profileId
  // Changed in place by the fee check below. `register` and `create` spread it only when they are
  // called, so they send the offer id it holds by then.
  const wanted = { providerId, offerId: offer.id }
  const goal: Goal<{ id: number }> = {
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
      // Matches the subscription already known by its id, or else one still unfinished. With
      // neither, the outcome is still `done` but its data is undefined: nothing found, as opposed
      // to a failed call.
      return { kind: 'done', data: own.find(each => each.id === unfinished?.id || isUnfinished(each)) }
    },
    // A new subscription is paused, with a strategy of the portal's choosing: the client's must stand before it is on.
    // One who has left may want another strategy by now: the next press takes the steps that are missing.
    async finish({ id }, step) {
      const data = {
        strategy: { type: strategy.followedType, riskRatio: strategy.volume, direction: strategy.direction },
      }
      if (step.isLeft()) return false
      if (!(await step.ask(copyTrade.updateSubscription, { subscriptionId: id, data, token: step.token() })))
        return false
      if (step.isLeft() || !(await switchOn(id, step))) return false
      trackPress(subscribed, { customField1: id })
      if (step.isLeft()) return false
      popTo(SCREENS.MAIN, { screen: SCREENS.COPY_TRADING })
      navigate(SCREENS.COPY_TRADING_SUCCESS, { data: id })
      return true
    },
  }
  return usePortalBinding(goal, async ({ ask, isLeft }, hidePopup) => {
    const offers = await ask(copyTrade.getBriefProviderOffers, { providerId })
    const newest = offers?.data.items[0]
    if (!newest || isLeft()) return false
    // The id is taken over even when the fee reads the same: an offer 7 replaced by an offer 9 at
    // an equal fee is subscribed to as 9 without a word to the client.
    wanted.offerId = newest.id
    if (feeText(newest) === feeText(offer)) return true
    // With the new offer in the params, the next press compares against it and goes on, unless the
    // fee has changed once more.
    showOffer(newest)
    hidePopup()
    toast(translator.t('copyTrading.confirmation.feeChanged', { fee: feeText(newest) }))
    return false
  })
}
