import { useEffect, useRef } from 'react'
import { config } from '@/core/config'
import { errorLog } from '@/core/http/errorLog'
import { gatewayLinkStore, systemContextStore } from '@/core/state'
import { requestNotices } from '@/platform/permissions'
import { initPush, listen, registrationId } from '@/platform/push'
import { dropWaitingNotices, handleJPushDeepLink } from './deepLink'

async function register() {
  const id = await registrationId()
  if (id) systemContextStore.getState().setJPushToken(id)
  else errorLog.addErrorLog({ type: 'engagelab', addition: 'engagelab Token Missing' })
}

/** Whether notices may be shown; asks the user where that is still open. */
export const requestJPushPermission = () => requestNotices().catch(() => false)

/**
 * Connects the app to the push service. The permission is asked for once, after the trading link has decided whether to
 * connect; `permissionIsInited` runs when that question is through, whatever the answer.
 */
export function useJPush({ permissionIsInited }: { permissionIsInited: () => void }) {
  const isAsked = useRef(false)
  const whenAsked = useRef(permissionIsInited)
  whenAsked.current = permissionIsInited
  const isDecided = gatewayLinkStore(s => s.status !== 'pending')

  useEffect(() => {
    const { ENGAGELAB_PRIVATES_APPKEY: appKey, ENGAGELAB_PRIVATES_CHANNEL: channel } = config
    initPush({ appKey, channel, production: true })
    register()
    const stop = listen(handleJPushDeepLink)
    return () => {
      stop()
      dropWaitingNotices()
    }
  }, [])

  useEffect(() => {
    if (!isDecided || isAsked.current) return
    isAsked.current = true
    requestJPushPermission().then(() => whenAsked.current())
  }, [isDecided])
}
