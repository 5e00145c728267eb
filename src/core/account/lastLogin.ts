/*
 * Stores how the user identified himself at log-in, one key for each field, and puts it together
 * again for a later load. `loadClient` writes the identity it is given, and reads the stored one
 * when it gets none.
 */
import type { LoginIdentity } from '@/core/api/types'
import { getData, LAST_LOGIN_KEY, removeData, storeData } from '@/core/storage'

const keys = {
  identifier: LAST_LOGIN_KEY.LAST_LOGIN_IDENTIFIER,
  email: LAST_LOGIN_KEY.LAST_LOGIN_EMAIL,
  phone: LAST_LOGIN_KEY.LAST_LOGIN_PHONE,
  signature: LAST_LOGIN_KEY.LAST_LOGIN_SIGNATURE,
}

export const keepLastLogin = ({ identifier, email, phone, signature }: LoginIdentity) => {
  // A missing field removes its key, so that nothing of an earlier log-in mixes with this one.
  const keep = (key: string, text?: string) => (text ? storeData(key, text) : removeData(key))
  return Promise.all([
    keep(keys.identifier, identifier),
    keep(keys.email, email),
    keep(keys.phone, phone),
    keep(keys.signature, signature),
  ])
}

/** How the last log-in said who the user is; nothing where the proof, such as a signature, can't be read. */
export async function readLastLogin(): Promise<LoginIdentity | undefined> {
  const read = async (key: string) => (await getData(key)) || undefined
  const [identifier, email, phone, signature] = await Promise.all([
    read(keys.identifier),
    read(keys.email),
    read(keys.phone),
    read(keys.signature),
  ])
  // The identifier decides which field must be there: 'PHONE' with just an email stored gives
  // undefined.
  if (identifier === 'PHONE' && phone) return { identifier, email, phone, signature }
  if (identifier === 'EMAIL' && email) return { identifier, email, phone, signature }
  if (identifier === 'SIGNATURE' && signature) return { identifier, email, phone, signature }
}
