/*
 * Renders the whole company page and checks what a reader gets to see: whole texts on each tab in
 * each language, and licences without products while the kvfr flag is set.
 */
import { systemContextStore } from '@/core/state'
import { LOCALES, loadDictionary, translator } from '@/i18n'
import { act, fireEvent, renderScreen, screen } from '@/testing'
import { CompanyInfo } from './CompanyInfo'

test.each(LOCALES)('in "%s" no text is missing and no marker shows', async locale => {
  await loadDictionary(locale)
  translator.locale = locale
  renderScreen('COMPANY_INFO', CompanyInfo)
  for (const tab of screen.getAllByRole('tab')) {
    fireEvent.press(tab)
    // The pattern covers the mark of a missing text and the two marks that itemsOf and Timeline
    // take out before display.
    expect(screen.getByTestId('company')).not.toHaveTextContent(/\[missing|#bull|#block/)
  }
})

test('the review mode takes the products off the licences', () => {
  renderScreen('COMPANY_INFO', CompanyInfo)
  fireEvent.press(screen.getByRole('tab', { name: 'Licenses' }))
  expect(screen.getAllByText('Products Offered')).toHaveLength(4)
  // Set while the tab is open, so this also proves that the cards follow the flag without being
  // mounted again.
  act(() => systemContextStore.setState({ kvfr: true }))
  expect(screen.queryAllByText(/^(Products Offered|Forex)$/)).toEqual([])
  expect(screen.getByText(/no\. VM-20418/)).toBeTruthy()
})
