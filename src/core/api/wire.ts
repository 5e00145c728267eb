import { config } from '@/core/config'
import type { Envelope } from '@/core/http/httpRequest'
import { authStore } from '@/core/state'
import { isRecord } from '@/core/util/is'
import { listIn, type Reader } from '@/core/util/shape'
import { translator } from '@/i18n'

/** Photos take their time on a slow line. */
export const UPLOAD_TIMEOUT_MS = 120_000

export const unexpected = () => new Error(translator.t('alert.unexpectedError'))

/** A reply's list of records; a reply that carries none counts as an empty one. */
export const listOf = <Entry>({ data }: Envelope) => (Array.isArray(data) ? (data.filter(isRecord) as Entry[]) : [])

/** A reply's record; a reply without it is a failure, whatever its status says. */
export function recordOf<T extends object>({ data }: Envelope) {
  if (!isRecord(data)) throw unexpected()
  return data as T
}

/** The same, read in its shape. */
export const oneOf =
  <T>(read: Reader<T>) =>
  (envelope: Envelope) => {
    const found = read(recordOf(envelope))
    if (found === undefined) throw unexpected()
    return found
  }

/** The same for what the app can't go on without: a record that names nobody counts as no answer, and is read again. */
export const identified =
  <T extends { id?: unknown }>(read: Reader<T>) =>
  (envelope: Envelope) => {
    const record = oneOf(read)(envelope)
    if (!record.id) throw unexpected()
    return record
  }

/** A reply's list, each record read in its shape. */
export const manyOf =
  <T>(read: Reader<T>) =>
  ({ data }: Envelope) =>
    listIn(read)(data) ?? []

/** Fixed fields with the caller's laid over them; a field that the caller leaves undefined keeps its fixed value. */
export const overlaid = (fixed: object, given: object = {}) => ({
  ...fixed,
  ...Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined)),
})

/** Which app asks, and for which of the broker's companies. */
export const thisApp = () => ({ applicationId: config.APPLICATION_ID, companyId: authStore.getState().companyId })

/** What the back end is told with each application; it sends the messages when the status is reached. */
export const newApplication = (messageMappings?: { statusId: number; messageId: number }[]) => ({
  appId: config.APPLICATION_ID,
  companyId: authStore.getState().companyId,
  appDate: new Date().toISOString(),
  messageMappings,
})

/** For operations whose caller gets nothing of the reply. */
export const nothing = { payload: () => undefined }
