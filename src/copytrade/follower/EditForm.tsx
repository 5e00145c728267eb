import type { ReactNode } from 'react'
import { Keyboard, View } from 'react-native'
import { type SubscriptionEdit, useFlowNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { Button, Card, cardPage, Page, useRouteName, useRunUnderOverlay } from '@/ui'
import { type Change, changeSubscription } from './changeSubscription'

type Props = {
  edit: SubscriptionEdit
  title: string
  componentName: string
  button?: { title: string; btnKey: string }
  /** Checks the fields and shows their messages; gives the change when all are right. */
  check: () => Change | undefined
  children: ReactNode
}

/** A form that changes one part of a subscription, and closes when the portal has accepted it. */
export function EditForm({ edit, title, componentName, button, check, children }: Props) {
  const screenName = useRouteName()
  const { goBack } = useFlowNavigation()
  const run = useRunUnderOverlay()
  const close = () => {
    Keyboard.dismiss()
    goBack()
  }
  const save = () => {
    const change = check()
    return change && run(chain => changeSubscription(edit, change, chain, close))
  }
  return (
    <Page isScrolling isContent title={title}>
      <View style={cardPage.body}>
        <Card title={title}>{children}</Card>
        <Button
          id={{ screenName, componentName, btnKey: button?.btnKey ?? 'save' }}
          title={button?.title ?? translator.t('copyTrading.editStrategy.save')}
          onPress={save}
          style={{ marginTop: 10 }}
        />
      </View>
    </Page>
  )
}
