/*
 * Shows the two conditions for closing an account and leads on to the form for the reason once
 * both are met. It requests nothing itself: the route's parameters say how things stood when the
 * screen was opened.
 */
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { textsOf } from '@/i18n'
import { Button, Page, RadioListButton } from '@/ui'
import { form, Lead } from '../form'

const t = textsOf('accountDelete')

export function AccountDelete({ route }: ScreenProps<'ACCOUNT_DELETE'>) {
  const { deleteAccountReviewing, isPositionEmpty, isAvailableBalanceEmpty } = route.params
  const { navigate } = useAppNavigation()
  const rules = [
    { rule: 'rule1', isMet: isPositionEmpty },
    { rule: 'rule2', isMet: isAvailableBalanceEmpty },
  ] as const
  // Names the button's text as well as its state, and only "confirm" enables it. A running review
  // comes first: with both rules met it still gives "reviewing". Without a review, one unmet rule
  // is enough for "incompatibleBtn".
  const state = deleteAccountReviewing ? 'reviewing' : rules.every(({ isMet }) => isMet) ? 'confirm' : 'incompatibleBtn'
  return (
    <Page isScrolling isContent withDividingLine title={t('title')} style={form.page}>
      <Lead text={t('cancelRules.title')} />
      {rules.map(({ rule, isMet }) => (
        <RadioListButton
          key={rule}
          type="compatible"
          title={t(`cancelRules.${rule}.title`)}
          content={t(`cancelRules.${rule}.content`)}
          active={isMet}
        />
      ))}
      <Button
        id={{ screenName: route.name, componentName: 'AccountDelete', btnKey: 'confirm' }}
        title={t(state)}
        disabled={state !== 'confirm'}
        onPress={() => navigate(SCREENS.ACCOUNT_DELETE_REASON)}
        style={form.submit}
      />
    </Page>
  )
}
