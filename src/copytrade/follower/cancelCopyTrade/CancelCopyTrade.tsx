import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { copyTrade } from '@/core/api/useCopyTrade'
import { SCREENS, type ScreenProps, useFlowNavigation } from '@/core/routes'
import { toast } from '@/core/toast'
import { textsOf, translator } from '@/i18n'
import { Button, CustomCheckBox, CustomText, FieldMessage, Page, useRunUnderOverlay } from '@/ui'
import { Choice } from '../../Choice'
import { notePortalChange } from '../../portalChanges'
import { removeSubscription } from '../subscriptions'

const t = textsOf('copyTrading.cancelCopyTrade')
const HAS_ENDED = 'SubscriptionArchived'

/** Ends a subscription for good. What becomes of its open positions has no default: the follower must say it. */
export function CancelCopyTrade({ route }: ScreenProps<'CANCEL_COPY_TRADE'>) {
  const { id, refs } = route.params.subscription
  const name = refs?.provider?.name ?? ''
  const { popTo } = useFlowNavigation()
  const run = useRunUnderOverlay()
  const [remaining, setRemaining] = useState('')
  /** That of a press whose answer got lost. */
  const lostChoice = useRef('')
  const [isTicked, setTicked] = useState(false)
  const [isAttempted, setAttempted] = useState(false)
  const isComplete = !!remaining && isTicked

  const handleSubmit = () => {
    if (!isComplete) return setAttempted(true)
    return run(async ({ tell, isLeft }) => {
      const request = { subscriptionId: id, keepPositions: remaining === 'keepAll', quietCodes: [HAS_ENDED] }
      const outcome = await tell(copyTrade.unsubscribe, request)
      const hadEnded = outcome.kind === 'refused' && outcome.code === HAS_ENDED
      if (outcome.kind === 'lost') lostChoice.current = remaining
      if (outcome.kind !== 'done' && !hadEnded) return
      // It didn't end by this press, so its positions may have fared otherwise than chosen here.
      if (hadEnded && lostChoice.current !== remaining) toast(outcome.message)
      removeSubscription(id)
      if (isLeft()) notePortalChange()
      else popTo(SCREENS.MAIN, { screen: SCREENS.COPY_TRADING })
    })
  }
  return (
    <Page isScrolling withDividingLine title={t('title')} rightBtnImage={null}>
      <View style={styles.form}>
        <View style={styles.group}>
          <CustomText bold accessibilityRole="header" tone="core" size="xxl">
            {t('title')}
          </CustomText>
          <CustomText tone="light" size="sm">
            {t('archiveHint')}
          </CustomText>
        </View>
        <Choice
          id="signal_provider"
          header={t('signalProvider')}
          popupHeader={t('selectSignalProvider')}
          data={[{ title: name, value: name }]}
          value={name}
        />
        <Choice
          id="remaining_copies"
          header={t('remainingCopies')}
          popupHeader={t('selectRemainingCopies')}
          warning={isAttempted && !remaining ? translator.t('copyTrading.plzSelect') : ''}
          data={[
            { title: t('keep'), value: 'keepAll' },
            { title: t('cancel'), value: 'closeAll' },
          ]}
          value={remaining}
          onPress={setRemaining}
        />
        <View style={styles.group}>
          <CustomCheckBox
            id="cancel_copy_trade"
            title={t('cancelCopyTradeHint')}
            value={isTicked}
            onValueChange={setTicked}
          />
          {isAttempted && !isTicked && <FieldMessage style={styles.message}>{t('plzCheck')}</FieldMessage>}
        </View>
        <Button
          id={{ screenName: route.name, componentName: 'CancelCopyTrade', btnKey: 'unsubscribe' }}
          title={t('title')}
          grayDisabledColor={!isComplete}
          onPress={handleSubmit}
        />
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  form: { gap: 20, padding: 20 },
  group: { gap: 6 },
  message: { marginLeft: 26 },
})
