import { config } from '@/core/config'
import { domainStore } from '@/core/state'
import { isRecord, isText } from '@/core/util/is'
import type { Reader } from '@/core/util/shape'
import { numberIn } from '@/core/util/typed'
import * as envelope from '../wire'
import type { Paged } from './types'

const under = (root: string) => (path: string) => `${domainStore.getState().domain}${root}${path}`

/** Accounts, subscriptions, providers and their offers. */
export const social = under('/copytrade/socialtrading/api')
/** Histories and reports of one provider. */
export const history = under('/copytrade/rating/api')
/** The ranking. */
export const rating = (path = '') => under('/copytrade/api/rating/')(config.COPY_TRADE_RATING_WIDGET_ID + path)
export const widget = { widget_key: 'social_platform_ratings' }

/** A provider's picture. The portal names it by file name or by path; without one there is none to show. */
export const avatarAddress = (path?: string | null) => {
  const file = isText(path) && path.split('/').pop()
  return file ? under('/copytrade/files/avatars/')(file) : undefined
}

/** A reply that is a record; one without it is a failure, whatever its status says. */
export const oneOf =
  <T>(read: Reader<T>) =>
  (body: unknown) =>
    envelope.oneOf(read)({ data: body })
export const manyOf =
  <Item>(read: Reader<Item>) =>
  (body: unknown) =>
    envelope.manyOf(read)({ data: body })
export const itemsOf =
  <Item>(read: Reader<Item>) =>
  (body: unknown) =>
    manyOf(read)(isRecord(body) ? body.items : undefined)
export const pageOf =
  <Item>(read: Reader<Item>) =>
  (body: unknown): Paged<Item> => ({
    items: itemsOf(read)(body),
    count: isRecord(body) ? numberIn(body.count) : undefined,
    received: isRecord(body) && Array.isArray(body.items) ? body.items.length : 0,
  })
