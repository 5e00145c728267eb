import type { ClientInfo } from '@/core/api/records'
import { accountStageStore } from '@/core/state'
import { overlappingReadings } from '@/core/util/latest'

const readings = overlappingReadings()

/**
 * Call it before the client's record is asked for; what it gives keeps the answer. One that a later answer has overtaken
 * may lack the address or the contact that the client has changed since, and isn't kept.
 */
export function clientReading() {
  const isNews = readings.begin()
  return (clientInfo: ClientInfo) => {
    if (isNews()) accountStageStore.setState({ clientInfo })
  }
}
