/*
 * Shows the latest announcement as a strip in the theme's card colour, and passes `round` on from
 * the page.
 */
import { StyleSheet } from 'react-native'
import { LatestAnnouncement, useAppTheme } from '@/ui'

export function IBHomeAnnouncements({ round }: { round: number }) {
  const { appTheme } = useAppTheme()
  const style = [styles.strip, appTheme.cardBgColor]
  return <LatestAnnouncement componentName="IBHomeAnnouncements" round={round} style={style} />
}

const styles = StyleSheet.create({ strip: { minHeight: 40, paddingLeft: 12, borderRadius: 8 } })
