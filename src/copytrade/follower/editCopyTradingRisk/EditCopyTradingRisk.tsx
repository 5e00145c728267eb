/*
 * Edits one risk rule of a subscription, or adds one, and hands back the complete list of rules
 * for saving. Each change to a field runs through `consistent`, which drops actions the chosen
 * indicator doesn't offer. A press copies the draft into `checked`, from which the warnings are
 * drawn, and then validates it. The finished rule is put into the list, and `rulesToSend` has the
 * last say on whether that list may go out.
 */
import { useState } from 'react'
import type { ScreenProps } from '@/core/routes'
import { type KeyIn, textsOf, translator } from '@/i18n'
import { Choice } from '../../Choice'
import { type Option, riskParameter, riskSubscriptionAction, riskTradingAction } from '../../codes'
import { NumberInput } from '../../NumberInput'
import { isAboveZero } from '../../numberField'
import { EditForm } from '../EditForm'
import { rulesToSend } from '../riskRules'

const t = textsOf('copyTrading.editRisk')

type Draft = { parameter?: string; threshold: string; subscriptionAction?: string; tradingAction?: string }

/**
 * Gives the value back if it is among the options, otherwise undefined, which the form treats as
 * not chosen.
 */
const among = (options: Option[], value?: string) => options.find(option => option.value === value)?.value

/** Without the choices that its indicator doesn't offer. */
function consistent(draft: Draft): Draft {
  // The indicator is settled first because both lists of actions are looked up by it. If the new
  // indicator lacks the chosen trading action, that choice is cleared while a subscription action
  // it does offer stays.
  const parameter = among(riskParameter(), draft.parameter)
  return {
    parameter,
    threshold: draft.threshold,
    subscriptionAction: among(riskSubscriptionAction(parameter), draft.subscriptionAction),
    tradingAction: among(riskTradingAction(parameter), draft.tradingAction),
  }
}

/** A line for each action on offer; the texts bring their own line breaks. */
const hintOf = (name: 'subscriptionOperation' | 'tradingBehavior', options: Option[]) =>
  ['Hint', ...options.map(({ value }) => value)]
    .map(end => t(`${name}${end}` as KeyIn<'copyTrading.editRisk'>))
    .join('')

/** One risk rule: a new one, or the one at `targetIndex`. */
export function EditCopyTradingRisk({ route }: ScreenProps<'EDIT_COPY_TRADE_RISK'>) {
  const { subscription, targetIndex } = route.params
  const rules = subscription.risks?.rules ?? []
  // Undefined means a new rule. That is also the result for an index outside the list, and the
  // rule is then appended.
  const edited = targetIndex === undefined ? undefined : rules[targetIndex]
  // The threshold is kept as text while it is edited, so a stored 5 becomes "5" and a missing one
  // an empty field. A stored 0 stays visible as "0", thanks to `??`.
  const [draft, setDraft] = useState(() => consistent({ ...edited, threshold: String(edited?.threshold ?? '') }))
  /** The fields as they were at the last press; its messages stay until the next. */
  const [checked, setChecked] = useState<Draft>()
  const set = (field: keyof Draft) => (value: string) => setDraft(old => consistent({ ...old, [field]: value }))
  // Reads `checked` and not the draft: there is no warning before the first press, and choosing a
  // value removes a warning only at the next one.
  const unchosen = (field: keyof Draft) => (checked && !checked[field] ? translator.t('copyTrading.plzSelect') : '')

  const checkDataIsValid = () => {
    // Must come before the early return below, since a failed press is just the one that needs its
    // messages.
    setChecked(draft)
    const { parameter, threshold, subscriptionAction, tradingAction } = draft
    if (!parameter || !isAboveZero(threshold) || !subscriptionAction || !tradingAction) return undefined
    const rule = { parameter, threshold: Number(threshold), subscriptionAction, tradingAction }
    // With rules A and B, editing index 1 gives A and the new rule; adding gives A, B and the new
    // rule. The old ones go along because the list is sent whole.
    const changed = rulesToSend(edited ? rules.map((old, i) => (i === targetIndex ? rule : old)) : [...rules, rule])
    // When an untouched rule is incomplete, `changed` is undefined and so is the result; the toast
    // has already been shown by then.
    return changed && { risks: { rules: changed } }
  }
  const subscriptionActions = riskSubscriptionAction(draft.parameter)
  const tradingActions = riskTradingAction(draft.parameter)
  return (
    <EditForm
      edit={route.params}
      title={t('title')}
      componentName="EditCopyTradingRisk"
      button={{ title: translator.t('common.create'), btnKey: 'create' }}
      check={checkDataIsValid}
    >
      <Choice
        id="monitoring_indicators"
        header={t('parameter')}
        hint={t('parameterHint')}
        warning={unchosen('parameter')}
        data={riskParameter()}
        value={draft.parameter}
        onPress={set('parameter')}
      />
      <NumberInput
        caption={t('threshold')}
        placeholder={t('threshold')}
        hint={t('thresholdHint')}
        message={checked && !isAboveZero(checked.threshold) && translator.t('copyTrading.editStrategy.mustLargeThan0')}
        value={draft.threshold}
        onChangeText={set('threshold')}
      />
      <Choice
        id="trigger_action"
        header={t('subscriptionOperation')}
        hint={hintOf('subscriptionOperation', subscriptionActions)}
        warning={unchosen('subscriptionAction')}
        data={subscriptionActions}
        value={draft.subscriptionAction}
        onPress={set('subscriptionAction')}
      />
      <Choice
        id="trading_action"
        header={t('tradingBehavior')}
        hint={hintOf('tradingBehavior', tradingActions)}
        warning={unchosen('tradingAction')}
        data={tradingActions}
        value={draft.tradingAction}
        onPress={set('tradingAction')}
      />
    </EditForm>
  )
}
