import { readOverview } from '@/core/account'
import type { ClientOverview } from '@/core/api/types'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import { untilAnswered } from '@/core/http/untilAnswered'
import { hideToast } from '@/core/toast'
import type { Run } from '@/ui'

type Binding<Row> = {
  /** Names the bank account or wallet for `once`. */
  key: string
  send: (quiet: { quietCodes: readonly string[] }) => Promise<Outcome<unknown>>
  existsCodes: readonly string[]
  /** The overview's lists are those that the user sees. */
  findIn: (overview: ClientOverview) => Row | undefined
}

/**
 * Binds a bank account or a wallet once. Whether it is there after an answer that was lost, the overview tells. Until that
 * can be read the form stays busy: a typo that the user corrected meanwhile would be bound as well. After a success the
 * overview is read in the background.
 */
export function bindPayout<Row>(chain: Run, { key, send, existsCodes, findIn }: Binding<Row>) {
  const read = (isQuiet: boolean) =>
    new Promise<Outcome<Row | undefined>>(resolve => {
      untilAnswered(async isRepeat => {
        const overview = await readOverview(chain, { hiddenAlert: isQuiet || isRepeat })
        if (overview.kind !== 'done' && chain.holds()) return { kind: 'lost' } // a refusal says nothing of it, either
        resolve(overview.kind === 'done' ? { ...overview, data: findIn(overview.data) } : overview)
        return { kind: 'done' }
      })
    })
  async function find(wasTold = false) {
    const found = await read(wasTold)
    if (found.kind === 'done' && found.data) hideToast() // of a request that seemed to have failed
    return found
  }
  let tellBound = () => {}
  const bound = new Promise<{ data: undefined }>(resolve => {
    tellBound = () => resolve({ data: undefined })
  })
  const ended = once<Row | undefined>({
    chain,
    key,
    existsCodes,
    find: () => find(),
    send: async quiet => {
      if (chain.isLeft()) return { kind: 'unsent' } // who has gone back may be about to correct it
      const sent = await send(quiet)
      if (sent.kind === 'done') {
        tellBound()
        const listed = await read(true) // until then, another press about it sends nothing
        // Who has deleted it meanwhile may bind it anew.
        return listed.kind === 'done' && !listed.data ? { kind: 'unsent' } : listed
      }
      if (sent.kind !== 'lost') return sent
      const found = await find(true)
      return found.kind === 'done' && !found.data ? sent : found
    },
  })
  return Promise.race([bound, ended])
}
