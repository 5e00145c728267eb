/*
 * Loads what the dashboard shows and turns it into figures, and handles the upload of a new
 * avatar. Metrics, positions, subscriptions and the rating profile are each asked for by provider
 * id; the two reports have to wait for the profile, whose account id they need. The avatar side
 * shares `copyTradingStore` with the rest of the app: an upload is followed by `reloadProvider`,
 * which writes the provider there again.
 */
import { useMemo, useState } from 'react'
import { copyTrade } from '@/core/api/useCopyTrade'
import { copyTradingStore, useCopyTrading } from '@/core/state'
import type { PickedFile } from '@/platform/formFiles'
import { useLoad, useRunUnderOverlay } from '@/ui'
import { useAnswer } from '../../useAnswer'
import { reloadProvider } from '../reloadProvider'
import { feeIncome, followerCounts, winRates } from './figures'

/**
 * `ratingId` is the account id from the rating profile, though the request calls it `providerId`.
 * Until it is known nothing is asked and the report stays undefined.
 */
const useReport = <Type extends 'indicators' | 'trading'>(type: Type, ratingId?: number) =>
  useAnswer(ratingId, ({ tell }, quiet) =>
    ratingId ? tell(copyTrade.getReport<Type>, { providerId: ratingId, type, ...quiet }) : undefined,
  )

/** Each answer sets its own figures, whenever it comes. */
export function useProviderFigures() {
  const providerId = useCopyTrading(s => s.adminProvider?.id)
  const { data: metrics, area } = useLoad(providerId, async ({ ask }) =>
    providerId ? ask(copyTrade.getMetricsProvider, { providerId }) : undefined,
  )
  const positions = useAnswer(providerId, ({ tell }, quiet) => {
    // `$count` asks for the total that `winRates` divides by, so the total rate depends on it.
    const params = { $count: true, $filter: "state eq 'Processed'" }
    return providerId ? tell(copyTrade.getProviderPositions, { providerId, params, ...quiet }) : undefined
  })
  const subscriptions = useAnswer(providerId, ({ tell }, quiet) => {
    const params = { scope: 'ALL', $count: true }
    return providerId ? tell(copyTrade.getProviderSubscriptions, { providerId, params, ...quiet }) : undefined
  })
  const rating = useAnswer(providerId, ({ tell }, quiet) =>
    providerId ? tell(copyTrade.getRatingProfile, { providerId, ...quiet }) : undefined,
  )
  const indicators = useReport('indicators', rating?.accountId)
  const trading = useReport('trading', rating?.accountId)
  return {
    income: useMemo(() => metrics && feeIncome(metrics), [metrics]),
    incomeArea: area,
    rates: useMemo(() => positions && winRates(positions), [positions]),
    followers: useMemo(() => subscriptions && followerCounts(subscriptions.items), [subscriptions]),
    indicators,
    trading,
  }
}

/**
 * Reads the store itself and takes no argument, so it works as a selector in `useAvatar` and also
 * gives the present path after an await, where the `path` of the render may be out of date.
 */
const heldPath = () => copyTradingStore.getState().adminProvider?.public?.avatarPath

export function useAvatar() {
  const run = useRunUnderOverlay()
  const providerId = useCopyTrading(s => s.adminProvider?.id)
  const path = useCopyTrading(heldPath)
  // The photo stands in for one file of the portal: a picture saved later, in editing, takes its place.
  const [uploaded, setUploaded] = useState<{ file: PickedFile; path?: string }>()

  // The file is tied to a path twice. First to the one held before the reload, so the new photo
  // shows at once and stays if the reload gets no answer; then to the path the reload brought, as
  // the first tie no longer matches. Say the path goes from "a" to "b": the file is tied to "b",
  // and once an edit makes it "c", the portal's picture is shown again. A refused upload changes
  // nothing.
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
