/*
 * Draws one selectable card with a picture of the order mode, its title and explanation, and a
 * marker. It keeps no state: the parent says whether it is selected and is told of presses.
 */
import { useIsFocused } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import type { TradeMode } from '@/core/state'
import { TradeModePicture } from '@/images'
import { CustomText, isMotionReduced, useAppTheme, useTrackingIds } from '@/ui'
import { OptionCard, PickMarker } from '../ChoicePage'

type Props = {
  item: { chartType: TradeMode; title: string; content: string }
  selected: boolean
  onChangeValue: () => void
}

/** One way to place orders. Only the chosen one moves. */
export function RadioStyle({ item: { chartType, title, content }, selected, onChangeValue }: Props) {
  const { isDark } = useAppTheme()
  const idOf = useTrackingIds('RadioStyle')
  // The hook stands first so that it runs in every render; behind `selected &&` it would be
  // skipped for unselected cards, which breaks React's order of hooks.
  const isPlaying = useIsFocused() && selected && !isMotionReduced()
  return (
    <OptionCard id={idOf('radio_selected')} value={chartType} isSelected={selected} onPress={onChangeValue}>
      <TradeModePicture mode={chartType} isDark={isDark} width={60} isPlaying={isPlaying} />
      <View style={styles.texts}>
        <CustomText bold tone="core" size="md">
          {title}
        </CustomText>
        <CustomText tone="light" size="xs">
          {content}
        </CustomText>
      </View>
      <PickMarker isSelected={selected} />
    </OptionCard>
  )
}

const styles = StyleSheet.create({ texts: { flex: 1, gap: 4 } })
