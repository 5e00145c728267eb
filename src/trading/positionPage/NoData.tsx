import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { translator } from '@/i18n'
import { EmptyPicture } from '@/images'
import { CustomText, useAppTheme } from '@/ui'

export function NoData() {
  const { isDark, appTheme } = useAppTheme()
  return (
    <View style={styles.whole}>
      <EmptyPicture isDark={isDark} />
      <CustomText style={[styles.text, appTheme.coreTextColor]}>{translator.t('position.noDataMsg')}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  whole: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 },
  text: { fontSize: fontSize.sm, lineHeight: 20, textAlign: 'center', opacity: 0.4 },
})
