// What the back end keeps for a user under a key, without looking into it.
import { backEnd, must } from '../router'
import { caller } from '../world/world'
import { fieldsOf } from './fields'

const kept = new Map<string, unknown>()

backEnd('GET /api/acs/preference/:key', call => {
  const preferenceJson = kept.get(`${caller(call).id} ${call.params.key}`)
  return preferenceJson ? { preferenceKey: call.params.key, preferenceJson } : null
})
backEnd('POST /api/acs/preference', call => {
  const { id } = caller(call)
  const { preferenceKey, preferenceJson } = fieldsOf(call)
  must(typeof preferenceKey === 'string' && typeof preferenceJson === 'object', 'a preference has a key and a record')
  kept.set(`${id} ${preferenceKey}`, preferenceJson)
})
