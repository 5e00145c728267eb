import { readOverview } from '@/core/account'
import type { ClientOverview } from '@/core/api/types'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'

type Binding<Row> = {
  /** Names the bank account or wallet for `once`. */
  key: string
  send: (quiet: { quietCodes: readonly string[] }) => Promise<Outcome<unknown>>
  existsCodes: readonly string[]
  /** The overview's lists are those that the user sees. */
  findIn: (overview: ClientOverview) => Row | undefined
}

/**
 * Binds a bank account or a wallet once. It ends well when the overview has been read after it: if only that fails, the
 * form stays, and the next press looks there before anything is sent.
 */
export function bindPayout<Row>(chain: Chain, { key, send, existsCodes, findIn }: Binding<Row>) {
  const find = async (): Promise<Outcome<Row | undefined>> => {
    const read = await readOverview(chain)
    return read.kind === 'done' ? { kind: 'done', data: findIn(read.data) } : read
  }
  return once<Row | undefined>({
    chain,
    key,
    existsCodes,
    find,
    send: async quiet => {
      const sent = await send(quiet)
      if (sent.kind !== 'done') return sent
      const shown = await find()
      return shown.kind === 'done' ? shown : { kind: 'lost' }
    },
  })
}
