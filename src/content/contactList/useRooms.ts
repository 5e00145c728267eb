/*
 * Holds the contact list's rooms, its search and filter, and its loading state. Gaining the focus
 * loads the rooms, and a timer repeats that while the focus lasts. The full list is kept and
 * narrowed on each render, so clearing the search needs no request.
 */
import { useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { type ChatRoom, messageApi } from '@/core/api/useMessage'
import { beginChain } from '@/core/http/chain'
import { useAccountStage } from '@/core/state'
import { POLL_MS, partiesOf } from '../chatRooms'

export function useRooms() {
  const clientId = useAccountStage(s => s.clientInfo?.id)
  const isFocused = useIsFocused()
  const [rooms, setRooms] = useState<ChatRoom[]>()
  const [search, setSearch] = useState('')
  const [filter, setFilter] = useState<'all' | 'unread'>('all')
  const [isAdding, setAdding] = useState(false)
  const [isRefreshing, setRefreshing] = useState(false)
  const [hasFailed, setFailed] = useState(false)

  // A failed request leaves the rooms in place and sets only the flag. A reply without data keeps
  // the held list, or starts an empty one. Without a client no request is made, and that isn't a
  // failure.
  const load = useCallback(async () => {
    const reply = clientId ? await beginChain().ask(messageApi.getContacts, { clientId }) : undefined
    if (reply) setRooms(held => reply.data ?? held ?? [])
    setFailed(!!clientId && !reply)
    setRefreshing(false)
  }, [clientId])

  useEffect(() => {
    if (isFocused) load()
  }, [isFocused, load])

  // biome-ignore lint/correctness/useExhaustiveDependencies: each reply, and whatever the user does, puts the next load off
  useEffect(() => {
    if (!isFocused) return
    const timer = setInterval(load, POLL_MS)
    return () => clearInterval(timer)
  }, [isFocused, load, rooms, search, filter, isAdding, isRefreshing])

  // Both conditions must hold. An empty search matches every name, and a missing unread count is
  // taken as 0.
  const isShown = (room: ChatRoom) =>
    partiesOf(room, clientId).other.name.toLowerCase().includes(search.toLowerCase()) &&
    (filter === 'all' || (room.unreadMessageCount ?? 0) > 0)

  return {
    clientId,
    /** Nothing until the first list has come. */
    rooms: rooms?.filter(isShown),
    load,
    search,
    setSearch,
    filter,
    setFilter,
    isAdding,
    setAdding,
    isRefreshing,
    hasFailed,
    refresh() {
      setRefreshing(true)
      return load()
    },
  }
}
