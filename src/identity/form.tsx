import { StyleSheet, View } from 'react-native'
import { borderRadius, flex, margin } from '@/core/palette'
import { Button, CustomText, type TrackingId, useAppTheme } from '@/ui'

/** The layout that the forms of this folder share. */
export const form = StyleSheet.create({
  page: { paddingHorizontal: margin.sm, paddingBottom: margin.md },
  tabs: { marginBottom: 20 },
  field: { marginBottom: margin.sm, minHeight: 48 },
  submit: { marginTop: margin.xs, paddingHorizontal: 12 },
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

/** The sentence that a page of cards begins with. */
export const Lead = ({ text }: { text: string }) => (
  <CustomText bold tone="core" size="md" style={styles.title}>
    {text}
  </CustomText>
)

/** What must not be overlooked, in the theme's colours turned round. */
export function Notice({ text }: { text: string }) {
  const { appTheme } = useAppTheme()
  return (
    <View style={[styles.notice, { backgroundColor: appTheme.coreTextColor.color }]}>
      <CustomText size="xs" style={{ color: appTheme.coreBgColor.backgroundColor }}>
        {text}
      </CustomText>
    </View>
  )
}

type OtherWayProps = { question: string; title: string; id: TrackingId; onPress: () => unknown }

/** Leads from the log-in to the registration, and back. */
export const OtherWay = ({ question, title, ...button }: OtherWayProps) => (
  <View style={styles.otherWay}>
    <CustomText tone="light" size="sm">
      {question}
    </CustomText>
    <Button {...button} style={styles.link}>
      <CustomText bold tone="brand" size="sm">
        {title}
      </CustomText>
    </Button>
  </View>
)

const styles = StyleSheet.create({
  title: { marginVertical: margin.sm },
  description: { marginTop: -margin.xs, marginBottom: 24 },
  notice: { borderRadius, padding: 12, marginBottom: 12 },
  otherWay: { ...flex.row, justifyContent: 'center', flexWrap: 'wrap', marginTop: 12 },
  link: { paddingVertical: 10, paddingHorizontal: 6 },
})
