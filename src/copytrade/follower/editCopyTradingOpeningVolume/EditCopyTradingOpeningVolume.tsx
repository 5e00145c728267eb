/*
 * Edits the volume limit of one subscription and the action for copies above it. The fields start
 * from the stored correction, and `check` turns them into the change handed to the form around
 * them, or into undefined with a message under the number.
 */
import { useState } from 'react'
import type { ScreenProps } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { Choice } from '../../Choice'
import { CopyTradeCorrectAction, correctionAction } from '../../codes'
import { NumberInput } from '../../NumberInput'
import { isAboveZero } from '../../numberField'
import { EditForm } from '../EditForm'

const t = textsOf('copyTrading.editOpeningVolume')

/** The largest volume of a copy, and what becomes of a larger one. An empty field means no limit. */
export function EditCopyTradingOpeningVolume({ route }: ScreenProps<'EDIT_COPY_TRADE_OPEN_VOLUME'>) {
  const { correction } = route.params.subscription
  // With `||` a stored 0 opens as an empty field, just like a missing limit, while 2.5 opens as
  // "2.5".
  const [riskFactor, setRiskFactor] = useState(String(correction?.riskFactor || ''))
  const [action, setAction] = useState<string>(correction?.action || CopyTradeCorrectAction.SKIP)
  const [message, setMessage] = useState('')
  const check = () => {
    // Empty passes before the number test, so a limit can be removed; it is handed on as an empty
    // string.
    const isRight = !riskFactor || isAboveZero(riskFactor)
    setMessage(isRight ? '' : translator.t('copyTrading.editStrategy.mustLargeThan0'))
    return isRight ? { correction: { action, riskFactor } } : undefined
  }
  return (
    <EditForm edit={route.params} title={t('title')} componentName="EditCopyTradingOpeningVolume" check={check}>
      <NumberInput
        caption={t('maxVolume')}
        hint={t('maxVolumeHint')}
        message={message}
        value={riskFactor}
        onChangeText={setRiskFactor}
      />
      <Choice
        id="excess_lot_handling"
        header={t('operate')}
        hint={t('operateHint')}
        data={correctionAction()}
        value={action}
        onPress={setAction}
      />
    </EditForm>
  )
}
