import { backEndUrl } from '@/core/http/base'
import { backEndOperation, logRefusal } from '@/core/http/operation'
import { listIn, type Reader } from '@/core/util/shape'
import { accountIn, bankIn, type ClientInfo, clientIn, regionsIn, type TradingAccount, walletIn } from './records'
import type { ClientOverview } from './types'
import { identified, manyOf, recordOf, unexpected } from './wire'

const clientPath = (userId: string | number) => backEndUrl(`/api/cs/client/${encodeURIComponent(userId)}`)

/** A list that can't be read isn't an empty one: that would log the client out, or apply for another demo account. */
function accountsOf(data: unknown) {
  if (data == null) return undefined
  if (!Array.isArray(data)) throw unexpected()
  const accounts = manyOf(accountIn)({ data }).filter(({ accountCode }) => accountCode)
  if (data.length && !accounts.length) throw unexpected()
  return accounts
}
const fundingOf = <Entry>(data: unknown, read: Reader<Entry>) => (Array.isArray(data) ? listIn(read)(data) : undefined)
const isIB = ({ accountType }: TradingAccount) => accountType === 1

type ResidentialAddress = Record<'addrResidential1' | 'addrResidential2' | 'addrResidential3', string>
type ContactChange = { updateType: 'mobile' | 'email'; oldData: string; newData: string }

export const clientApi = {
  /** The client's accounts. Brokers' accounts arrive among the live ones and get a list of their own. */
  getClientOverview: backEndOperation<object, ClientOverview>(
    () => ({ method: 'GET', url: backEndUrl('/api/cs/client/overview') }),
    {
      payload: envelope => {
        const overview = recordOf<Partial<ClientOverview>>(envelope)
        const live = accountsOf(overview.liveAccounts) ?? []
        return {
          ...overview,
          regions: regionsIn(overview.regions),
          banks: fundingOf(overview.banks, bankIn),
          cryptoWallets: fundingOf(overview.cryptoWallets, walletIn),
          ibAccounts: live.filter(isIB),
          liveAccounts: live.filter(account => !isIB(account)),
          demoAccounts: accountsOf(overview.demoAccounts),
        }
      },
    },
  ),
  getClientInfo: backEndOperation<{ userId: string | number }, ClientInfo>(
    ({ userId }) => ({ method: 'GET', url: clientPath(userId) }),
    { payload: identified(clientIn) },
  ),
  updateClientInfo: backEndOperation<{ userId: string | number; data: ResidentialAddress & { id: string } }>(
    ({ userId, data }) => ({
      method: 'PATCH',
      url: clientPath(userId),
      data: { ...data, syncUser: true, syncLoginTd: true },
    }),
    { payload: () => undefined, onRefused: logRefusal },
  ),
  /** Changes the mobile number or e-mail address, whose new value has been verified. */
  accountUpdate: backEndOperation<{
    data: {
      updateItemList: ContactChange[]
      companyId: string
      userId: string
      clientUserId: string
      /** Milliseconds since the epoch. */
      appDate: number
    }
  }>(
    ({ data }) => ({
      method: 'POST',
      url: backEndUrl('/api/as/acc-update'),
      data: {
        ...data,
        messageMappings: [{ messageId: 60009, statusId: 4, isSendToClient: true }],
        autoApprove: true,
      },
    }),
    { payload: () => undefined },
  ),
  /** True when an introducing broker may not register clients, or brokers, at present. */
  checkIBAccountLimitation: backEndOperation<
    { requestBody: { targetId: string; action: 'BLOCK_IB_REG' | 'BLOCK_CLIENT_REG' } },
    boolean
  >(
    ({ requestBody: { targetId, action } }) => ({
      method: 'GET',
      url: backEndUrl('/api/cs/client/limitation/action'),
      params: { targetId, targetType: 'IB_ACCOUNT', action },
    }),
    { payload: ({ data }) => data != null, isSilent: true },
  ),
}
