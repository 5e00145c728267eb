import { version } from '../../package.json'

export const appVersion = version
export const device = { system: 'web', systemVersion: '', model: '' }

/** A browser has no id of its own: the first start draws one and keeps it. */
export async function deviceId() {
  const key = 'DEVICE_ID'
  const found = localStorage.getItem(key)
  if (found) return found
  const fresh = Array.from(crypto.getRandomValues(new Uint8Array(8)), byte => byte.toString(16).padStart(2, '0')).join(
    '',
  )
  localStorage.setItem(key, fresh)
  return fresh
}

export const languageTag = (): string | undefined => globalThis.navigator?.language
