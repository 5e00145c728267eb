import { getData, removeData, storeData } from './storage'

/**
 * Keeps one value of a state holder in the storage. A text is stored as it is and anything else as JSON, while reading
 * expects JSON: a plain text, such as a token, is not restored here.
 */
export function storedField(key: string) {
  let isSet = false
  return {
    write(value: unknown) {
      isSet = true
      if (value == null) return removeData(key)
      return storeData(key, typeof value === 'string' ? value : JSON.stringify(value))
    },
    /** What was stored, or nothing when a value has been set meanwhile: that one wins. */
    async restore(parse: (text: string) => unknown = JSON.parse): Promise<{ value: unknown } | undefined> {
      const text = await getData(key)
      if (!text || isSet) return undefined
      try {
        return { value: parse(text) }
      } catch {
        return undefined
      }
    },
  }
}
