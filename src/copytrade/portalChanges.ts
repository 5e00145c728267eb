import { holder } from '@/core/state/holder'

const store = holder(() => ({ count: 0 }))

/** A run has ended whose screen was left already: the lists in front have to be loaded again. */
export const notePortalChange = () => store.setState(({ count }) => ({ count: count + 1 }))
export const usePortalChanges = () => store(s => s.count)
