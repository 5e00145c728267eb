import { keepAttempts } from '../binding/attempts'

/** The new provider, and what the portal has of it so far. */
export type NewProvider = {
  id: number
  /** Unset while it isn't known which one the portal has. */
  nickname?: string
  hasSummary?: boolean
  offerId?: number
  /** A request to make the offer got no answer: the portal may have it all the same. */
  isOfferInDoubt?: boolean
  isFinished?: boolean
}

/** How far the application has got, while its form is open. */
export const applying = keepAttempts<NewProvider>()
