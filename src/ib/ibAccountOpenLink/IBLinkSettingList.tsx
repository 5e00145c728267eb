import { Keyboard, StyleSheet, View } from 'react-native'
import type { RebateRow } from '@/core/api/ibTypes'
import { AC_GROUP_TYPE } from '@/core/constants'
import { borderRadius, colors, flex, fontSize } from '@/core/palette'
import { textsOf, translator } from '@/i18n'
import { Icon } from '@/images'
import {
  Button,
  Chips,
  CustomInputAccessoryView,
  CustomText,
  DropDownSelector,
  IconAdd,
  InputAccessoryID,
  InputContainer,
  TextField,
  useAppTheme,
} from '@/ui'
import { type Option, productKeyOf, valuesOf } from '../invitation/terms'
import { createEmptyRebateRow, duplicateKeyOf, isUnfilled, typedAmount, typedTurnover, writtenOut } from './rebates'
import type { IBLinkModel } from './useIBAcOpenLinkModel'

const t = textsOf('ibAcOpenLinkSelectProfile')
/**
 * These ids tie each number field to the accessory view with the same id, whose press closes the
 * keyboard.
 */
const accessories = InputAccessoryID.iBLinkSettingList

/** Stands in a group without rows; its first edit makes a real row. */
const placeholder = { row: { ...createEmptyRebateRow(AC_GROUP_TYPE.STD), product: AC_GROUP_TYPE.STD }, index: -1 }

/** The chips of the link's account groups, and the rebate table of the current one. */
export function IBLinkSettingList(model: IBLinkModel) {
  const { isDark, appTheme } = useAppTheme()
  // The keys hold group and product, so all rows that share a product in the group are marked, not
  // just the later ones.
  const { currentAcGroup, duplicateRowKeys } = model
  // The index is taken before filtering, because the model is called with places in the full list.
  // For rows of STD, ECN, STD, the STD table holds the indices 0 and 2; numbering after the filter
  // would make an edit of its second row hit the ECN one.
  const own = model.ibRebateSettingList
    .map((row, index) => ({ row, index }))
    .filter(({ row }) => row.accountGroup === currentAcGroup)
  const lines = { borderColor: appTheme.separator.backgroundColor }
  return (
    <View style={styles.whole}>
      <Chips
        layout="scroll"
        look="grey"
        data={model.accGroupWithoutCentData}
        value={currentAcGroup}
        onPress={model.onClickAcGroupItem}
      />
      <View style={[styles.table, lines]}>
        <View style={[styles.line, appTheme.contentBgColor]}>
          {(['product', 'turnover', 'usd'] as const).map(column => (
            <CustomText key={column} tone="light" size="tiny" style={[styles[column], styles.centred]}>
              {t(column)}
            </CustomText>
          ))}
          <View style={styles.delete} />
        </View>
        {(own.length ? own : [placeholder]).map(({ row, index }, place) => (
          // By place: the field that is being typed into keeps the keyboard when the placeholder becomes a row.
          <View key={`${currentAcGroup}-${place}`} testID="rebate-row" style={[styles.line, styles.parted, lines]}>
            <Cells
              row={row}
              products={model.ibRebateProductList}
              isDuplicate={duplicateRowKeys.has(duplicateKeyOf(row))}
              onEdit={fields =>
                index < 0 ? model.onCreateRebateSetting(fields) : model.onChangeRebateSetting(index, fields)
              }
            />
            <Button
              isDeletion
              accessibilityLabel={translator.t('common.delete')}
              disabled={index < 0}
              onPress={() => model.onClickDeleteRebateSetting(index)}
              hitSlop={4}
              style={styles.delete}
            >
              {index >= 0 && row.rebateMethod !== 'D' && (
                <Icon name="trash" size={18} color={colors.smallBtnDisabled} />
              )}
            </Button>
          </View>
        ))}
        <Button
          accessibilityLabel={translator.t('common.create')}
          onPress={model.onClickAddRebateSetting}
          style={[styles.add, styles.parted, lines]}
        >
          <IconAdd isDark={isDark} />
        </Button>
      </View>
    </View>
  )
}

type CellsProps = {
  row: RebateRow
  products: Option[]
  isDuplicate: boolean
  /**
   * Receives just the fields that changed. The table decides from the index whether they create a
   * row or alter one.
   */
  onEdit: (fields: Partial<RebateRow>) => void
}

