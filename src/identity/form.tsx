import { StyleSheet } from 'react-native'
import { margin } from '@/core/palette'
import { CustomText } from '@/ui'

/** The layout that the forms of this folder share. */
export const form = StyleSheet.create({
  page: { paddingHorizontal: margin.sm, paddingBottom: margin.md },
  tabs: { marginBottom: 20 },
  field: { marginBottom: margin.sm, minHeight: 48 },
  submit: { marginTop: margin.xs },
})

/** A form's heading, and a line that explains it. */
export function Heading({ title, description }: { title: string; description?: string }) {
  return (
    <>
      <CustomText bold accessibilityRole="header" tone="core" size="xxl" style={styles.title}>
        {title}
      </CustomText>
      {description && (
        <CustomText tone="light" size="sm" style={styles.description}>
          {description}
        </CustomText>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  title: { marginVertical: margin.sm },
  description: { marginTop: -margin.xs, marginBottom: 24 },
})
