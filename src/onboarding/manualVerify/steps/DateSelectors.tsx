/*
 * Shows a date as three drop-downs and keeps no state of its own. Each choice hands the caller a
 * whole new triple in which one part is replaced, and the boxes follow once that triple comes back
 * as value.
 */
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { margin } from '@/core/palette'
import { textsOf } from '@/i18n'
import { DropDownSelector, FormField } from '@/ui'
import { type DateParts, twoDigits } from '../personalInfo'

const t = textsOf('register')
/**
 * 0 is free to mean "not chosen", as months and days begin at 1. The press handler turns it into
 * null.
 */
const UNSET = { title: '-', value: 0 }
const upTo = (last: number) => Array.from({ length: last }, (_, i) => i + 1)

type Props = {
  caption: string
  years: number[]
  /** Each list begins with "-", which takes its part back. */
  isOptional?: boolean
  value: DateParts
  onChange: (date: DateParts) => void
  message?: string
  fieldRef?: Ref<View>
}

/** Year, month and day side by side. A day that the month lacks stays chosen, and its box shows empty. */
export function DateSelectors({ caption, years, isOptional, value, onChange, message, fieldRef }: Props) {
  const [year, month, day] = value
  // Day 0 of the following month is the last day of this one, so the month counted from 1 goes in
  // unshifted: new Date(2024, 2, 0) is 29 February. Until year and month are both chosen, 31 days
  // are offered.
  const days = year && month ? new Date(year, month, 0).getDate() : 31
  // Each "with" swaps in its own part and keeps the others. Choosing February for [2024, 1, 31]
  // gives [2024, 2, 31], which timeOf in personalInfo doesn't accept as a date.
  const parts = [
    { name: 'year', title: t('documentYear'), list: years, with: (n: number | null) => [n, month, day] as const },
    { name: 'month', title: t('documentMonth'), list: upTo(12), with: (n: number | null) => [year, n, day] as const },
    { name: 'day', title: t('documentDay'), list: upTo(days), with: (n: number | null) => [year, month, n] as const },
  ]
  return (
    <FormField caption={caption} message={message} fieldRef={fieldRef}>
      <View style={styles.row}>
        {parts.map((part, i) => (
          <DropDownSelector
            key={part.name}
            id={`${caption}-${part.name}`}
            hiddenHeader
            header={`${caption}, ${part.title}`}
            popupHeader={part.title}
            placeHolder=""
            data={[...(isOptional ? [UNSET] : []), ...part.list.map(n => ({ title: twoDigits(n), value: n }))]}
            value={value[i]}
            onPress={n => onChange(part.with(n || null))}
            containerStyle={styles.part}
            isWrong={!!message}
            dropDownContainerStyle={styles.box}
          />
        ))}
      </View>
    </FormField>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: margin.xs },
  part: { flex: 1 },
  box: { gap: 2 },
})
