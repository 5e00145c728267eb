import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { AppState } from 'react-native'
import { areNoticesAllowed } from '@/platform/permissions'

/** Whether the phone lets the app show notifications; nothing until it has said so. */
export function useNoticePermission() {
  const [isAllowed, setAllowed] = useState<boolean>()
  const isFocused = useIsFocused()
  // After every render, and after a visit to the phone's settings. The same answer renders nothing.
  useEffect(() => {
    if (!isFocused) return
    const check = () => areNoticesAllowed().then(setAllowed, () => setAllowed(false))
    check()
    const returns = AppState.addEventListener('change', state => state === 'active' && check())
    return () => returns.remove()
  })
  return isAllowed
}
