/*
 * Runs the two contact screens against a fake back end and checks which calls go out, with what
 * content, and where the user ends up. The common path is a typed number and code, a press on
 * Confirm, then the verify, update and client calls in that order. Tests change one answer, or
 * hold it back, to see that a later step neither runs on stale input nor after a failure.
 */
import { accountStageStore, authStore } from '@/core/state'
import { act, backEnd, fireEvent, openRoute, press, renderScreen } from '@/testing'
import { held } from '@/testing/account'
import { ann, button, logInClient, runOn, told, type } from '@/testing/identity'
import { UpdateEmail, UpdateMobile } from './UpdateContact'

const SEND = 'POST /api/acs/otp/send'
const VERIFY = 'POST /api/acs/otp/verify'
const UPDATE = 'POST /api/as/acc-update'
const CLIENT = 'GET /api/cs/client/7'
const EMAIL = 'Please enter a new email address'
const NUMBER = 'Please enter the phone number'

/**
 * PERSONAL_INFO is put in as a further route, so that a finished change has a screen to return to.
 */
function openMobile() {
  renderScreen('UPDATE_NEW_MOBILE', UpdateMobile, undefined, ['PERSONAL_INFO'])
  type(NUMBER, '13800138000')
  type('Verification code', '123456')
}

beforeEach(() => {
  logInClient(ann)
  // Null data is still a success here: the change goes by whether the check was accepted and uses
  // no token from it.
  for (const call of [SEND, VERIFY, UPDATE]) backEnd.on(call, backEnd.data(null))
  // The record read after the binding already has the new number, while the logged-in one still
  // has the old. That is how a test can tell that the store was refreshed.
  backEnd.on(CLIENT, backEnd.data({ ...ann, mobileNoArea: '86', mobileNo: '13800138000' }))
})

// Only a plain `false` lets a code go out. With `null` it is unknown whether the number is taken,
// so nothing is sent and an error is shown.
test.each([
  { isTaken: false, sent: [{ action: 'VERIFY', receiver: '86-13800138000', receiverType: '2' }], message: /^$/ },
  { isTaken: true, sent: [], message: /^Account already linked/ },
  { isTaken: null, sent: [], message: /^System Error/ },
])('only a free contact gets a code (taken: $isTaken)', async ({ isTaken, sent, message }) => {
  backEnd.on('GET /api/acs/check-mobile/10/86-13800138000', backEnd.data(isTaken))
  openMobile()
  await press('Get Code')
  expect(backEnd.received(SEND)).toMatchObject(sent)
  expect(told() ?? '').toMatch(message)
})

test('the number that was verified is bound, whatever is typed meanwhile', async () => {
  // Holding the answer keeps the run waiting inside the check, which leaves time to type another
  // number before the binding is sent.
  const verified = held(backEnd.data('proof'))
  backEnd.on(VERIFY, verified.answer)
  openMobile()
  fireEvent.press(button('Confirm'))
  await runOn()
  type(NUMBER, '13900139000')
  verified.release()
  await runOn()
  expect(backEnd.received(VERIFY)).toMatchObject([{ receiver: '86-13800138000', otp: '123456' }])
  // The old value is from the logged-in record, the new one from the moment of the press:
  // 86-13800138000, although the field reads 13900139000 by now.
  const updateItemList = [{ updateType: 'mobile', oldData: '852-51234567', newData: '86-13800138000' }]
  expect(backEnd.received(UPDATE)).toMatchObject([{ updateItemList, userId: '7', clientUserId: '7', companyId: '10' }])
  expect(accountStageStore.getState().clientInfo?.mobileNo).toBe('13800138000')
  expect([openRoute()?.name, told()]).toEqual(['PERSONAL_INFO', 'Binding successful'])
})

test('a contact is never bound to somebody who has logged in since the press', async () => {
  const verified = held(backEnd.data('proof'))
  backEnd.on(VERIFY, verified.answer)
  openMobile()
  fireEvent.press(button('Confirm'))
  await runOn()
  // A new access token stands for another login while the check is still open. The answer that
  // comes afterwards must not carry the run on to the update.
  act(() => authStore.getState().setAccessToken('other'))
  verified.release()
  await runOn()
  expect(backEnd.calls(UPDATE)).toEqual([])
})

// The counts stand for verify, update and client read. A refused update gives 1, 1, 0: a refusal
// is a clear answer, so the client isn't read to find out what happened.
test.each([
  { failing: VERIFY, calls: [1, 0, 0] },
  { failing: UPDATE, calls: [1, 1, 0] },
  { failing: CLIENT, calls: [1, 1, 1] },
])('a failure of $failing ends the change, and the screen stays', async ({ failing, calls }) => {
  backEnd.on(failing, backEnd.refusal('AS-001'))
  openMobile()
  await press('Confirm')
  expect([VERIFY, UPDATE, CLIENT].map(call => backEnd.calls(call).length)).toEqual(calls)
  expect(told()).toMatch(/\(AS-001\)$/)
  expect(openRoute()?.name).toBe('UPDATE_NEW_MOBILE')
  expect(button('Confirm')).toBeEnabled()
})

test.each([
  ['', EMAIL],
  ['ann@', 'Invalid email format'],
])('the address "%s" is not sent', async (email, message) => {
  renderScreen('UPDATE_NEW_EMAIL', UpdateEmail)
  type(EMAIL, email)
  await press('Confirm')
  expect(told()).toBe(message)
  expect(backEnd.calls(VERIFY)).toEqual([])
})

test('after a refused binding a spent code is not checked again, but it proves no other number', async () => {
  const pressAgain = async () => {
    await act(() => new Promise<void>(done => setTimeout(done, 1050))) // a button takes one press a second
    await press('Confirm')
  }
  backEnd.on(UPDATE, backEnd.refusal('AS-001'))
  openMobile()
  await press('Confirm')
  await pressAgain()
  expect([VERIFY, UPDATE].map(call => backEnd.calls(call).length)).toEqual([1, 2])

  // The other number differs from the proven one, so the code is checked again. That check is
  // refused, hence verify goes from 1 to 2 while update stays at 2.
  backEnd.on(VERIFY, backEnd.refusal('ACS-110'))
  type(NUMBER, '13900139000')
  await pressAgain()
  expect([VERIFY, UPDATE].map(call => backEnd.calls(call).length)).toEqual([2, 2])
})
