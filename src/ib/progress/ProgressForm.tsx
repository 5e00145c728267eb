/*
 * Lets a user put together a search for account applications and hands it on at the press of the
 * button. `useProgressForm` holds the values: a field shows one of them and sends edits back
 * through `set`, or through `setPhone` for the number. Nothing reaches `onSearch` before the
 * press, when `search()` builds the result from what is held then. The caller chooses the table of
 * texts and can put fields of its own below the dates.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { OpeningProgressSearch } from '@/core/api/ibTypes'
import { textsOf, translator } from '@/i18n'
import { Button, Card, DateField, FormInput, Page } from '@/ui'
import { IBHomeIBAccount } from '../IBHomeIBAccount'
import { useProgressForm } from './useProgressForm'

type Props = {
  /** Where the title and the labels come from. */
  texts: 'ibAcOpenProgress' | 'clientAcOpenProgress'
  /**
   * Captions the start date and also titles the end date's picker, so the text has to suit both.
   */
  startLabel: string
  /**
   * The form holds no status; a caller that searches by one adds it to what it gets here.
   */
  onSearch: (search: Omit<OpeningProgressSearch, 'status'>) => void
  /** Further fields. */
  children?: ReactNode
}

/**
 * Without `as const`, 'none' would widen to a string, which React Native's `autoCapitalize`
 * doesn't take.
 */
const typing = { maxLength: 100, autoCapitalize: 'none', autoCorrect: false } as const

/** The search for the applications of sub-IBs or of clients. Nothing is required, and nothing is checked. */
export function ProgressForm({ texts, startLabel, onSearch, children }: Props) {
  const t = textsOf(texts)
  const form = useProgressForm()
  const { set } = form
  const footer = (
    <View style={styles.footer}>
      <Button title={translator.t('common.search')} onPress={() => onSearch(form.search())} />
    </View>
  )
  return (
    <Page title={t('title')} isContent isScrolling footer={footer} style={styles.page}>
      <IBHomeIBAccount forceUpdateIb />
      <Card style={styles.card}>
        <FormInput {...typing} caption={t('name')} value={form.name} onChangeText={name => set({ name })} />
        <FormInput {...typing} caption={t('email')} value={form.email} onChangeText={email => set({ email })} />
        <FormInput
          {...typing}
          caption={t('mobile')}
          keyboardType="numeric"
          value={form.phone}
          onChangeText={form.setPhone}
        />
        <View style={styles.dates}>
          <DateField
            caption={startLabel}
            edge="start"
            value={form.startDate}
            onChange={startDate => set({ startDate })}
            style={styles.date}
          />
          <DateField
            caption={t('endDate')}
            pickerTitle={startLabel}
            edge="end"
            value={form.endDate}
            onChange={endDate => set({ endDate })}
            style={styles.date}
          />
        </View>
        {children}
      </Card>
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { gap: 12, paddingHorizontal: 12, paddingTop: 8 },

  card: { gap: 12, paddingHorizontal: 12 },
  dates: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  date: { flex: 1 },
  footer: { padding: 12 },
})
