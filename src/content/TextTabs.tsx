import { useRef } from 'react'
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/palette'
import { Button, CustomText, type TrackingId } from '@/ui'

type Props<Id> = {
  tabs: { id: Id; label: string; tracked: TrackingId; customField?: Record<string, string> }[]
  selected: Id
  onSelect: (id: Id) => void
  /** Of the row. */
  style?: StyleProp<ViewStyle>
  height: number
}

/** A row of labels that scrolls sideways, with a bar under the chosen one. */
export function TextTabs<Id extends number>({ tabs, selected, onSelect, style, height }: Props<Id>) {
  const strip = useRef<ScrollView>(null)
  /** Where the labels don't all fit, the row follows the choice: its neighbours come into view. */
  const select = (id: Id, place: number) => {
    if (place < tabs.length / 2) strip.current?.scrollTo({ x: 0 })
    else strip.current?.scrollToEnd()
    onSelect(id)
  }
  return (
    <ScrollView ref={strip} horizontal showsHorizontalScrollIndicator={false} style={[styles.strip, style]}>
      <View accessibilityRole="tablist" style={styles.row}>
        {tabs.map(({ id, label, tracked, customField }, place) => {
          const isOn = id === selected
          return (
            <Button
              key={id}
              id={tracked}
              customField={customField}
              accessibilityRole="tab"
              aria-selected={isOn}
              onPress={() => select(id, place)}
              style={[styles.tab, { height }]}
            >
              <CustomText bold={isOn} tone={isOn ? 'core' : 'light'} size="md">
                {label}
              </CustomText>
              <View style={[styles.bar, !isOn && styles.unseen]} />
            </Button>
          )
        })}
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  row: { flexDirection: 'row', gap: 20, paddingHorizontal: 16 },
  tab: { alignItems: 'center', justifyContent: 'center', gap: 4 },
  bar: { width: '40%', height: 3, borderRadius: 2, backgroundColor: colors.primaryColor },
  unseen: { opacity: 0 },
})
