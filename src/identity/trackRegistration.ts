import { trackingClass } from '@/core/tracking'
import { deviceId } from '@/platform/device'

type Step = 'page_register_crm' | 'page_register_crm_request_otp' | 'page_register_crm_complete'

/** All steps of a registration go by the device's id, also the last, at which the user has one of his own. */
export function trackRegistration(screenName: Step, customField1?: string) {
  deviceId().then(
    sessionId => trackingClass.addTrackData({ screenName, sessionId, customField1 }),
    () => {},
  )
}
