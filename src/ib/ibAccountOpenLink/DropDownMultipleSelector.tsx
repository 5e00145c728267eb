/*
 * Lets the user tick several options in a bottom sheet and hands them over together. The parent
 * owns the accepted value; opening copies it into a local draft, presses change only that draft,
 * and closing passes the draft to the parent. The closed field shows the parent's value, so a
 * choice that the parent doesn't take over never appears in it.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { flex, margin } from '@/core/palette'
import { translator } from '@/i18n'
import {
  BottomSheet,
  Button,
  CustomText,
  DropDownField,
  type DropDownFieldProps,
  type DropDownItem,
  TickBox,
  useTrackingIds,
} from '@/ui'

type Props<Item> = DropDownFieldProps & {
  data: readonly Item[]
  /** The chosen options. */
  value?: readonly Item[]
  popupHeader?: string
  /** The last chosen option may go too. */
  isOptional?: boolean
  /**
   * Gets the whole new selection, not the change, and is called on closing even if nothing was
   * changed.
   */
  onSelect: (chosen: Item[]) => unknown
}

/** The twin of `DropDownSelector` for several choices. However its sheet is closed, the choices count. */
export function DropDownMultipleSelector<Item extends DropDownItem>(props: Props<Item>) {
  const { data, value, popupHeader, isOptional, onSelect, ...field } = props
  const { height } = useWindowDimensions()
  const [isOpen, setOpen] = useState(false)
  const [chosen, setChosen] = useState<Item[]>([])
  // Each time afresh: the last choice may have been refused.
  const open = () => {
    // A copy, as the parent's array is read-only and may be undefined.
    setChosen([...(value ?? [])])
    setOpen(true)
  }

  const idOf = useTrackingIds('DropDownMultipleSelector')
  // Only options that `data` still offers are named in the closed field. An option's value may
  // match an item's value or its title.
  const held = value?.filter(option => data.some(item => item.value === option.value || item.title === option.value))
  // Compared by value, so options that were rebuilt as new objects still count as chosen.
  const isChosen = (item: Item) => chosen.some(option => option.value === item.value)
  // A new choice goes to the end, so the order is that of ticking. Unless the choice is optional,
  // the last one stays: with A and B chosen, pressing A leaves B, and pressing B then does
  // nothing.
  const toggle = (item: Item) => {
    if (!isChosen(item)) setChosen([...chosen, item])
    else if (isOptional || chosen.length > 1) setChosen(chosen.filter(option => option.value !== item.value))
  }
  // Serves both the button and the sheet's own closing, which is why there is no way to discard
  // the draft.
  const confirm = () => {
    setOpen(false)
    return onSelect(chosen)
  }
  return (
    <DropDownField
      {...field}
      text={held?.map(({ title }) => title).join(', ')}
      trackingId={idOf('open_selector')}
      isOpen={isOpen}
      onOpen={open}
    >
      <BottomSheet open={isOpen} onClose={confirm} label={popupHeader} style={{ maxHeight: height / 2 }}>
        <View style={styles.header}>
          <CustomText bold tone="core" size="md" style={styles.fills}>
            {popupHeader}
          </CustomText>
          <Button id={idOf('confirm')} onPress={confirm} style={styles.confirm}>
            <CustomText bold tone="brand" size="sm">
              {translator.t('common.confirm')}
            </CustomText>
          </Button>
        </View>
        <ScrollView>
          {data.map((item, i) => (
            <Button
              key={`Item_${item.title}_${item.value}_${i}`}
              id={idOf('select_item')}
              customField={{ customField1: String(item.value ?? '') }}
              accessibilityRole="checkbox"
              aria-checked={isChosen(item)}
              disabled={item.disabled}
              onPress={() => toggle(item)}
              style={[styles.row, item.disabled && styles.off]}
            >
              <TickBox isTicked={isChosen(item)} />
              <CustomText bold tone="core" size="sm" style={styles.fills}>
                {item.title}
              </CustomText>
            </Button>
          ))}
        </ScrollView>
      </BottomSheet>
    </DropDownField>
  )
}

const styles = StyleSheet.create({
  header: { ...flex.row, paddingLeft: margin.sm, paddingTop: margin.xs },
  fills: { flex: 1 },
  confirm: { padding: margin.sm },
  row: { ...flex.row, gap: 12, minHeight: 48, paddingHorizontal: margin.sm },
  off: { opacity: 0.4 },
})
