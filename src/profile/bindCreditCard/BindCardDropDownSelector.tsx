import type { Ref } from 'react'
import type { View } from 'react-native'
import { type DropDownItem, DropDownSelector, FormField } from '@/ui'

type Props = {
  header: string
  value: string
  data: DropDownItem<string>[]
  placeHolder: string
  popupHeader: string
  /** Shows under the field. */
  warning: string
  onPress: (value: string) => void
  isRow: boolean
  fieldRef: Ref<View>
}

const tracking = {
  componentName: 'BindCardDropDownSelector',
  fieldKey: 'bind_card_selector',
  itemKey: 'bind_card_selector_item',
  itemField: 'title',
} as const

export const BindCardDropDownSelector = ({ value, warning, isRow, fieldRef, ...selector }: Props) => (
  <FormField caption={selector.header} message={warning} isRow={isRow} fieldRef={fieldRef}>
    <DropDownSelector
      {...selector}
      hiddenHeader
      id={selector.placeHolder}
      tracking={tracking}
      value={value || undefined}
      isWrong={!!warning}
    />
  </FormField>
)
