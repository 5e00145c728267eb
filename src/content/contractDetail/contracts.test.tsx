/*
 * Runs the contract list and the contract detail against a scripted back end. Answers are given
 * out in the order of the requests, and held keeps one back until release, which lets a test bring
 * a reply in late. The cases cover how a row's title is split, which terms stay visible, and when
 * the retry button goes away.
 */
import { appContentStore } from '@/core/state'
import { backEnd, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { ContractDetailList } from '../contractDetailList/ContractDetailList'
import { ContractDetail } from './ContractDetail'

const DETAIL = 'GET /app/app-api/content/contract-detail'

// ' - ' with its spaces parts symbol from name, and a third part is dropped. Without it the whole
// title is the symbol, and the name comes from SymbolName or stays empty.
test.each([
  { title: 'EURUSD - Euro vs Dollar', symbol: 'EURUSD', name: 'Euro vs Dollar' },
  { title: 'A - B - C', symbol: 'A', name: 'B' },
  { title: 'EUR-USD', symbol: 'EUR-USD', name: 'Euro' },
  { title: 'XAUUSD', symbol: 'XAUUSD', name: '' },
])('the row "$title" opens $symbol as "$name"', async ({ title, symbol, name }) => {
  appContentStore.setState({ SymbolName: { 'EUR-USD': 'Euro' } })
  const categories = [
    { id: 1, name: 'Empty' },
    { id: 2, name: 'Forex', children: [{ id: 9, title }] },
  ]
  backEnd.on(`${DETAIL}s`, backEnd.data(categories))
  renderScreen('CONTRACT_DETAILS_LIST', ContractDetailList, undefined, ['CONTRACT_DETAILS'])
  await settle()
  // The first category is chosen at the start and has no contracts, so no row may show before
  // 'Forex' is pressed.
  expect(screen.queryByText('Details')).toBeNull()
  await press('Forex')
  await press(/Details/)
  expect(openRoute()?.params).toEqual({ id: 9, symbol, name })
})

test('shows the terms of the lever pressed last, and keeps them when a request fails', async () => {
  const levers = [1, 2, 3].map(id => ({ id, name: `${id}00x` })) // as numbers
  const terms = (margin: string) => backEnd.data({ levers, info: { field12: [margin] } })
  const late = held(terms('500'))
  backEnd.on(DETAIL, terms('1000'), late.answer, terms('333'), backEnd.refusal('APP-001'))
  renderScreen('CONTRACT_DETAILS', ContractDetail, { id: 9, symbol: 'XAU-USD-S', name: 'Gold' })
  await settle()
  expect(screen.getByRole('header')).toHaveTextContent('XAUUSD-S - Gold')
  expect(screen.getByRole('button', { selected: true })).toHaveTextContent('100x')
  for (const lever of ['100x', '200x', '300x']) await press(lever)
  await settle()
  // The answer for 200x, with 500, arrives after the one for 300x and must not replace 333.
  late.release()
  await settle()
  expect(screen.getByText('333')).toBeTruthy()
  await press('100x')
  await settle()
  expect(screen.getByText('333')).toBeTruthy()
  // The first press on 100x sends nothing, as lever '1' is chosen from the start. The last '1' is
  // the refused request.
  expect(backEnd.calls(DETAIL).map(({ query }) => query.levers)).toEqual(['1', '2', '3', '1'])
})

test('a leverage that could be loaded at last loads as any other the next time', async () => {
  const terms = backEnd.data({ levers: [1, 2].map(id => ({ id, name: `${id}00x` })) })
  const late = held(terms)
  // In order: the first load, the refused 200x, its retry, 100x again, and 200x held back. While
  // that last one is pending, the old refusal must not bring 'Retry' back.
  backEnd.on(DETAIL, terms, backEnd.refusal('APP-001'), terms, terms, late.answer)
  renderScreen('CONTRACT_DETAILS', ContractDetail, { id: 9, symbol: 'XAUUSD', name: 'Gold' })
  await settle()
  for (const button of ['200x', 'Retry', '100x', '200x']) await press(button)
  expect(screen.queryByText('Retry')).toBeNull()
  late.release()
  await settle()
})
