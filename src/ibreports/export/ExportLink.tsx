/*
 * Draws the download icon and label that start an export; what a press does is up to the caller's
 * `onPress`.
 */
import { StyleSheet } from 'react-native'
import { flex } from '@/core/palette'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, useAppTheme } from '@/ui'

export function ExportLink({ onPress }: { onPress: () => unknown }) {
  const { appTheme } = useAppTheme()
  return (
    <Button onPress={onPress} style={styles.link}>
      <Icon name="download" size={16} color={appTheme.urlLink.color} />
      <CustomText tone="link" size="xs">
        {translator.t('common.exportReport')}
      </CustomText>
    </Button>
  )
}

/**
 * The small text alone would make a low target, so `minHeight` keeps the link tall enough for a
 * finger.
 */
const styles = StyleSheet.create({
  link: { ...flex.row, ...flex.end, gap: 4, minHeight: 44, paddingLeft: 12 },
})
