/*
 * Edits how a subscription copies: the method, its volume and the direction. The fields start from
 * the stored strategy or from defaults, and the shared follow method component changes them
 * through the setters it is given. `check` hands the form the new strategy, or undefined when the
 * volume isn't above zero.
 */
import { useState } from 'react'
import type { ScreenProps } from '@/core/routes'
import { textsOf } from '@/i18n'
import { CopyTradeStrategyDirection, CopyTradeStrategyType } from '../../codes'
import { isAboveZero } from '../../numberField'
import { CopyTradingSettingFollowMethod, FIRST_VOLUME } from '../CopyTradingSettingFollowMethod'
import { EditForm } from '../EditForm'

const t = textsOf('copyTrading.editStrategy')

export function EditCopyTradingStrategy({ route }: ScreenProps<'EDIT_COPY_TRADE_STRATEGY'>) {
  const { strategy } = route.params.subscription
  const ownType = strategy?.type ?? CopyTradeStrategyType.MULTIPLY
  const ownVolume = String(strategy?.riskRatio || FIRST_VOLUME)
  const [followedType, setFollowedType] = useState<string>(ownType)
  const [volume, setVolume] = useState(ownVolume)
  const [direction, setDirection] = useState<string>(strategy?.direction ?? CopyTradeStrategyDirection.DIRECT)
  const [volumeMessage, setVolumeMessage] = useState('')
  // Volumes mean different things per method, so one isn't carried over. With a stored type
  // MULTIPLY and volume 3, asking for FIXED gives `FIRST_VOLUME`; asking for MULTIPLY from there
  // gives 3 again, not what was typed in between.
  const volumeOf = (type: string) => {
    if (type === followedType) return volume
    return type === ownType ? ownVolume : FIRST_VOLUME
  }
  const check = () => {
    const isRight = isAboveZero(volume)
    setVolumeMessage(isRight ? '' : t('mustLargeThan0'))
    return isRight ? { strategy: { type: followedType, direction, riskRatio: volume } } : undefined
  }
  return (
    <EditForm edit={route.params} title={t('title')} componentName="EditCopyTradingStrategy" check={check}>
      <CopyTradingSettingFollowMethod
        {...{ followedType, setFollowedType, volume, setVolume, volumeOf, volumeMessage, direction, setDirection }}
      />
    </EditForm>
  )
}
