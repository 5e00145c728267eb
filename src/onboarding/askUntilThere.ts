import { beginChain, type Chain } from '@/core/http/chain'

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
  let timer: ReturnType<typeof setTimeout>
  let isOpen = true
  async function load(isRepeat: boolean) {
    const data = await ask(chain, isRepeat)
    if (!isOpen || !chain.holds()) return
    if (data === undefined) timer = setTimeout(load, RETRY_MS, true)
    else take(data)
  }
  load(false)
  return () => {
    isOpen = false
    clearTimeout(timer)
  }
}
