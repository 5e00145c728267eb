import type { ClientOverview } from '@/core/api/types'
import { accountStageStore } from '@/core/state'
import { overlappingReadings } from '@/core/util/latest'

const readings = overlappingReadings()

/**
 * Call it before the overview is asked for; what it gives takes the answer and returns the newest that is known. An answer
 * that a later one has overtaken may lack the account that the client has selected since.
 */
export function overviewReading() {
  const isNews = readings.begin()
  return (answer: ClientOverview) => (isNews() ? answer : (accountStageStore.getState().accountOverview ?? answer))
}
