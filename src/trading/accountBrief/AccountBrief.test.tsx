import { accountSummaryStore, openPositionStore } from '@/gateway'
import { logInTrader, renderScreen, screen, settle } from '@/testing'
import { AccountBrief } from './AccountBrief'

const summary = { balance: 1234.5, credit: 0, margin: 1250.456, marginLevel: 96 }
const position = { symbol: 'UNKNOWN', cmd: 0, openPrice: 1, roundLot: 1, commission: -4.5, profit: -1000 }

test.each([
  { data: [], shown: ['-', '-', '-', '-', '-'] },
  { data: [summary], shown: ['1,234.5', '1,234.5', '-15.96', '1,250.46', '96%'] },
  { data: [{ ...summary, balance: 0 }], shown: ['0', '0', '-1,250.46', '1,250.46', '0%'] },
  { data: [{ ...summary, margin: 0 }], positions: [position], shown: ['230', '1,234.5', '230', '0', '0%'] },
])('shows the account as $shown', async ({ data, positions = [], shown }) => {
  await logInTrader()
  accountSummaryStore.setState({ data })
  openPositionStore.setState({ data: positions as never })
  renderScreen('POSITION_BTM_TAB', () => <AccountBrief fullBrief hiddenHeader />)
  await settle()
  const texts = screen.getAllByText(/^(-|-?[\d,.]+%?)$/).map(({ props }) => props.children)
  expect(texts).toEqual(shown)
  expect(screen.getByText('Equity (USD)')).toBeTruthy()
})
