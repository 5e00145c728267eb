import { textsOf } from '@/i18n'
import { Choice } from '../Choice'
import { CopyTradeStrategyType, copyDirection, followMethodtype } from '../codes'
import { NumberInput } from '../NumberInput'

const t = textsOf('copyTrading.setting')

type Props = {
  followedType: string
  setFollowedType: (type: string) => void
  volume: string
  setVolume: (volume: string) => void
  /** What a chosen method starts with: a multiplier must not become a number of lots unnoticed. */
  volumeOf: (type: string) => string
  /** Beside the volume's label. */
  volumeMessage: string
  direction: string
  setDirection: (direction: string) => void
}

export const FIRST_VOLUME = '1'

/** Method, volume and direction of copying: the same fields for a new subscription and for a running one. */
export function CopyTradingSettingFollowMethod(props: Props) {
  const chooseMethod = (type: string) => {
    props.setFollowedType(type)
    props.setVolume(props.volumeOf(type))
  }
  const volumeName = props.followedType === CopyTradeStrategyType.MULTIPLY ? 'volumeMultiplier' : 'copyTradingVolume'
  return (
    <>
      <Choice
        id="select_copy_method"
        header={t('selectFollowMethod')}
        hint={t('selectFollowMethodHint')}
        data={followMethodtype()}
        value={props.followedType}
        onPress={chooseMethod}
      />
      <NumberInput
        caption={t(volumeName)}
        hint={t(`${volumeName}Hint`)}
        message={props.volumeMessage}
        value={props.volume}
        onChangeText={props.setVolume}
      />
      <Choice
        id="copy_direction"
        header={t('copyDirection')}
        hint={t('copyDirectionHint')}
        data={copyDirection()}
        value={props.direction}
        onPress={props.setDirection}
      />
    </>
  )
}
