import type { Sensor } from '@/platform/biometrics'

const start = () => ({
  sensor: { available: true, type: 'FaceID' } as Sensor,
  /** The public key of the pair that it holds. */
  key: undefined as string | undefined,
  /** Whether the user passes the prompts. */
  isPassed: true,
  prompts: 0,
})
/** A phone's sensor and key store: `jest.mock('@/platform/biometrics', () => require('@/testing/biometrics'))` */
export const phone = start()
let keys = 0
beforeEach(() => void Object.assign(phone, start()))

export const sensor = async () => phone.sensor
export async function prompt() {
  phone.prompts += 1
  return phone.isPassed
}
export const hasKeys = async () => !!phone.key
export async function createKeys() {
  keys += 1
  phone.key = `key ${keys}`
  return phone.key
}
export async function deleteKeys() {
  phone.key = undefined
}
export const sign = async (text: string) => (phone.isPassed && phone.key ? `${text} signed by ${phone.key}` : undefined)
