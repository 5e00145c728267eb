import { create } from 'zustand'
import { messageApi } from '@/core/api/useMessage'
import { beginChain } from '@/core/http/chain'
import { isAnswered } from '@/core/http/operation'
import { pause } from '@/core/util/pause'
import { POLL_MS } from '../chatRooms'
import { appendMessage, byAge, type ChatItem, itemOf } from './chatItems'

const PAGE_SIZE = 15

/** Messages are missing before the one `from`, back to one of those that were held `before` the gap was found. */
type Gap = { from: number; before: Set<number>; isLoading?: boolean }

const oldestOf = (page: ChatItem[]) => page.reduce((a, b) => (byAge(a, b) < 0 ? b : a)).id

/**
 * The messages of one room. The newest page, older pages and the pages that fill a gap may all be on their way at once,
 * and come in any order.
 */
export function createMessageFeed(roomId: number) {
  const { ask, tell, holds } = beginChain()
  const store = create(() => ({ messages: [] as ChatItem[], hasLoaded: false, isLoadingOlder: false }))
  const gaps = new Set<Gap>()
  const marked = new Set<number>()
  const newestPages = { asked: 0, merged: 0 }
  let running = 0
  let hasMore = true
  let isOlderWanted = false
  let isEnded = false

  const heldIds = () => new Set(store.getState().messages.map(({ id }) => id))
  const merge = (page: ChatItem[]) =>
    store.setState(({ messages }) => ({ messages: appendMessage(messages, page), hasLoaded: true }))

  async function fetchPage(startMessageId?: number) {
    if (isEnded) return undefined
    running += 1
    const reply = await ask(messageApi.getMessage, { id: roomId, startMessageId, limit: PAGE_SIZE })
    running -= 1
    const page = isEnded ? undefined : reply?.data?.map(itemOf)
    // A page may repeat the message that it starts from.
    if (page?.every(({ id }) => id === startMessageId)) hasMore = false
    return page
  }

  async function fill(gap: Gap) {
    if (gap.isLoading) return
    gap.isLoading = true
    const page = await fetchPage(gap.from)
    gap.isLoading = false
    if (!page) return // the next poll asks again
    merge(page)
    const isClosed = !page.length || oldestOf(page) === gap.from || page.some(({ id }) => gap.before.has(id))
    if (isClosed) return void gaps.delete(gap)
    gap.from = oldestOf(page)
    await fill(gap)
  }

  function takeNewest(page: ChatItem[], turn: number) {
    const before = heldIds()
    const isApart = store.getState().hasLoaded && page.length >= PAGE_SIZE && !page.some(({ id }) => before.has(id))
    // Overtaken by a later one, it would leave a gap on its newer side; the pages back from the later one bring it.
    if (isApart && turn < newestPages.merged) return
    if (isApart) gaps.add({ from: oldestOf(page), before })
    newestPages.merged = Math.max(newestPages.merged, turn)
    merge(page)
  }

  async function loadOlderIfWanted() {
    const oldest = store.getState().messages.at(-1)
    if (!isOlderWanted || !hasMore || running || !oldest) return
    store.setState({ isLoadingOlder: true })
    const page = await fetchPage(oldest.id)
    store.setState({ isLoadingOlder: false })
    if (!page) return // the next poll asks again
    isOlderWanted = false
    merge(page)
  }

  async function loadNewest() {
    newestPages.asked += 1
    const turn = newestPages.asked
    const page = await fetchPage()
    if (page) takeNewest(page, turn)
    await Promise.all([...gaps].map(fill))
    await loadOlderIfWanted()
  }

  return {
    store,
    loadNewest,
    /**
     * Looks for a message whose sending got no answer, as soon as the newest page can be read. Somebody who has left the
     * room by then is told the truth too.
     */
    async findLost(isIt: (message: ChatItem) => boolean) {
      while (holds()) {
        const read = await tell(messageApi.getMessage, { id: roomId, limit: PAGE_SIZE })
        if (read.kind === 'refused') return undefined
        if (read.kind === 'done' && read.data) return read.data.map(itemOf).find(isIt)?.id
        await pause(POLL_MS)
      }
    },
    /** The reader has reached the oldest end. While another request runs, the page follows that one. */
    loadOlder() {
      isOlderWanted = true
      return loadOlderIfWanted()
    },
    /** Tells the server, once for each, that the other user's messages have been shown; again where no answer came. */
    async markRead(ownId: number) {
      const unread = store.getState().messages.filter(({ id, user }) => user.id !== ownId && !marked.has(id))
      const messageIds = unread.map(({ id }) => id)
      for (const id of messageIds) marked.add(id)
      if (!messageIds.length) return
      const answer = await tell(messageApi.markMessageAsRead, { contactId: roomId, messageIds })
      if (!isAnswered(answer)) for (const id of messageIds) marked.delete(id)
    },
    /** Nothing follows the requests that are on their way. */
    end() {
      isEnded = true
    },
  }
}
