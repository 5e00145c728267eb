import { holder } from '@/core/state/holder'

const store = holder(() => ({ byCopy: new Map<string, object>() }))

/** Which provider is copied, and the log-in that copies. */
type Copy = { login: string; providerId: number }
const keyOf = ({ login, providerId }: Copy) => `${providerId} by ${login}`

/**
 * How the client wants each provider to be copied, as confirmed last. A slow run may still be on its way with an older
 * strategy: it must not switch that one on.
 */
export const confirmedStrategies = {
  confirm: (copy: Copy, strategy: object) => void store.getState().byCopy.set(keyOf(copy), strategy),
  /** The client is changing it, and has yet to confirm the new one. */
  withdraw: (copy: Copy) => void store.getState().byCopy.delete(keyOf(copy)),
  holds: (copy: Copy, strategy: object) => store.getState().byCopy.get(keyOf(copy)) === strategy,
}
