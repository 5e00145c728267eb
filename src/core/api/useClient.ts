import { backEndUrl } from '@/core/http/base'
import { backEndOperation, logRefusal } from '@/core/http/operation'
import { typed } from '@/core/util/typed'
import type { BankAccount, ClientInfo, ClientOverview, CryptoWallet, TradingAccount } from './types'
import { listOf, type Refusable, recordOf, tellRefusal, unexpected } from './wire'

const clientPath = (userId: string | number) => backEndUrl(`/api/cs/client/${encodeURIComponent(userId)}`)

/** A list that can't be read isn't an empty one: that would log the client out, or apply for another demo account. */
function accountsOf(data: unknown) {
  if (data == null) return undefined
  if (!Array.isArray(data)) throw unexpected()
  const accounts = listOf<TradingAccount>({ data })
    .map(account =>
      typed<TradingAccount>(account, {
        texts: ['accountCode', 'platformTypeCode', 'serverName', 'mobileGateway', 'ccy', 'accountGroup'],
        numbers: ['id', 'accountType', 'platformId', 'balance', 'leverage'],
      }),
    )
    .filter(({ accountCode }) => accountCode)
  if (data.length && !accounts.length) throw unexpected()
  return accounts
}
const fundingOf = <Entry>(data: unknown, texts: string[]) =>
  Array.isArray(data) ? listOf<object>({ data }).map(entry => typed<Entry>(entry, { texts })) : undefined
const isIB = ({ accountType }: TradingAccount) => accountType === 1

type ContactChange = { updateType: 'mobile' | 'email'; oldData: string; newData: string }

const addressLines = ['addrResidential1', 'addrResidential2', 'addrResidential3']

export const clientApi = {
  /** The client's accounts. Brokers' accounts arrive among the live ones and get a list of their own. */
  getClientOverview: backEndOperation<Refusable, ClientOverview>(
    () => ({ method: 'GET', url: backEndUrl('/api/cs/client/overview') }),
    {
      payload: envelope => {
        const overview = recordOf<Partial<ClientOverview>>(envelope)
        const live = accountsOf(overview.liveAccounts) ?? []
        return {
          ...overview,
          banks: fundingOf<BankAccount>(overview.banks, ['bankCode', 'bankAccNo']),
          cryptoWallets: fundingOf<CryptoWallet>(overview.cryptoWallets, ['walletName', 'walletAddress']),
          ibAccounts: live.filter(isIB),
          liveAccounts: live.filter(account => !isIB(account)),
          demoAccounts: accountsOf(overview.demoAccounts),
        }
      },
      onRefused: tellRefusal,
    },
  ),
  getClientInfo: backEndOperation<{ userId: string | number }, ClientInfo>(
    ({ userId }) => ({ method: 'GET', url: clientPath(userId) }),
    {
      payload: envelope =>
        typed(recordOf(envelope), {
          texts: ['email', 'mobileNoArea', 'mobileNo', 'nameEng', 'nameChi', ...addressLines],
          numbers: ['id', 'companyId'],
        }),
    },
  ),
  updateClientInfo: backEndOperation<{ userId: string | number; data: object }>(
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
export const useClient = () => clientApi
