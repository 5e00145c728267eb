import { Platform } from 'react-native'
import { config } from '@/core/config'
import { backEndUrl } from '@/core/http/base'
import { accountStageStore } from '@/core/state'
import { pause } from '@/core/util/pause'
import { type StandInNotice, pushStandIn as standIn } from '@/platform/pushStandIn'

declare global {
  /** Test builds in a browser: `pushStandIn.open()` presses the newest notice, `.isAllowed = false` refuses them all. */
  var pushStandIn: typeof standIn
}

const RETRY_MS = 3000

/** The sandbox holds each request until it has a notice. A back end that is no sandbox is asked once. */
async function receive(clientId: number, signal: AbortSignal) {
  let after = ''
  while (!signal.aborted) {
    try {
      const reply = await fetch(backEndUrl(`/sandbox/push/${clientId}?after=${after}`), { signal })
      if (!reply.ok) return
      const { notices, count } = (await reply.json()) as { notices: StandInNotice[]; count: number }
      after = String(count)
      for (const notice of notices) standIn.deliver(notice)
    } catch {
      await pause(RETRY_MS)
    }
  }
}

/** Brings the sandbox's notices to the client who is logged in. */
export function offerSandboxPush() {
  if (config.env !== 'dev' || Platform.OS !== 'web') return
  Object.assign(standIn, { isThere: true, isAllowed: true })
  globalThis.pushStandIn = standIn
  let receiving: AbortController | undefined
  accountStageStore.subscribe(({ clientInfo }, before) => {
    if (clientInfo?.id === before.clientInfo?.id) return
    receiving?.abort()
    receiving = new AbortController()
    if (clientInfo?.id) receive(clientInfo.id, receiving.signal)
  })
}
