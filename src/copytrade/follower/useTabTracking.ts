import { useTrackingIds } from '@/ui'

/** For `TextTabs`: copy trading tracks all tabs under one key, and tells them apart by their value. */
export function useTabTracking(componentName: string) {
  const idOf = useTrackingIds(componentName)
  return { idOf: () => idOf('tab'), fieldsOf: (value: string | number) => ({ customField1: String(value) }) }
}
