import { Platform } from 'react-native'
import { thisLogin } from '@/core/state/login'
import { mayNotify } from '@/platform/permissions'
import { setBadge } from '@/platform/push'
import { storedReadIds } from './readIds'

/** How many inbox messages a client hasn't read yet; the app icon shows the same number. A guest has none. */
export async function calculateBadge(total: number, clientId?: string | number) {
  if (!clientId) return 0
  const holds = thisLogin()
  const read = await Promise.all([storedReadIds('PROMOTION', clientId), storedReadIds('ANNOUNCEMENT', clientId)])
  const unread = Math.max(0, total - (read[0]?.length ?? 0) - (read[1]?.length ?? 0))
  if (holds()) setCurrentBadge(unread) // after a log-out the icon is another user's
  return unread
}

/** Puts a number on the app icon; 0 takes it away. Without permission an Android icon never keeps one. */
export async function setCurrentBadge(count: number) {
  try {
    const isAllowed = await mayNotify()
    if (isAllowed || Platform.OS === 'android') await setBadge(isAllowed ? count : 0)
  } catch (error) {
    console.warn(`setCurrentBadge: ${error}`)
  }
}
