import { useCallback, useRef, useState } from 'react'
import { type CopyTradeOffer, copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import type { Outcome } from '@/core/http/operation'
import { overlappingReadings } from '@/core/util/latest'
import { CopyTradeOfferInterval } from '../../codes'
import { filtersOf, type OfferEntries } from '../form/rules'

/** What the portal has answered; a provider without an offer has no `id`. */
type Loaded = { id?: number; entries: OfferEntries }

const entriesOf = (offer?: CopyTradeOffer): OfferEntries => ({
  interval: offer?.performance?.interval || CopyTradeOfferInterval.DAILY,
  fee: String(offer ? (offer.performance?.fee ?? '') : 0), // a fee that can't be read mustn't be saved as 0
  minBalance: String(offer?.filters?.minBalance ?? ''),
})

/** The provider's offer. The user's `edits` lie over it, so a field that was left alone keeps the portal's value. */
export function useOffer(providerId: number | undefined, edits: Partial<OfferEntries>) {
  const [loaded, setLoaded] = useState<Loaded>()
  const [readings] = useState(overlappingReadings)
  /** After a failed change the portal may have all of it, or a new offer without its filter. */
  const isInDoubt = useRef(false)
  const names = ['interval', 'fee', 'minBalance'] as const

  const load = useCallback(
    async ({ tell }: Chain, quiet?: { hiddenAlert: boolean }): Promise<Outcome<Loaded>> => {
      if (!providerId) return { kind: 'unsent' }
      const isNews = readings.begin()
      const answer = await tell(copyTrade.getProviderOffers, { providerId, ...quiet })
      if (answer.kind !== 'done') return answer
      const found: Loaded = { id: answer.data[0]?.id, entries: entriesOf(answer.data[0]) }
      if (isNews()) setLoaded(found)
      return { kind: 'done', data: found }
    },
    [providerId, readings],
  )

  async function send({ id, entries: held }: Loaded, providerId: number, { ask }: Chain) {
    const entries = { ...held, ...edits }
    if (id && names.every(name => entries[name] === held[name])) return true
    const performance = { interval: entries.interval, fee: entries.fee }
    const offerId = id ?? (await ask(copyTrade.createOffer, { providerId, data: performance }))?.data.id
    const data = { performance, filters: filtersOf(entries.minBalance) }
    const isSaved = !!offerId && !!(await ask(copyTrade.updateOffer, { offerId, data }))
    isInDoubt.current = !isSaved
    if (isSaved) setLoaded({ id: offerId, entries })
    readings.outdate()
    return isSaved
  }

  /** The offer's part of a save; nothing where a change can't be sent, since the offer isn't to be had. */
  async function prepare(chain: Chain) {
    const mustAsk = isInDoubt.current || (!loaded && names.some(name => name in edits))
    const answer = mustAsk ? await load(chain) : undefined
    if (answer && answer.kind !== 'done') return undefined
    const known = answer?.data ?? loaded
    return async () => !known || !providerId || send(known, providerId, chain)
  }

  return { entries: loaded?.entries ?? entriesOf(), load, prepare }
}
