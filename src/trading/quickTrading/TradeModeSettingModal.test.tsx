/*
 * Walks through the order mode question: confirming it, leaving it by either way out, and not
 * being asked again. Each test checks both what is visible and what was kept in the store or the
 * storage.
 */
import { tradeRelatedStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import { act, fireEvent, openRoute, press, renderScreen, screen } from '@/testing'
import { TradeModeSettingModal } from '.'

const { IS_FIRST_TIME_DISPLAY_TRADE_MODE: ANSWERED, TRADE_MODE } = ASYNC_STORAGE_KEY
/**
 * Waits in real time, inside `act` so that the state changes are drawn.
 */
const pass = (ms: number) => act(() => new Promise(done => setTimeout(done, ms)))
const isShown = () => !!screen.queryByText('Order Mode Settings')
async function open() {
  renderScreen('TRADE_DETAIL', TradeModeSettingModal, { symbol: 'EURUSD-' }, ['SETTING_ORDER_STYLING_TNC'])
  // The question appears only after the stored answer has been read, which takes a moment.
  await pass(10)
}
const choose = () => fireEvent.press(screen.getByRole('radio', { name: /1-Tap/ }))

test('asks until it is confirmed under the terms', async () => {
  await open()
  choose()
  await press('Confirm')
  // Confirm is still disabled while the terms are not accepted, so the first press changes
  // nothing.
  expect(tradeRelatedStore.getState().tradeMode).toBe('TWO_STEP')
  fireEvent.press(screen.getByRole('checkbox'))
  await press('Confirm')
  // Outlasts the fade of 600 ms, after which the question is gone.
  await pass(700)
  expect([isShown(), tradeRelatedStore.getState().tradeMode]).toEqual([false, 'SINGLE_CLICK'])
  expect([await getData(ANSWERED), await getData(TRADE_MODE)]).toEqual(['1', 'SINGLE_CLICK'])
})

test.each([
  { way: 'the cross', leave: () => press('Cancel'), route: 'TRADE_DETAIL' },
  {
    way: 'the terms',
    leave: async () => void fireEvent.press(screen.getByRole('link')),
    route: 'SETTING_ORDER_STYLING_TNC',
  },
])('$way closes it and decides nothing', async ({ leave, route }) => {
  await open()
  // A mode is picked first, to show that a choice without Confirm is dropped.
  choose()
  await leave()
  await pass(700)
  expect([isShown(), openRoute()?.name]).toEqual([false, route])
  expect([tradeRelatedStore.getState().tradeMode, await getData(ANSWERED)]).toEqual(['TWO_STEP', undefined])
})

test('who has answered is left in peace', async () => {
  await storeData(ANSWERED, '1')
  await open()
  expect(isShown()).toBe(false)
})