/**
 * An unfilled row shows no product name, even if a default row carries its group as the product.
 * Another product that the list lacks is still shown through the placeholder, while the selector
 * gets no chosen value.
 */
function Cells({ row, products, isDuplicate, onEdit }: CellsProps) {
  const { appTheme } = useAppTheme()
  // Also where this IB account doesn't offer it: the link carries the row all the same.
  const product = isUnfilled(row) ? '' : translator.lookUp(productKeyOf(row.product), { defaultValue: row.product })
  // Shared by the three fields of a row, so a duplicate is outlined across its whole width.
  const box = [styles.box, isDuplicate && styles.duplicate]
  // Spread into both number fields before their own props, which keeps turnover and amount alike
  // in keyboard, selection and marking.
  const number = {
    isMontserrat: true,
    keyboardType: 'numeric',
    selectTextOnFocus: true, // a digit beside the "0" would make ten times the number
    'aria-invalid': isDuplicate,
    style: styles.number,
  } as const
  // The amount stays text while it is typed. As a number, "1." would lose its point at once and
  // "1.5" couldn't be entered.
  const amount = String(row.amount ?? '')
  const endAmount = () => {
    if (writtenOut(amount) !== amount) onEdit({ amount: writtenOut(amount) })
  }
  // Unlike the amount, a turnover is stored as a number right away: "050" gives 50 and an emptied
  // field gives 0. For "1a" the result is undefined, no edit is sent, and the row keeps its former
  // number. The check must be against undefined, as 0 is a valid turnover.
  const editTurnover = (text: string) => {
    const turnover = typedTurnover(text)
    if (turnover !== undefined) onEdit({ turnover })
  }
  return (
    <>
      <DropDownSelector
        hiddenHeader
        header={t('product')}
        placeHolder={product}
        placeHolderColor={appTheme.coreTextColor.color}
        popupHeader={translator.t('ibAcOpenLink.copyRebate')}
        data={products}
        value={valuesOf(products).includes(row.product) ? row.product : undefined}
        onPress={chosen => onEdit({ product: chosen })}
        containerStyle={styles.product}
        dropDownContainerStyle={[box, styles.selector]}
        textStyle={styles.small}
      />
      <InputContainer style={[styles.turnover, box]}>
        <TextField
          {...number}
          accessibilityLabel={t('turnover')}
          inputAccessoryViewID={accessories.turnover}
          value={String(row.turnover ?? 0)}
          onChangeText={editTurnover}
        />
      </InputContainer>
      <InputContainer style={[styles.usd, box]}>
        <TextField
          {...number}
          accessibilityLabel={t('usd')}
          inputAccessoryViewID={accessories.amount}
          value={amount}
          onChangeText={text => onEdit({ amount: typedAmount(text) })}
          onBlur={endAmount} // browsers have no `onEndEditing`
        />
      </InputContainer>
      <CustomInputAccessoryView nativeId={accessories.turnover} onPress={Keyboard.dismiss} />
      <CustomInputAccessoryView nativeId={accessories.amount} onPress={Keyboard.dismiss} />
    </>
  )
}

/**
 * The heading cells use the same `product`, `turnover`, `usd` and `delete` styles as the cells
 * below them. Their widths must stay shared, or the headings no longer stand over their columns.
 */
const styles = StyleSheet.create({
  whole: { gap: 12 },
  table: { borderWidth: 1, borderRadius, overflow: 'hidden' },
  line: { ...flex.row, gap: 6, paddingLeft: 6, paddingVertical: 8 },
  parted: { borderTopWidth: 1 },
  centred: { textAlign: 'center' },
  product: { flex: 5 },
  turnover: { flex: 4 },
  usd: { flex: 4 },
  delete: { ...flex.center, alignSelf: 'stretch', width: 28, marginLeft: -4 },
  box: { minHeight: 36, paddingHorizontal: 0, paddingVertical: 0, borderRadius },
  selector: { gap: 2, paddingHorizontal: 6 },
  duplicate: { borderColor: colors.primaryColor },
  small: { fontSize: fontSize.xs },
  number: { alignSelf: 'stretch', fontSize: fontSize.sm, textAlign: 'center' },
  add: { ...flex.center, height: 40 },
})
