/*
 * Asks for the admin's providers and puts one into `copyTradingStore`: the one whose external
 * account equals the selected account as a number, or else the first. An empty answer leaves the
 * held provider in place and still gives true.
 */
import { copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { accountStageStore, copyTradingStore } from '@/core/state'

/** Reads the provider again after a change, and gives whether the portal answered. */
export async function reloadProvider({ ask }: Chain, { hiddenAlert = false } = {}) {
  const answer = await ask(copyTrade.getAdminProvider, { hiddenAlert })
  const records = answer?.data.items ?? []
  const login = Number(accountStageStore.getState().selectedAccountCode)
  const provider = records.find(({ externalAccount }) => Number(externalAccount) === login) ?? records[0]
  if (provider) copyTradingStore.getState().setAdminProvider(provider)
  return !!answer
}
