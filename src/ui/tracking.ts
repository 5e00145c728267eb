import { accountStageStore } from '@/core/state'
import { trackingClass } from '@/core/tracking'
import { deviceId } from '@/platform/device'

/** Which button of which screen and component was pressed. */
export type TrackingId = { screenName?: string; componentName?: string; btnKey?: string }

export const trackingName = ({ screenName = '', componentName = '', btnKey = '' }: TrackingId) =>
  `page_${screenName.toLowerCase()}_component_${componentName.toLowerCase()}_key_${btnKey.toLowerCase()}`

/** Tells the usage tracker of a press. A guest goes by the device's id. */
export function trackPress(screenName: string, customField?: Record<string, unknown>) {
  const userId = accountStageStore.getState().authenticatedUser?.id
  const add = (sessionId: string) => trackingClass.addTrackData({ screenName, sessionId, ...customField })
  if (userId) add(String(userId))
  else deviceId().then(add, () => {})
}
