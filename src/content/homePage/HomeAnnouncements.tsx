import { StyleSheet } from 'react-native'
import { LatestAnnouncement } from '@/ui'

export const HomeAnnouncements = () => (
  <LatestAnnouncement componentName="HomeAnnouncements" style={styles.row} moreStyle={styles.more} />
)

const styles = StyleSheet.create({ row: { paddingLeft: 16, marginTop: -6, marginBottom: 4 }, more: { opacity: 0.5 } })
