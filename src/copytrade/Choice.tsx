import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText, DropDownSelector } from '@/ui'

type Props = ComponentProps<typeof DropDownSelector<string>> & { header: string; hint?: string }

/** A selector among the fields of a card, with its hint. Its sheet has the same header, unless it is given one. */
export function Choice({ hint, ...selector }: Props) {
  return (
    <View style={styles.field}>
      <DropDownSelector popupHeader={selector.header} {...selector} />
      {!!hint && (
        <CustomText tone="light" size="xs">
          {hint}
        </CustomText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ field: { gap: 8 } })
