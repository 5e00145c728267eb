/*
 * Submits the closure form against a fake back end and follows what comes after: the alert, the
 * button and the request to log out. One test covers acceptance, the other two kinds of refusal.
 */
import { authStore, systemContextStore } from '@/core/state'
import { backEnd, press, renderScreen } from '@/testing'
import { ann, button, logInClient, told, type } from '@/testing/identity'
import { AccountDeleteReason } from './AccountDeleteReason'

const CLOSE = 'POST /api/as/user-close'
/**
 * Reads the store at each call, since the alert changes during a test.
 */
const alert = () => systemContextStore.getState().systemAlert

/**
 * Types a single space, which has to enable the button that was disabled while the field was
 * empty.
 */
async function submit(answer: ReturnType<typeof backEnd.data>) {
  backEnd.on(CLOSE, answer)
  logInClient(ann)
  renderScreen('ACCOUNT_DELETE_REASON', AccountDeleteReason)
  expect(button('Submit')).toBeDisabled()
  type('Please provide the reason for closing the account', ' ')
  await press('Submit')
}

test('a blank is a reason; the log-out waits for the alert, and the form takes no second closure', async () => {
  await submit(backEnd.data(null))
  expect(backEnd.received(CLOSE)).toMatchObject([{ clientUserId: '7', companyId: '10', reason: ' ' }])
  expect(button('Submit')).toBeDisabled()
  expect(authStore.getState().needForceLogout.value).toBe(false)
  // Stands for the press on the alert's button; until then nobody is logged out.
  alert()?.onConfirmBtnClick?.()
  expect(authStore.getState().needForceLogout.value).toBe(true)
})

// AS-378 opens an alert and leaves no other message; AS-308 on a first submission is told without
// an alert.
test.each([
  { code: 'AS-378', title: 'Close Account', message: /^$/ },
  { code: 'AS-308', title: undefined, message: /already exists\. \(AS-308\)$/ },
])('the refusal $code is told, and logs nobody out', async ({ code, title, message }) => {
  await submit(backEnd.refusal(code))
  expect(alert()?.title).toBe(title)
  expect(told() ?? '').toMatch(message)
  alert()?.onConfirmBtnClick?.()
  expect(authStore.getState().needForceLogout.value).toBe(false)
  expect(button('Submit')).toBeEnabled()
})
