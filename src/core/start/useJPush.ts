import { useEffect, useRef } from 'react'
import { config } from '@/core/config'
import { errorLog } from '@/core/http/errorLog'
import { gatewayLinkStore, systemContextStore } from '@/core/state'
import { onReturn } from '@/core/util/onReturn'
import { requestNotices } from '@/platform/permissions'
import { initPush, listen, registrationId } from '@/platform/push'
import { dropWaitingNotices, handleJPushDeepLink } from './deepLink'

/** The push service may be out of reach at the start while the back end isn't: then it is asked again on a return. */
async function register(isRepeat = false) {
  if (systemContextStore.getState().jPushToken) return
  const id = await registrationId()
  if (id) systemContextStore.getState().setJPushToken(id)
  else if (!isRepeat) errorLog.addErrorLog({ type: 'engagelab', addition: 'engagelab Token Missing' })
}

/** Whether notices may be shown; asks the user where that is still open. */
export const requestJPushPermission = () => requestNotices().catch(() => false)

/**
 * Connects the app to the push service. The permission is asked for once, when `mayAsk` allows it and the trading link
 * has decided whether to connect; `permissionIsInited` runs when that question is through, whatever the answer.
 */
export function useJPush({ mayAsk = true, permissionIsInited }: { mayAsk?: boolean; permissionIsInited: () => void }) {
  const isAsked = useRef(false)
  const whenAsked = useRef(permissionIsInited)
  whenAsked.current = permissionIsInited
  const isDecided = gatewayLinkStore(s => s.status !== 'pending') && mayAsk

  useEffect(() => {
    const { ENGAGELAB_PRIVATES_APPKEY: appKey, ENGAGELAB_PRIVATES_CHANNEL: channel } = config
    initPush({ appKey, channel, production: true })
    register()
    const ends = [listen(handleJPushDeepLink), onReturn(() => register(true))]
    return () => {
      for (const end of ends) end()
      dropWaitingNotices()
    }
  }, [])

  useEffect(() => {
    if (!isDecided || isAsked.current) return
    isAsked.current = true
    requestJPushPermission().then(() => whenAsked.current())
  }, [isDecided])
}
