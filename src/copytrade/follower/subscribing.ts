import { keepAttempts } from '../binding/attempts'

/** How far subscribing has got, while the settings form is open. */
export const subscribing = keepAttempts<{ id: number }>()
