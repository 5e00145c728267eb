/*
 * Works out where a provider's fees can go. The client's trading accounts are read from the portal
 * and narrowed to live ones; these are the options. Live log-ins that aren't among them become
 * candidates, which `handleNewAccountSelect` can add. A choice is kept as a log-in and turned into
 * an account id through the loaded list, so an account has to be in that list before it can be
 * saved.
 */
import { useCallback, useState } from 'react'
import { type CopyTradeAccount, type CopyTradeProvider, copyTrade } from '@/core/api/useCopyTrade'
import { verifyCopyTradeAccount } from '@/core/api/useSetting'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import { accountStageStore, useAccountStage } from '@/core/state'
import { toast } from '@/core/toast'
import { overlappingReadings } from '@/core/util/latest'
import { translator } from '@/i18n'
import { useRunUnderOverlay } from '@/ui'
import { useAnswer } from '../../useAnswer'

const optionOf = (login: number) => ({ title: String(login), value: login })
/**
 * Converted because log-ins are compared as numbers throughout this hook.
 */
const loginOf = ({ externalAccount }: CopyTradeAccount) => Number(externalAccount)
/**
 * Reads the store at the moment of the call, so code that runs after an `await` sees the present
 * accounts and the callback needs no dependency on them. Without an overview no log-in counts as
 * live.
 */
const isLive = (login: number) =>
  !!accountStageStore.getState().accountOverview?.liveAccounts?.some(({ accountCode }) => Number(accountCode) === login)

/** The log-ins that can receive a provider's fees, and those that could be added to them. */
export function usePaymentAccounts(provider?: CopyTradeProvider) {
  const clientId = provider?.clientId
  const run = useRunUnderOverlay()
  const liveAccounts = useAccountStage(s => s.accountOverview?.liveAccounts)
  const [accounts, setAccounts] = useState<CopyTradeAccount[]>([])
  const [chosenLogin, choose] = useState<number>()
  const [readings] = useState(overlappingReadings)

  const loadTradingAccounts = useCallback(
    async ({ tell }: Chain): Promise<Outcome<CopyTradeAccount[]>> => {
      // Nothing to read is an answer, not a failure, so the caller needn't ask again.
      if (!clientId) return { kind: 'done', data: [] }
      // Has to be taken before the request, so that its place among overlapping readings is known
      // when the answer comes.
      const isNews = readings.begin()
      const answer = await tell(copyTrade.getTradingAccount, { clientId })
      if (answer.kind !== 'done') return answer
      // An account that isn't live is dropped here, and so is neither offered nor recognised as
      // the current one.
      const found = answer.data.filter(account => isLive(loginOf(account)))
      if (isNews()) setAccounts(found) // an older list may lack the account that was just added and chosen
      return { kind: 'done', data: found }
    },
    [clientId, readings],
  )

  const bound = accounts.map(loginOf)
  const live = clientId ? (liveAccounts ?? []).map(({ accountCode }) => Number(accountCode)) : []
  // With 8001, 8002 and 8003 live and 8001 bound, 8002 and 8003 are left. If only 8003 is then
  // allowed, 8002 is listed but disabled.
  const unbound = live.filter(login => !bound.includes(login))
  // The key contains both inputs of the question, the client and the log-ins. Until there is an
  // answer `allowed` is undefined, which leaves every candidate disabled.
  const allowed = useAnswer(`${clientId}: ${unbound}`, ({ tell }, quiet) =>
    clientId && unbound.length
      ? tell(verifyCopyTradeAccount, { clientId, tradingAccounts: unbound, ...quiet })
      : undefined,
  )

  // Checks again that the log-in is live, as the accounts may have changed since the popup listed
  // it.
  async function handleNewAccountSelect(externalLogin: number, externalPassword: string) {
    if (!clientId || !isLive(externalLogin))
      return toast(translator.t('copyTrading.becomeProviderSetting.accountNotFound'))
    await run(async chain => {
      // A list without the account is `done` with no data; only a failed reading is passed on as a
      // failure.
      const find = async (): Promise<Outcome<CopyTradeAccount | undefined>> => {
        const read = await loadTradingAccounts(chain)
        if (read.kind !== 'done') return read
        return { kind: 'done', data: read.data.find(account => loginOf(account) === externalLogin) }
      }
      let isRefused = false // which has been told
      const added = await once({
        chain,
        key: `payment account ${externalLogin}`,
        existsCodes: ['AccountHasCreated'],
        find,
        // A refusal or a request that wasn't sent goes back unchanged. Otherwise the list is read,
        // and an account that isn't on it gives `lost`, even if the portal said it was created.
        send: async quiet => {
          const data = { clientId, externalLogin, externalPassword }
          const created = await chain.tell(copyTrade.createTradingAccount, { data, ...quiet })
          isRefused = created.kind === 'refused'
          if (isRefused || created.kind === 'unsent') return created as Exclude<typeof created, { kind: 'done' }>
          // The list decides, also after a lost answer: only an account that is on it can be saved.
          const found = await find()
          return found.kind === 'done' && found.data ? { kind: 'done', data: found.data } : { kind: 'lost' }
        },
      })
      // By now `find` has reloaded the list, so the choice can be matched to an id. A refusal gets
      // no second message.
      if (added) choose(externalLogin)
      else if (!isRefused && chain.holds()) toast(translator.t('alert.unexpectedError'))
    })
  }

  // Undefined while the list is loading or when the payment account isn't live. The provider's own
  // log-in is shown then, or 0 without a provider, but `chosenId` stays empty until the user picks
  // one.
  const current = accounts.find(({ id }) => id === provider?.paymentAccountId)
  return {
    login: chosenLogin ?? Number((current ?? provider)?.externalAccount ?? 0),
    /** Only the user's own choice is ever saved: what is merely preselected must not redirect the fees. */
    chosenId: accounts.find(account => loginOf(account) === chosenLogin)?.id,
    options: bound.map(optionOf),
    candidates: unbound.map(login => ({ ...optionOf(login), disabled: !allowed?.includes(login) })),
    choose,
    loadTradingAccounts,
    handleNewAccountSelect,
  }
}
