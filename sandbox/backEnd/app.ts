// The app's own back end: where it is, whether it lives, which version is out.

import { backEnd, must, order, route } from '../router'
import { instrument, isOpen } from '../world/market'

/**
 * Answers what the app asks at its start (domains, health, version), whether a market is open, and
 * takes in error logs and usage records. `settings` is the state behind the start: its routes read
 * it at each call, and the sandbox order changes it in place, so a change stays until the next
 * one. Logs and usage records are checked for their form and not kept.
 */
export const settings = {
  /** What the domain list names; without one the caller is sent back to where it asked. */
  domains: undefined as string[] | undefined,
  version: { force: false, recommend: false, latestAppVer: '1.0.0', iosAppLink: '', aosAppLink: '', crypto: true },
}

backEnd('GET /app/app-api/app/domain', ({ headers }) => settings.domains ?? [`http://${headers.host}`])
route('GET /app/app-api/', () => ({ status: 'ok' }))
backEnd('GET /app/app-api/app/vr', ({ query }) => {
  // Query values are texts, so `store` must be the word true or false; a missing one becomes ''
  // and is refused.
  must(query.appVer && /^(true|false)$/.test(query.store ?? ''), 'a version check names `appVer` and `store`')
  return settings.version
})
order('POST /sandbox/settings', '{ version: { force }, domains }: what the start finds', ({ body }) => {
  const { version, ...rest } = body as Partial<typeof settings>
  Object.assign(settings, rest)
  // Merged on its own, so `{ version: { force: true } }` leaves the other version fields as they
  // are. Without a version nothing is copied.
  Object.assign(settings.version, version)
  return settings
})

backEnd('GET /app/app-api/app/symbol-open-time', ({ query }) => {
  const { symbolName = '' } = query
  must(instrument(symbolName), `a market's hours are asked by its symbol: ${symbolName}`)
  return { isOpen: isOpen(symbolName) }
})

route('POST /app/app-api/app/error-log', ({ form }) => {
  must(form?.get('logs') instanceof Blob, 'the error log comes as the file part `logs`')
  return {}
})
route('POST /app/app-api/t/l', ({ body }) => {
  must(Array.isArray(body) && body.length > 0 && body.length <= 50, 'usage records come as a list of 1 to 50')
  must(
    body.every(r => r.screenName && r.platform),
    'a usage record names its screen and platform',
  )
  return {}
})
