/*
 * Drives useBiometrics against a fake phone and a fake back end, then compares the flag and
 * identifier in authStore with the key pair on the phone. The cases cover enrolment, withdrawal,
 * the check that clears a stale enrolment, and another screen or log-in coming in between. The
 * phone and the stores are shared by the cases, so beforeEach puts back the client and the
 * permission.
 */
import { renderHook } from '@testing-library/react-native'
import { Platform } from 'react-native'
import { config } from '@/core/config'
import { accountStageStore, authStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd, settle } from '@/testing'
import { held, offerAccount } from '@/testing/account'
import { phone } from '@/testing/biometrics'
import { useBiometrics } from './useBiometrics'

jest.mock('@/platform/biometrics', () => require('@/testing/biometrics'))
const mockPermission = jest.fn()
const mockSettings = jest.fn()
// Jest lifts this call above the imports, so the factory can run before the two constants are set.
// The arrows read them only when called.
jest.mock('@/platform/permissions', () => ({
  requestFaceRecognition: () => mockPermission(),
  openAppSettings: () => mockSettings(),
}))

const ENROL = 'POST /api/acs/user/biometrics'
const WITHDRAW = 'DELETE /api/acs/user/biometrics/7'
const client = { id: 7, companyId: 10, email: 'ann@korvel.test', mobileNoArea: '852', mobileNo: '51234567' }
/**
 * What enrol builds from `client`: id becomes userId, and area and number are joined by a hyphen.
 */
const identifier = { userId: 7, companyId: 10, email: 'ann@korvel.test', mobile: '852-51234567' }
const told = () => toastStore.getState().text
/**
 * Each call renders a hook of its own, as a separate screen would: two results share the queue for
 * the key pair, but not isBusy.
 */
const use = () => renderHook(useBiometrics).result.current
const seen = () => {
  const { biometricsEnabled, biometricsIdentifier } = authStore.getState()
  return { isEnabled: biometricsEnabled, identifier: biometricsIdentifier, hasKey: !!phone.key }
}
const enrolled = { isEnabled: true, identifier, hasKey: true }
const none = { isEnabled: false, identifier: undefined, hasKey: false }

function isEnrolled() {
  phone.key = 'an old key'
  authStore.setState({ biometricsEnabled: true, biometricsIdentifier: identifier })
}

beforeEach(() => {
  accountStageStore.setState({ clientInfo: client })
  mockPermission.mockResolvedValue('granted')
  mockSettings.mockClear()
})

test('an enrolment waits for the withdrawal that another screen has begun', async () => {
  isEnrolled()
  const answer = held(backEnd.data(null))
  backEnd.on(WITHDRAW, answer.answer)
  backEnd.on(ENROL, backEnd.data(null))
  const [menu, offer] = [use(), use()]
  // withdraw doesn't await its queued step, so this resolves and the flag is off while the back
  // end's answer is still held.
  expect(await menu.enrollBiometric(false)).toBe(false)
  expect(seen().isEnabled).toBe(false)
  const enrolment = offer.enrollBiometric(true)
  await settle()
  // The one prompt is the withdrawal's. The enrolment waits behind it in changingKeys and has
  // neither asked the user nor sent a key.
  expect([phone.prompts, backEnd.calls(ENROL).length]).toEqual([1, 0])
  answer.release()
  expect(await enrolment).toBe(true)
  // Had the two overlapped, the withdrawal's deleteKeys could have removed the new key pair;
  // hasKey shows that it is still there.
  expect(seen()).toEqual(enrolled)
  expect(backEnd.received(ENROL)).toEqual([{ publicKey: phone.key, userId: 7 }])
})

