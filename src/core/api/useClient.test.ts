/*
 * Checks what callers of `clientApi` get for given replies: accounts split into brokers' and live
 * ones, a missing overview, and the block on a broker. Each test sets the reply for a route, runs
 * the operation and then looks at the callbacks or the toast.
 */
import { toastStore } from '@/core/toast'
import { backEnd } from '@/testing'
import { clientApi } from './useClient'

const OVERVIEW = 'GET /api/cs/client/overview'
/**
 * Type 1 alone makes a broker's account. Both samples need a code, since accounts without one are
 * dropped.
 */
const ib = { accountCode: '1', accountType: 1 }
const live = { accountCode: '2', accountType: 0 }

test.each([
  { data: { liveAccounts: [ib, live] }, overview: { liveAccounts: [live], ibAccounts: [ib] } },
  { data: { liveAccounts: [null, live], demoAccounts: null }, overview: { liveAccounts: [live], ibAccounts: [] } },
  { data: { demoAccounts: [] }, overview: { liveAccounts: [], ibAccounts: [], demoAccounts: [] } },
])('brokers’ accounts get a list of their own: $overview', async ({ data, overview }) => {
  backEnd.on(OVERVIEW, backEnd.data(data))
  const successAction = jest.fn()
  await clientApi.getClientOverview({ successAction })
  // `toEqual` passes over undefined keys, so a `demoAccounts` of null, read as undefined, needn't
  // be listed.
  expect(successAction.mock.calls).toEqual([[overview]])
})

test.each([
  { hiddenAlert: false, told: 'System Error occur' },
  { hiddenAlert: true, told: '' },
])('an overview without data is a failure ($told)', async ({ hiddenAlert, told }) => {
  backEnd.on(OVERVIEW, { status: 200 })
  const [successAction, failAction] = [jest.fn(), jest.fn()]
  await clientApi.getClientOverview({ hiddenAlert, successAction, failAction })
  expect(successAction).not.toHaveBeenCalled()
  // One call without arguments: hiding the alert silences the toast, not the callback.
  expect(failAction.mock.calls).toEqual([[]])
  expect(toastStore.getState().text).toBe(told)
})

// Even an empty object blocks; only null or undefined doesn't.
test.each([
  { data: {}, isBlocked: true },
  { data: null, isBlocked: false },
])('a broker is blocked when the reply has any data: $isBlocked', async ({ data, isBlocked }) => {
  backEnd.on('GET /api/cs/client/limitation/action', backEnd.data(data))
  const successAction = jest.fn()
  await clientApi.checkIBAccountLimitation({ requestBody: { targetId: '6', action: 'BLOCK_IB_REG' }, successAction })
  expect(successAction).toHaveBeenCalledWith(isBlocked)
})
