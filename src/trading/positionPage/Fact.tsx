import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { fontSize } from '@/core/palette'
import { CustomText, useAppTheme } from '@/ui'

type Props = { label: string; value: string | number; style?: StyleProp<ViewStyle> }

/** A small label with its figure beside it. */
export function Fact({ label, value, style }: Props) {
  const { appTheme } = useAppTheme()
  return (
    <View style={[styles.fact, style]}>
      <CustomText style={[styles.small, appTheme.lightText]}>{label}</CustomText>
      <CustomText isMontserrat style={[styles.small, appTheme.coreTextColor]}>
        {value}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', columnGap: 4 },
  small: { fontSize: fontSize.xs, lineHeight: 18 },
})
