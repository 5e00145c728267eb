import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '@/ui'

type Props = { title: string; link?: ReactNode; children: ReactNode }

/** A heading, with a link at its end where there is one, over its cards. */
export function Section({ title, link, children }: Props) {
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <CustomText bold accessibilityRole="header" tone="core" size="md" style={styles.title}>
          {title}
        </CustomText>
        {link}
      </View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 4 },
  title: { flex: 1 },
})