test.each([
  { what: 'an accepted key', answer: backEnd.data(null), end: enrolled, message: /successfully enabled/ },
  { what: 'a refused key', answer: backEnd.refusal('ACS-128'), end: none, message: /\(ACS-128\)$/ },
  { what: 'no answer', answer: 'no answer' as const, end: none, message: /./ },
  { what: 'a cancelled prompt', isPassed: false, end: none, message: /enable failed$/ },
  { what: 'no client record', clientInfo: undefined, end: none, message: /^$/ },
  { what: 'a blocked permission', permission: 'blocked', end: none, message: /^$/, opensSettings: true },
  { what: 'no permission to be had', permission: 'unavailable', end: none, message: /unavailable on this device/ },
  // Phones with a fingerprint sensor know no permission for it.
  { what: 'a fingerprint', permission: 'unavailable', type: 'TouchID', answer: backEnd.data(null), end: enrolled },
])('an enrolment with $what', async ({ answer = backEnd.data(null), end, message = /./, ...given }) => {
  backEnd.on(ENROL, answer)
  phone.isPassed = given.isPassed ?? true
  phone.sensor = { available: true, type: given.type ?? 'FaceID' }
  // Looks for the field, not its value: the row gives undefined on purpose, and a truth test would
  // take that for a row without the field.
  if ('clientInfo' in given) accountStageStore.setState({ clientInfo: undefined })
  if (given.permission) mockPermission.mockResolvedValue(given.permission)
  expect(await use().enrollBiometric(true)).toBe(end.isEnabled)
  expect(seen()).toEqual(end)
  expect(told()).toMatch(message)
  expect(mockSettings).toHaveBeenCalledTimes(given.opensSettings ? 1 : 0)
})

test('a client’s record that the start didn’t get is read at the press', async () => {
  offerAccount()
  backEnd.on(ENROL, backEnd.data(null))
  authStore.setState({ accessToken: 'held' })
  accountStageStore.setState({ clientInfo: undefined })
  expect(await use().enrollBiometric(true)).toBe(true)
  expect(seen()).toMatchObject({ isEnabled: true, identifier: { userId: 7 } })
})

test('the phone is withdrawn also when the back end refuses', async () => {
  isEnrolled()
  backEnd.on(WITHDRAW, backEnd.refusal('ACS-128'))
  expect(await use().enrollBiometric(false)).toBe(false)
  // The promise resolves before the refusal is dealt with, and the key pair goes only in that
  // later step.
  await settle()
  expect(seen()).toEqual(none)
})

test.each([
  { what: 'nothing has changed', end: enrolled, available: true },
  { what: 'the key pair has gone', key: undefined, end: none, available: true },
  { what: 'another client has logged in', clientInfo: { id: 8 }, end: none, available: true },
  { what: 'nobody has logged in yet', clientInfo: undefined, end: enrolled, available: true },
  { what: 'the sensor is locked', sensor: { available: false, error: 'locked out' }, end: enrolled, available: true },
  { what: 'there is no sensor', sensor: { available: false, error: 'none' }, end: enrolled, available: false },
])('the check of an enrolled phone when $what', async ({ end, available, ...given }) => {
  isEnrolled()
  if ('key' in given) phone.key = undefined
  if ('clientInfo' in given) accountStageStore.setState({ clientInfo: given.clientInfo })
  if (given.sensor) phone.sensor = given.sensor
  // "locked out" matches the hook's pattern for errors that leave a sensor usable. "none" doesn't,
  // so the check returns before it looks for a stale enrolment, and this one stays.
  expect((await use().checkBiometrics()).available).toBe(available)
  expect(seen()).toEqual(end)
})

test('a browser has a sensor in development builds alone', async () => {
  const system = jest.replaceProperty(Platform, 'OS', 'web')
  expect(await use().checkBiometrics()).toEqual({ available: false })
  const env = jest.replaceProperty(config, 'env', 'dev')
  expect(await use().checkBiometrics()).toMatchObject({ available: true })
  system.restore()
  env.restore()
})

test('no key is sent for a client who has gone while the phone was asking', async () => {
  backEnd.on(ENROL, backEnd.data(null))
  // The token changes after enrollBiometric has begun its chain, so the later request belongs to a
  // log-in that is over.
  mockPermission.mockImplementation(async () => {
    authStore.getState().setAccessToken('of another log-in')
    return 'granted'
  })
  // With an available sensor of another type, mayUseSensor returns without asking for the
  // permission, and the change of log-in would never happen.
  phone.sensor = { available: true, type: 'FaceID' }
  expect(await use().enrollBiometric(true)).toBe(false)
  // The key pair was made before the request, so hasKey is false only because enrol deletes it
  // again.
  expect([backEnd.calls(ENROL), seen()]).toEqual([[], none])
})
