import { holder } from '@/core/state/holder'

/** What the device last said of its network. It may be connected without knowing whether the internet can be reached. */
export const deviceStore = holder(() => ({ isConnected: true }))
