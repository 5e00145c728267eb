import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { CustomText } from '@/ui'

/** Marks the account or the mode that is in use. */
export const CurrentTag = ({ text }: { text: string }) => (
  <View style={styles.tag}>
    <CustomText bold tone="white" size="tiny">
      {text}
    </CustomText>
  </View>
)

const styles = StyleSheet.create({
  tag: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 10, backgroundColor: colors.primaryColor },
})
