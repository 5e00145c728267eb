import { holder } from '@/core/state/holder'

const store = holder(() => ({ byProvider: new Map<number, object>() }))

/**
 * How the client wants each provider to be copied, as confirmed last. A slow run may still be on its way with an older
 * strategy: it must not switch that one on.
 */
export const confirmedStrategies = {
  confirm: (providerId: number, strategy: object) => void store.getState().byProvider.set(providerId, strategy),
  /** The client is changing it, and has yet to confirm the new one. */
  withdraw: (providerId: number) => void store.getState().byProvider.delete(providerId),
  holds: (providerId: number, strategy: object) => store.getState().byProvider.get(providerId) === strategy,
}
