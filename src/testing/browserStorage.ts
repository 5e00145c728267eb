const kept = new Map<string, string>()

/** The browser's own small storage, where its device id and its logs lie. */
export const browserStorage = {
  getItem: (key: string) => kept.get(key) ?? null,
  setItem: (key: string, text: string) => void kept.set(key, text),
  removeItem: (key: string) => void kept.delete(key),
  clear: () => kept.clear(),
}
global.localStorage = browserStorage as Storage
