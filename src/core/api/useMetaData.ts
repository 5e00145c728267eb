/*
 * Reads the lists that forms choose from, such as banks and phone areas. Three of the reads share
 * a retry loop around a silent request, while the application data is asked for once and reports
 * its own failure. Both ways reject a reply that isn't a list.
 */
import { backEndUrl } from '@/core/http/base'
import { backEndOperation, type Callbacks } from '@/core/http/operation'
import type { Bank, BankLocation, PhoneArea } from '@/core/state'
import { isRecord } from '@/core/util/is'
import { pause } from '@/core/util/pause'
import { listIn, type Reader, record, texts } from '@/core/util/shape'
import { unexpected } from './wire'

/**
 * Counts the tries after the first: a read that keeps failing makes four requests, with three
 * pauses between them.
 */
const RETRIES = 3

/** Reads a list, and up to three more times a second apart while that fails. `finalAction` runs after each try. */
function retryingRead<Entry>(path: string, entryIn: Reader<Entry>) {
  const read = backEndOperation<object, Entry[]>(() => ({ method: 'GET', url: backEndUrl(path) }), {
    isSilent: true,
    outlivesLogin: true,
    payload: ({ data }) => listIn(entryIn)(listOf(data)) ?? [],
  })
  // `failAction` is taken out of the record so that the caller hears of a failure once, after the
  // last try. The promise resolves without a value either way.
  return async ({ failAction, ...record }: Callbacks<Entry[]>) => {
    for (let retry = 0; retry <= RETRIES; retry++) {
      if (retry) await pause(1000)
      let hasFailed = false
      await read({
        ...record,
        failAction: () => {
          hasFailed = true
          if (retry === RETRIES) failAction?.()
        },
      })
      if (!hasFailed) return
    }
  }
}

/**
 * Throwing makes a malformed reply count as a failed try, whereas an empty list passes. Entries
 * that aren't objects are dropped; the cast checks no fields.
 */
function listOf<Entry>(data: unknown) {
  if (!Array.isArray(data)) throw unexpected()
  return data.filter(isRecord) as Entry[]
}

const bankIn: Reader<Bank> = record(texts('code', 'name', 'location'), texts('swiftCode'))
const locationIn: Reader<BankLocation> = record(texts('location', 'name'), {})
const areaIn: Reader<PhoneArea> = record(texts('name', 'areaCode'), {})

export const metaDataApi = {
  getBankMetaData: retryingRead('/api/ss/bank/all', bankIn),
  getBankLocationMetaData: retryingRead('/api/ss/bank/location', locationIn),
  getPhoneAreaCode: retryingRead('/api/ss/application/data/phone-area-code', areaIn),
  /** A list of the application forms, by its type; "N" is that of the nationalities. */
  getApplicationData: backEndOperation<{ type?: string }, Record<string, unknown>[], { errorMessage: string }>(
    ({ type = 'N' }) => ({ method: 'GET', url: backEndUrl('/api/ss/application/data/all'), params: { type } }),
    { isSilent: true, payload: ({ data }) => listOf(data), told: ({ report }) => report },
  ),
}
