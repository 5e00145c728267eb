/*
 * Lets the reader pick a sort key and a direction in a bottom sheet. Choices collect in a local
 * draft that "Apply" hands to onApply. Closing goes in two steps: the state closes the sheet, and
 * when it has closed, onDismiss tells the parent to remove it.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { ORDER_BY } from '@/core/constants'
import { margin } from '@/core/palette'
import { textsOf, translator } from '@/i18n'
import { BottomSheet, Button, Chips, CustomText } from '@/ui'
import type { Sort, SortOption } from './views'

const t = textsOf('ibTeamManagement')

type Props = {
  options: SortOption[]
  current: Sort
  onApply: (sort: Sort) => unknown
  /** Runs once the sheet has gone. */
  onDismiss: () => void
}

/** Opens when it is created. What is chosen in it counts only with "Apply". */
export function IBTeamMgmtPerfDetailSortPopUp({ options, current, onApply, onDismiss }: Props) {
  // Closing only sets this to false. Calling onDismiss directly would let the parent unmount the
  // sheet before it has closed.
  const [isOpen, setOpen] = useState(true)
  // Read from `current` at mounting only; a later change of that prop doesn't reach the draft.
  const [sort, setSort] = useState(current)
  // Closes at once without waiting for onApply, and calls it even if the draft equals the current
  // sort.
  const apply = () => {
    setOpen(false)
    onApply(sort)
  }
  const chips = { layout: 'grid', look: 'grey', chipStyle: styles.chip } as const
  // The order values serve as translation keys too, so each needs a text in ibTeamManagement.
  const orders = [ORDER_BY.ASC, ORDER_BY.DESC].map(value => ({ title: t(value), value }))
  // Each press replaces one half of the draft and the spread keeps the other: with volume
  // ascending, pressing swaps gives swaps ascending.
  return (
    <BottomSheet isFixed open={isOpen} title={t('sortSetting')} onClose={() => setOpen(false)} onClosed={onDismiss}>
      <ScrollView contentContainerStyle={styles.choices}>
        <CustomText tone="light" size="sm">
          {t('sortBy')}
        </CustomText>
        <Chips {...chips} data={options} value={sort.sortBy} onPress={sortBy => setSort({ ...sort, sortBy })} />
        <CustomText tone="light" size="sm" style={styles.second}>
          {t('orderBy')}
        </CustomText>
        <Chips {...chips} data={orders} value={sort.sortOrder} onPress={sortOrder => setSort({ ...sort, sortOrder })} />
      </ScrollView>
      <View style={styles.footer}>
        <Button title={translator.t('common.apply')} onPress={apply} />
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  choices: { gap: 10, paddingHorizontal: margin.sm, paddingBottom: margin.xs },
  second: { marginTop: margin.xs },
  chip: { minHeight: 40 },
  footer: { padding: margin.sm },
})
