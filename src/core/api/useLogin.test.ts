/*
 * Checks the log-in and user calls against a simulated back end: the requests they send, the
 * messages they show and what they write to the error log. The log is watched through a spy that
 * each test using it restores at its end, and the auth store supplies the company and token that a
 * call falls back on.
 */
import { errorLog } from '@/core/http/errorLog'
import { authStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd } from '@/testing'
import { loginApi } from './useLogin'
import { userApi } from './useUser'

const LOGIN = 'POST /api/acs/login'
const told = () => toastStore.getState().text
const byCode = { type: 'OTP', identifier: 'EMAIL', email: 'ann@korvel.test', phone: '', password: '123456' } as const

test('a log-in goes to the chosen company', async () => {
  authStore.setState({ companyId: '10' })
  backEnd.on(LOGIN, backEnd.data({ accessToken: 'new' }))
  await loginApi.login({ requestBody: { companyId: 20, ...byCode } })
  // The store holds company 10, but the request names 20, and the caller's choice has to win.
  expect(backEnd.received(LOGIN)).toMatchObject([{ companyId: 20, type: 'OTP' }])
})

// The same code ACS-110 reads differently by the tries left: with 2 the text invites another try,
// with 0 it must not begin with "Incorrect". The code stands at the end in each case.
test.each([
  {
    answer: backEnd.refusal('ACS-110', 400, { remainVerifyCount: 2 }),
    message: /^Incorrect .*try again\. \(ACS-110\)$/,
  },
  { answer: backEnd.refusal('ACS-110', 400, { remainVerifyCount: 0 }), message: /^(?!Incorrect).* \(ACS-110\)$/ },
  { answer: backEnd.refusal('ACS-102'), message: /\(ACS-102\)$/ },
])('a refused log-in tells $message', async ({ answer, message }) => {
  const file = jest.spyOn(errorLog, 'addErrorLog')
  backEnd.on(LOGIN, answer)
  await loginApi.login({ requestBody: byCode })
  expect(told()).toMatch(message)
  // The arrays must be equally long, so this also proves that the refusal was logged just once.
  expect(file.mock.calls).toMatchObject([[{ type: 'crm', httpStatus: 400 }]])
  file.mockRestore()
})

test('a refused renewal is silent, and logs out nobody who may have logged in since', async () => {
  authStore.setState({ accessToken: 'held' })
  backEnd.on(LOGIN, backEnd.refusal('ACS-017', 401))
  await loginApi.loginByRefreshToken({ requestBody: { refreshToken: 'old' } })
  // A 401 must not raise the forced log-out here, since the refused token may belong to an earlier
  // log-in than the one now held.
  expect([authStore.getState().needForceLogout.value, told()]).toEqual([false, ''])
})

test('contacts go out as the back end wants them', async () => {
  authStore.setState({ companyId: '10' })
  // Without a company in the record, the 10 from the store goes into the path. The address is
  // percent-encoded, as its slash would otherwise split the path; its capitals stay.
  await userApi.checkEmailDuplicate({ email: 'A+b/c@Korvel.test' })
  await userApi.checkMobileDuplicate({ phone: '852-51234567', companyId: 20 })
  // Here the e-mail address is put in lower case, and the empty phone is left out of the query.
  await userApi.getUserCompanyList({ lang: 'en-US', phone: '', email: 'Ann@Korvel.test' })
  const calls = backEnd.calls().map(({ path, query }) => [path, query])
  expect(calls).toEqual([
    ['/api/acs/check-email/10/A%2Bb%2Fc%40Korvel.test', {}],
    ['/api/acs/check-mobile/20/852-51234567', {}],
    ['/api/acs/user/company-list', { lang: 'en-US', email: 'ann@korvel.test' }],
  ])
})

test('the record of a failed identity check has no signature', async () => {
  const file = jest.spyOn(errorLog, 'addErrorLog')
  backEnd.on('GET /api/acs/info-with-checking', backEnd.refusal('ACS-018'))
  await userApi.getAuthenticatedUserWithChecking({ identifier: 'SIGNATURE', signature: 'signed' })
  expect(backEnd.calls()[0]?.query).toEqual({ identifier: 'SIGNATURE', signature: 'signed' })
  expect(file.mock.calls).toMatchObject([
    [{ apiErrorCode: 'ACS-018', systemReturnMsg: expect.stringContaining('params=') }],
  ])
  // The signature does go out with the request, but the logged parameters must not contain it.
  expect(file.mock.calls[0]?.[0]?.systemReturnMsg).not.toContain('signed')
  file.mockRestore()
})

test.each([
  { status: 'success', isChanged: true },
  { status: 'pending', isChanged: false },
])('a new password counts when the reply says "$status": $isChanged', async ({ status, isChanged }) => {
  authStore.setState({ accessToken: 'held' })
  backEnd.on('POST /api/acs/reset-password', { body: { status, rtnCode: null } })
  const successAction = jest.fn()
  const requestBody = { password: 'Secret1', confirmPassword: 'Secret1' }
  await userApi.resetPassword({ accessToken: 'of the code', requestBody, successAction })
  // Both replies reach the success callback; its argument alone says whether the password has
  // changed.
  expect(successAction).toHaveBeenCalledWith(isChanged)
  // The token passed in goes out, not the one in the store.
  expect(backEnd.calls()[0]?.headers.Authorization).toBe('Bearer of the code')
})
