import { useRouteName } from '@/ui'

/** Makes the tracking ids of a component's buttons: `<Button id={idOf('confirm')} />`. */
export function useIds(componentName: string) {
  const screenName = useRouteName()
  return (btnKey: string) => ({ screenName, componentName, btnKey })
}
