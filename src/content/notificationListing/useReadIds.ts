/*
 * Keeps the read ids of one inbox in step between screen, storage and badge. Readings from storage
 * happen on focus and on reload, while markRead adds ids on screen first and stores them after.
 * The ref holds the newest list for both, and numbered readings keep an older result from
 * overwriting a newer one.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { calculateBadge } from '@/core/push/badge'
import { type Inbox, readIdsKey, storedReadIds } from '@/core/push/readIds'
import { accountStageStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { storeData } from '@/core/storage'
import { numbered } from '@/core/util/latest'

const clientId = () => accountStageStore.getState().clientInfo?.id

/** Which messages of an inbox the client has read on this phone. */
export function useReadIds(inbox: Inbox, given: number[] = []) {
  const [readIds, show] = useState(given)
  const held = useRef(readIds) // a second press can come before the next render
  const [readings] = useState(numbered)

  // Of several readings only the latest may show its result. Nothing stored means an empty list,
  // which also replaces the ids given at the start.
  const reload = useCallback(async () => {
    const id = clientId()
    if (!id) return
    const isLatest = readings.next()
    const stored = await storedReadIds(inbox, id)
    if (!isLatest()) return
    held.current = stored ?? []
    show(held.current)
  }, [inbox, readings])
  useFocusEffect(useCallback(() => void reload(), [reload]))

  // Held [30] plus [25, 30] becomes [30, 25]: order stays and repeats vanish. The login is checked
  // again after each wait, so one client's badge is never set for the next.
  const markRead = async (ids: number[]) => {
    const id = clientId()
    if (!id) return
    const holds = thisLogin()
    readings.end() // a reading on its way lacks these
    held.current = [...new Set([...held.current, ...ids])]
    show(held.current)
    await storeData(readIdsKey(inbox, id), JSON.stringify(held.current))
    if (!holds()) return
    const badge = await calculateBadge(accountStageStore.getState().inboxSummaryTotal, id)
    if (holds()) accountStageStore.getState().setAccountBadge(badge)
  }

  return { readIds, reload, markRead }
}
