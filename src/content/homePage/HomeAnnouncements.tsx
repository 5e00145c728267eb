import { useContext } from 'react'
import { StyleSheet } from 'react-native'
import { LatestAnnouncement } from '@/ui'
import { HomeLoads } from './loads'

export function HomeAnnouncements() {
  const { round } = useContext(HomeLoads)
  return (
    <LatestAnnouncement componentName="HomeAnnouncements" round={round} style={styles.row} moreStyle={styles.more} />
  )
}

const styles = StyleSheet.create({ row: { paddingLeft: 16, marginTop: -6, marginBottom: 4 }, more: { opacity: 0.5 } })
