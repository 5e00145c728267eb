import { inOrder } from '@/core/util/inOrder'
import { getItem, removeItem, setItem } from '@/platform/keyValue'
import { seal, unseal } from '@/platform/vault'
import { CREDENTIAL_KEYS } from './keys'

const isCredential = (key: string) => CREDENTIAL_KEYS.includes(key)

export type Stored = { state: 'found'; text: string } | { state: 'absent' } | { state: 'locked' }

/** Texts that couldn't be written, as on a full disk. Until the app ends they count in place of what is stored. */
const unwritten = new Map<string, string>()

/** Tells a credential that is out of reach now (a locked key store) from one that isn't there. */
export const readStored = (key: string): Promise<Stored> =>
  inOrder(key, async () => {
    const kept = unwritten.get(key)
    if (kept !== undefined) return kept && isCredential(key) ? { state: 'locked' } : { state: 'found', text: kept }
    try {
      const text = await getItem(key)
      if (text === null) return { state: 'absent' }
      if (!isCredential(key)) return { state: 'found', text }
      const unsealed = await unseal(text)
      // An earlier version has stored it in the clear. It counts all the same where it can't be written.
      if (unsealed.state === 'plain' && text) {
        const sealing = seal(text).then(sealed => setItem(key, sealed))
        await sealing.catch(() => {})
      }
      return unsealed.state === 'locked' ? unsealed : { state: 'found', text: unsealed.text }
    } catch (error) {
      console.error(`getData error : ${key} ${error}`)
      return { state: isCredential(key) ? 'locked' : 'absent' }
    }
  })

/** The text stored under a key, or nothing when there is none or it can't be read. */
export async function getData(key: string) {
  const stored = await readStored(key)
  return stored.state === 'found' ? stored.text : undefined
}

export const storeData = (key: string, text: string) =>
  inOrder(key, async () => {
    try {
      // An empty credential says "none", and needs no cipher.
      await setItem(key, text && isCredential(key) ? await seal(text) : text)
      unwritten.delete(key)
    } catch (error) {
      unwritten.set(key, text)
      console.error(`storeData error : ${key} ${error}`)
    }
  })

export const removeData = (key: string) =>
  inOrder(key, async () => {
    unwritten.delete(key)
    try {
      await removeItem(key)
    } catch (error) {
      unwritten.set(key, '') // a log-out counts all the same
      console.error(`removeData error : ${key} ${error}`)
    }
  })

/** A stored JSON value that passes `isRight`; nothing when it is absent, damaged or of another form. */
export async function getJson<T>(key: string, isRight: (value: unknown) => value is T): Promise<T | undefined> {
  const text = await getData(key)
  if (!text) return undefined
  try {
    const value: unknown = JSON.parse(text)
    return isRight(value) ? value : undefined
  } catch {
    return undefined
  }
}
