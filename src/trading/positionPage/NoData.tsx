/*
 * Centres a picture, matched to the dark or light theme, above a translated message that there is
 * no data.
 */
import { StyleSheet, View } from 'react-native'
import { translator } from '@/i18n'
import { EmptyPicture } from '@/images'
import { CustomText, useAppTheme } from '@/ui'

export function NoData() {
  const { isDark } = useAppTheme()
  return (
    <View style={styles.whole}>
      <EmptyPicture isDark={isDark} />
      <CustomText tone="core" size="sm" style={styles.text}>
        {translator.t('position.noDataMsg')}
      </CustomText>
    </View>
  )
}

/**
 * flex: 1 takes the room that the parent gives, so the vertical centring depends on the parent's
 * height.
 */
const styles = StyleSheet.create({
  whole: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 },
  text: { textAlign: 'center', opacity: 0.4 },
})
