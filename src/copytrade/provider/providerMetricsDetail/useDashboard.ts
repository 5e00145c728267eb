import { useMemo, useState } from 'react'
import { copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { copyTradingStore, useCopyTrading } from '@/core/state'
import type { PickedFile } from '@/platform/formFiles'
import { useRunUnderOverlay } from '@/ui'
import { useAnswer } from '../../useAnswer'
import { reloadProvider } from '../reloadProvider'
import { feeIncome, followerCounts, winRates } from './figures'

const useAnswerFor = <Data>(
  id: number | undefined,
  load: (ask: Chain['ask'], id: number) => Promise<{ data: Data } | undefined>,
) => useAnswer(id, async ({ ask }) => (id ? load(ask, id) : undefined))

/** Each answer sets its own figures, whenever it comes. */
export function useProviderFigures() {
  const id = useCopyTrading(s => s.adminProvider?.id)
  const metrics = useAnswerFor(id, (ask, providerId) => ask(copyTrade.getMetricsProvider, { providerId }))
  const positions = useAnswerFor(id, (ask, providerId) =>
    ask(copyTrade.getProviderPositions, { providerId, params: { $count: true, $filter: "state eq 'Processed'" } }),
  )
  const subscriptions = useAnswerFor(id, (ask, providerId) =>
    ask(copyTrade.getProviderSubscriptions, { providerId, params: { scope: 'ALL', $count: true } }),
  )
  const ratingId = useAnswerFor(id, (ask, providerId) => ask(copyTrade.getRatingProfile, { providerId }))?.accountId
  const indicators = useAnswerFor(ratingId, (ask, providerId) =>
    ask(copyTrade.getReport<'indicators'>, { providerId, type: 'indicators' }),
  )
  const trading = useAnswerFor(ratingId, (ask, providerId) =>
    ask(copyTrade.getReport<'trading'>, { providerId, type: 'trading' }),
  )
  return {
    income: useMemo(() => feeIncome(metrics), [metrics]),
    rates: useMemo(() => winRates(positions), [positions]),
    followers: useMemo(() => followerCounts(subscriptions?.items), [subscriptions]),
    indicators,
    trading,
  }
}

const heldPath = () => copyTradingStore.getState().adminProvider?.public?.avatarPath

export function useAvatar() {
  const run = useRunUnderOverlay()
  const providerId = useCopyTrading(s => s.adminProvider?.id)
  const path = useCopyTrading(heldPath)
  // The photo stands in for one file of the portal: a picture saved later, in editing, takes its place.
  const [uploaded, setUploaded] = useState<{ file: PickedFile; path?: string }>()

  async function updateProviderImage(file: PickedFile) {
    if (!providerId) return
    await run(async chain => {
      if (!(await chain.ask(copyTrade.providerAvatar, { providerId, file }))) return
      setUploaded({ file, path: heldPath() })
      if (await reloadProvider(chain)) setUploaded({ file, path: heldPath() })
    })
  }
  return {
    providerImageFromPortal: path,
    providerImage: uploaded?.path === path ? uploaded?.file : undefined,
    updateProviderImage,
  }
}
