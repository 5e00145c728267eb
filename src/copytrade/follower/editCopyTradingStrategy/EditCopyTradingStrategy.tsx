import { useState } from 'react'
import type { ScreenProps } from '@/core/routes'
import { textsOf } from '@/i18n'
import { CopyTradeStrategyDirection, CopyTradeStrategyType } from '../../codes'
import { isAboveZero } from '../../numberField'
import { CopyTradingSettingFollowMethod } from '../CopyTradingSettingFollowMethod'
import { EditForm } from '../EditForm'

const t = textsOf('copyTrading.editStrategy')

export function EditCopyTradingStrategy({ route }: ScreenProps<'EDIT_COPY_TRADE_STRATEGY'>) {
  const { strategy } = route.params.subscription
  const [followedType, setFollowedType] = useState<string>(strategy?.type ?? CopyTradeStrategyType.MULTIPLY)
  const [volume, setVolume] = useState(String(strategy?.riskRatio || 1))
  const [direction, setDirection] = useState<string>(strategy?.direction ?? CopyTradeStrategyDirection.DIRECT)
  const [volumeMessage, setVolumeMessage] = useState('')
  const check = () => {
    const isRight = isAboveZero(volume)
    setVolumeMessage(isRight ? '' : t('mustLargeThan0'))
    return isRight ? { strategy: { type: followedType, direction, riskRatio: volume } } : undefined
  }
  return (
    <EditForm edit={route.params} title={t('title')} componentName="EditCopyTradingStrategy" check={check}>
      <CopyTradingSettingFollowMethod
        {...{ followedType, setFollowedType, volume, setVolume, volumeMessage, direction, setDirection }}
      />
    </EditForm>
  )
}
