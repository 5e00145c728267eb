import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useMemo, useRef, useState } from 'react'
import { copyTrade } from '@/core/api/useCopyTrade'
import { copyTradingStore, useCopyTrading } from '@/core/state'
import type { PickedFile } from '@/platform/formFiles'
import { useRunUnderOverlay } from '@/ui'
import { useFirstAnswer, useFirstLoad } from '../../useAnswer'
import { reloadProvider } from '../reloadProvider'
import { feeIncome, followerCounts, winRates } from './figures'

/** Changes each time the user comes back to the screen. */
function useReturns() {
  const [returns, setReturns] = useState(0)
  const visits = useRef(0)
  useFocusEffect(useCallback(() => setReturns(visits.current++), []))
  return returns
}

/** Each answer sets its own figures, whenever it comes. What got none is asked for again. */
export function useProviderFigures() {
  const id = useCopyTrading(s => s.adminProvider?.id)
  const returns = useReturns()
  const { data: metrics, area } = useFirstLoad(
    id,
    (ask, providerId) => ask(copyTrade.getMetricsProvider, { providerId }),
    returns,
  )
  const positions = useFirstAnswer(
    id,
    (tell, providerId, quiet) =>
      tell(copyTrade.getProviderPositions, {
        providerId,
        params: { $count: true, $filter: "state eq 'Processed'" },
        ...quiet,
      }),
    returns,
  )
  const subscriptions = useFirstAnswer(
    id,
    (tell, providerId, quiet) =>
      tell(copyTrade.getProviderSubscriptions, { providerId, params: { scope: 'ALL', $count: true }, ...quiet }),
    returns,
  )
  const ratingId = useFirstAnswer(
    id,
    (tell, providerId, quiet) => tell(copyTrade.getRatingProfile, { providerId, ...quiet }),
    returns,
  )?.accountId
  const indicators = useFirstAnswer(
    ratingId,
    (tell, providerId, quiet) => tell(copyTrade.getReport<'indicators'>, { providerId, type: 'indicators', ...quiet }),
    returns,
  )
  const trading = useFirstAnswer(
    ratingId,
    (tell, providerId, quiet) => tell(copyTrade.getReport<'trading'>, { providerId, type: 'trading', ...quiet }),
    returns,
  )
  return {
    income: useMemo(() => metrics && feeIncome(metrics), [metrics]),
    incomeArea: area,
    rates: useMemo(() => positions && winRates(positions), [positions]),
    followers: useMemo(() => subscriptions && followerCounts(subscriptions.items), [subscriptions]),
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
