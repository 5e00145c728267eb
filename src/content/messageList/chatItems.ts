import dayjs from 'dayjs'
import { type ChatMessage, photoAddressOf } from '@/core/api/useMessage'

/** A message as the chat view shows it: a text, or the address of a picture. */
export type ChatItem = {
  id: number
  text: string
  image?: string
  /** 0 where the message has no readable time. */
  createdAt: number
  user: { id?: number; name?: string }
}

export const itemOf = ({ id, content, sendDatetime, sendUserId, sendUsername }: ChatMessage): ChatItem => ({
  id,
  text: content ?? '',
  image: content ? undefined : photoAddressOf(id),
  createdAt: dayjs(sendDatetime ?? null).valueOf() || 0,
  user: { id: sendUserId, name: sendUsername },
})

/** Newest first. Peers give whole seconds, within which the ids count upwards. */
export const byAge = (a: ChatItem, b: ChatItem) => b.createdAt - a.createdAt || b.id - a.id

/**
 * Each id once, in its newest form, newest first; of one second, by the id. What hasn't changed keeps its identity,
 * the list included, so that a poll without news renders nothing.
 */
export function appendMessage(held: ChatItem[], added: ChatItem[]) {
  const byId = new Map(held.map(item => [item.id, item]))
  const news = added.filter(item => JSON.stringify(item) !== JSON.stringify(byId.get(item.id)))
  if (!news.length) return held
  for (const item of news) byId.set(item.id, item)
  return [...byId.values()].sort(byAge)
}
