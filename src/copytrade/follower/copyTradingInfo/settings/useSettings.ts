/*
 * Turns the taps on the settings page into warnings, changes at the portal and navigation.
 * Pausing, activating and deleting a rule go one way: a warning that stays open, then on
 * confirming a run whose chain goes to changeSubscription. Editing and unsubscribing change
 * nothing here and just open their screens.
 */
import { SCREENS, type SubscriptionEdit, useAppNavigation } from '@/core/routes'
import { copyTradingStore } from '@/core/state'
import { labelled, textsOf, translator } from '@/i18n'
import { closeWarning, useRunUnderOverlay, warn } from '@/ui'
import { changeSubscription } from '../../changeSubscription'
import { rulesToSend } from '../../riskRules'
import { isUnfinished, loadPictures, MOST_SUBSCRIPTIONS, remindOfLimit } from '../../subscriptions'
import { strategyFacts } from './facts'

const t = textsOf('copyTrading.info.settings')

export function useSettings(edit: SubscriptionEdit) {
  const { subscription } = edit
  const { navigate } = useAppNavigation()
  const run = useRunUnderOverlay()

  const updateSubscriptionStatus = (activationStatus: boolean) =>
    run(async chain => {
      await changeSubscription(edit, { activationStatus }, chain, () => {
        // The warning goes before the pictures are loaded, so it doesn't stay up for that wait.
        closeWarning()
        return loadPictures(chain)
      })
      // Covers the case that the callback wasn't called. If the change throws, this isn't reached.
      closeWarning()
    })

  function handleCopyTradeStatusChange() {
    if (subscription.activationStatus)
      return warn({
        title: t('inactivatePopupTitle'),
        description: t('inactivatePopupDescription'),
        confirmBtnText: t('pause'),
        staysOpen: true,
        onConfirm: () => updateSubscriptionStatus(false),
      })
    // The store is read at the moment of the tap. This subscription is left out, so with a limit
    // of 3, three other active ones stop it and two let it pass.
    const others = copyTradingStore.getState().subscriptionData.filter(({ id }) => id !== subscription.id)
    if (others.filter(({ activationStatus }) => activationStatus === true).length >= MOST_SUBSCRIPTIONS)
      return remindOfLimit()
    // One that never ran may still have a strategy of the portal's choosing, which the client has yet to confirm.
    const toConfirm = isUnfinished(subscription) ? strategyFacts(subscription.strategy) : []
    warn({
      title: t('activatePopupTitle'),
      description: [t('activatePopupDescription'), ...toConfirm.map(([name, value]) => labelled(name, value))].join(
        '\n',
      ),
      confirmBtnText: t('activate'),
      staysOpen: true,
      onConfirm: () => updateSubscriptionStatus(true),
    })
  }

  function handleDeleteRule(index: number) {
    // The portal gets the rules that remain, not the place of the deleted one: of three rules,
    // deleting index 1 sends the first and the third. When rulesToSend gives nothing back, no
    // warning opens.
    const rules = rulesToSend((subscription.risks?.rules ?? []).filter((_, i) => i !== index))
    if (!rules) return
    warn({
      title: t('deleteRiskPopupTitle'),
      description: t('deleteRiskPopupDescription'),
      confirmBtnText: translator.t('common.delete'),
      staysOpen: true,
      onConfirm: () => run(chain => changeSubscription(edit, { risks: { rules } }, chain, closeWarning)),
    })
  }

  return {
    handleCopyTradeStatusChange,
    handleDeleteRule,
    editStrategy: () => navigate(SCREENS.EDIT_COPY_TRADE_STRATEGY, edit),
    editVolume: () => navigate(SCREENS.EDIT_COPY_TRADE_OPEN_VOLUME, edit),
    createRule: () => navigate(SCREENS.EDIT_COPY_TRADE_RISK, edit),
    // The same screen as for creating; the index is what marks an existing rule.
    editRules: (targetIndex: number) => navigate(SCREENS.EDIT_COPY_TRADE_RISK, { ...edit, targetIndex }),
    unsubscribe: () => navigate(SCREENS.CANCEL_COPY_TRADE, { subscription }),
  }
}
