import { config } from '@/core/config'
import { PLATFORM_CODE, site3ServerName } from '@/core/constants'
import { beginChain } from '@/core/http/chain'
import { bearer, type Envelope, isLoginExpired } from '@/core/http/httpRequest'
import { backEndOperation, type Callbacks, type Outcome, portalOperation } from '@/core/http/operation'
import { accountStageStore, type CurrentAccount, domainStore } from '@/core/state'
import { isRecord, isText } from '@/core/util/is'
import { translator } from '@/i18n'
import { unexpected } from '../wire'
import { accountIn } from './records'
import type { CopyTradeAccount } from './types'
import { itemsOf, oneOf, social } from './wire'

const liveAccounts = () => accountStageStore.getState().accountOverview?.liveAccounts ?? []

/** The portal's number for the trading server of a log-in. */
export function getServerId(login: string, accountData?: Pick<CurrentAccount, 'data'>) {
  const account = accountData?.data ?? liveAccounts().find(({ accountCode }) => accountCode === login)
  if (account?.serverName === site3ServerName) return config.COPY_TRADE_PORTAL_SERVER_ID_SITE3
  if (account?.platformTypeCode === PLATFORM_CODE.MT5) return config.COPY_TRADE_PORTAL_SERVER_ID_MT5
  return config.COPY_TRADE_PORTAL_SERVER_ID
}

function tokenOf({ data }: Envelope) {
  const token = isRecord(data) ? data.accessToken : undefined
  if (!isText(token) || !token) throw unexpected()
  return token
}

type TokenFields = {
  accountCode: string
  /** The selected account, where the client overview may not have it yet. */
  accountData?: Pick<CurrentAccount, 'data'>
}

/** The back end issues the token, so the request goes out under the user's own log-in. */
const requestToken = backEndOperation<TokenFields, string, boolean>(
  ({ accountCode, accountData }) => ({
    method: 'POST',
    url: `${domainStore.getState().domain}/app/app-api/auth/generate`,
    data: { serverId: getServerId(accountCode, accountData), username: accountCode },
    hasPortalErrors: true,
  }),
  {
    payload: tokenOf,
    // A log-in that the portal doesn't know yet is refused with a code that means nothing to the user.
    message: ({ report, envelope }) =>
      isLoginExpired(envelope.rtnCode) ? report.errorMessage : translator.t('alert.unexpectedError'),
    told: ({ reply, envelope }) => reply?.status === 404 || isLoginExpired(envelope.rtnCode),
  },
)

/**
 * The portal token of a trading log-in. It is "refused" only where the portal doesn't know the log-in, or the user's own
 * has expired: after any other refusal nobody can say what the log-in is there.
 */
export async function getCopyTradeToken(record: TokenFields & Callbacks<string>): Promise<Outcome<string>> {
  let isSaid = false
  const outcome = await requestToken({
    ...record,
    failAction: isFinal => {
      isSaid = isFinal
      record.failAction?.()
    },
  })
  return outcome.kind === 'refused' && !isSaid ? { kind: 'lost' } : outcome
}

/** The distinct portal tokens of all live log-ins; those that have none drop out. */
async function getAllCopyTradeToken({ ask } = beginChain()) {
  const replies = await Promise.all(
    liveAccounts().map(({ accountCode }) => ask(getCopyTradeToken, { accountCode, hiddenAlert: true })),
  )
  return [...new Set(replies.flatMap(reply => reply?.data ?? []))]
}

/** One portal account, or all that the token sees when no client is named. */
const getAccount = portalOperation(
  ({ clientId }: { clientId?: number | string }) => ({
    method: 'GET',
    url: social(clientId ? `/accounts/${clientId}` : '/accounts'),
  }),
  oneOf(accountIn),
  'nothing',
)

const getTradingAccount = portalOperation(
  ({ clientId, authToken }: { clientId?: number; authToken?: string }) => ({
    method: 'GET',
    url: social('/accounts'),
    params: { $filter: clientId ? `clientId eq ${clientId}` : undefined },
    header: bearer(authToken),
  }),
  itemsOf(accountIn),
  'nothing',
)

/** Binds a log-in to an existing portal client; its trading password proves that it is the client's. */
const createTradingAccount = portalOperation(
  ({
    data,
    authToken,
  }: {
    data: { clientId: number; externalLogin: number; externalPassword: string }
    authToken?: string
  }) => ({
    method: 'POST',
    url: social('/accounts'),
    data: { ...data, serverId: getServerId(String(data.externalLogin)) },
    header: bearer(authToken),
  }),
  oneOf(accountIn),
  'refusals',
)

const changedAt = ({ updatedUtc }: CopyTradeAccount) => Date.parse(updatedUtc ?? '') || 0

/**
 * The user's portal account for a log-in, else the one that changed last: its client can take the log-in in. Rejects
 * when one of the lists can't be had, since the answer might then be another log-in's, and when the user has gone.
 */
async function getLastUpdateClient(login?: string): Promise<{ authToken: string; account?: CopyTradeAccount }> {
  const chain = beginChain()
  const { ask, holds } = chain
  const tokens = await getAllCopyTradeToken(chain)
  const lists = await Promise.all(
    tokens.map(async authToken => {
      const list = await ask(getTradingAccount, { authToken })
      if (!list) throw new Error('getLastUpdateClient: a list of portal accounts is missing')
      return list.data.map(account => ({ authToken, account }))
    }),
  )
  if (!holds()) throw new Error('getLastUpdateClient: the log-in has ended')
  const found = lists.flat().sort((a, b) => changedAt(b.account) - changedAt(a.account))
  return found.find(({ account }) => String(account.externalAccount) === login) ?? found[0] ?? { authToken: '' }
}

export const accounts = {
  getCopyTradeToken,
  getAllCopyTradeToken,
  getLastUpdateClient,
  getAccount,
  getTradingAccount,
  createTradingAccount,
}
