import { StyleSheet } from 'react-native'
import { LatestAnnouncement, useAppTheme } from '@/ui'

export function IBHomeAnnouncements() {
  const { appTheme } = useAppTheme()
  return <LatestAnnouncement componentName="IBHomeAnnouncements" style={[styles.strip, appTheme.cardBgColor]} />
}

const styles = StyleSheet.create({ strip: { minHeight: 40, paddingLeft: 12, borderRadius: 8 } })
