import type { ClientInfo, TradingAccount } from '@/core/api/records'
import { accountStageStore, authStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { fireEvent, press, screen, settle } from '.'

export const told = () => toastStore.getState().text
/** Into the field of that name; a password's eye has the name too. */
export function type(label: string, text: string) {
  const [field] = screen.getAllByLabelText(label)
  if (field) fireEvent.changeText(field, text)
}
export const button = (name: string) => screen.getByRole('button', { name })

/** A second press, late enough for the button to take it. */
export async function pressAgain(name: string) {
  const clock = jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000)
  await press(name).finally(() => clock.mockRestore())
}

/** Lets a chain of requests run as far as its answers allow. */
export async function runOn() {
  for (let i = 0; i < 10; i++) await settle()
}

export const account = (accountCode: string, more: Partial<TradingAccount> = {}) =>
  ({ accountCode, platformId: 41, leverage: 100, ...more }) as TradingAccount

export const ann: ClientInfo = {
  id: 7,
  companyId: 10,
  email: 'ann@korvel.test',
  mobileNoArea: '852',
  mobileNo: '51234567',
}

type Accounts = { live?: TradingAccount[]; ib?: TradingAccount[]; selected?: string }

/** A client who is logged in, with the demo account 9001 and, unless told otherwise, the selected live account 2001. */
export function logInClient(clientInfo: ClientInfo | undefined, accounts: Accounts = {}) {
  const { live = [account('2001')], ib = [], selected = '2001' } = accounts
  authStore.setState({ accessToken: 'held', companyId: '10' })
  accountStageStore.setState({
    clientInfo,
    accountOverview: { liveAccounts: live, ibAccounts: ib, demoAccounts: [account('9001')] },
    selectedAccountCode: selected,
  })
}
