import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'

const { IB_REGISTER_TOKEN } = ASYNC_STORAGE_KEY
const watchers = new Set<() => void>()

/** Keeps the code of an invitation link that the user has followed. */
export function keepInviteCode(code: string) {
  storeData(IB_REGISTER_TOKEN, code)
  for (const read of watchers) read()
}

/**
 * Gives the code that is kept, and each that a link brings until it is ended:
 * `useEffect(() => watchInviteCode(setCode), [])`.
 */
export function watchInviteCode(take: (code: string) => void) {
  const read = async () => {
    const code = await getData(IB_REGISTER_TOKEN)
    if (code && watchers.has(read)) take(code)
  }
  watchers.add(read)
  read()
  return () => void watchers.delete(read)
}
