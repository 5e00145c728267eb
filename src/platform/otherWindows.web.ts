/** Calls back when another window of the app has written one of these keys, and gives what ends this. */
export function onStoredElsewhere(keys: readonly string[], handle: () => void) {
  // The browser tells every window but the one that has written; without a key, all of them have gone.
  const listen = ({ key }: StorageEvent) => {
    if (key === null || keys.includes(key)) handle()
  }
  globalThis.addEventListener?.('storage', listen)
  return () => globalThis.removeEventListener?.('storage', listen)
}
