import { beginChain, type Chain } from '@/core/http/chain'
import { untilAnswered } from '@/core/http/untilAnswered'

const RETRY_MS = 3000

/**
 * Asks for what a form can't do without until it is there; `ask` gives nothing after a failure, and learns whether the
 * user has been told of one before. Gives the function that ends it:
 * `useEffect(() => askUntilThere(readGroups, setGroups), [])`.
 */
export function askUntilThere<Data>(
  ask: (chain: Chain, isRepeat: boolean) => Promise<Data | undefined>,
  take: (data: Data) => void,
) {
  const chain = beginChain()
  const read = async (isRepeat: boolean) => {
    const data = await ask(chain, isRepeat)
    if (!chain.holds()) return { kind: 'refused' } as const
    return data === undefined ? ({ kind: 'lost' } as const) : ({ kind: 'done', data } as const)
  }
  return untilAnswered(read, take, RETRY_MS)
}
