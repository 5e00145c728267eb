// Each member's language and choice of notifications.

import { backEnd, must } from '../router'
import { member, userById } from '../world/world'
import { companies } from './staticContent'

backEnd(
  'GET /app/app-api/app/mem-setting/:id',
  ({ params, query }) => member(params.id, query.accessToken).memberSetting,
)

/**
 * Values are matched as texts, so "1" passes and the number 1 does not. The pattern of `pushToken`
 * fits any text, even an empty one. A name without a pattern here is refused.
 */
const values: Record<string, RegExp> = {
  languagePreference: /^(tc|sc|en|th|vn|sp|fr|jp)$/,
  isPromotionEnabled: /^[01]$/,
  isNewsEnabled: /^[01]$/,
  pushToken: /^/,
}
backEnd('POST /app/app-api/app/mem-setting', ({ body }) => {
  const { memberId, companyId, accessToken, ...settings } = body as Record<string, string>
  must(userById(memberId ?? ''), 'member settings name their `memberId`')
  must(companyId === undefined || companyId in companies, '`companyId` is the text of a company id')
  // The whole loop runs before anything is stored, so one bad setting leaves the record as it was.
  for (const [name, value] of Object.entries(settings))
    must(typeof value === 'string' && values[name]?.test(value), `no such member setting: ${name} ${value}`)
  // Merges: settings that the body leaves out keep their values.
  Object.assign(member(memberId, accessToken).memberSetting, settings)
  return null
})
