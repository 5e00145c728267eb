import { accountStageStore } from '@/core/state'
import { backEnd, renderScreen, screen, settle } from '@/testing'
import { BankInfoList } from './BankInfoList'

test("accounts have their banks' names also where the start didn't get the banks", async () => {
  const banks = [{ id: 1, bankCode: 'SL', bankAccNo: '12345', status: 'A' }]
  accountStageStore.setState({ accountOverview: { liveAccounts: [], ibAccounts: [], banks } })
  backEnd.on('GET /api/ss/bank/all', backEnd.data([{ code: 'SL', name: 'Soleil', location: 'FR' }]))
  renderScreen('BANK_INFO_LIST', BankInfoList)
  await settle()
  expect(screen.getByText('Soleil')).toBeTruthy()
})
