import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { copyTrade } from '@/core/api/useCopyTrade'
import { SCREENS, type ScreenProps, useFlowNavigation } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { Button, CustomCheckBox, CustomText, Page, useRunUnderOverlay } from '@/ui'
import { Choice } from '../../Choice'

const t = textsOf('copyTrading.cancelCopyTrade')

/** Ends a subscription for good. What becomes of its open positions has no default: the follower must say it. */
export function CancelCopyTrade({ route }: ScreenProps<'CANCEL_COPY_TRADE'>) {
  const { id, refs } = route.params.subscription
  const name = refs?.provider?.name ?? ''
  const { popTo } = useFlowNavigation()
  const run = useRunUnderOverlay()
  const [remaining, setRemaining] = useState('')
  const [isTicked, setTicked] = useState(false)
  const [isAttempted, setAttempted] = useState(false)
  const isComplete = !!remaining && isTicked

  const handleSubmit = () => {
    if (!isComplete) return setAttempted(true)
    return run(async ({ ask }) => {
      const ended = await ask(copyTrade.unsubscribe, { subscriptionId: id, keepPositions: remaining === 'keepAll' })
      if (ended) popTo(SCREENS.MAIN, { screen: SCREENS.COPY_TRADING })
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
          {isAttempted && !isTicked && (
            <CustomText tone="brand" size="xs" style={styles.message}>
              {t('plzCheck')}
            </CustomText>
          )}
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
