/*
 * Drives one GET operation against a scripted back end and checks what its caller notices: the
 * order of the callbacks, the toast's text and whether a forced log-out is asked for. A test sets
 * the held token and the answer first, then `run` passes recording callbacks and reads both stores
 * once the operation has resolved. Answers written as functions swap the token while the request
 * is under way, so the log-in it began under is over when the reply arrives. No renewal step is
 * registered here, so a renewal ends as refused.
 */
import { authStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd, network } from '@/testing'
import { backEndOperation } from './operation'

const operation = backEndOperation<{ id: number }, { name: string }>(({ id }) => ({
  method: 'GET',
  url: `https://broker.test/thing/${id}`,
}))

/**
 * `record` is spread last, so a test can add an `accessToken` or replace a callback.
 */
async function run(record: object = {}) {
  const steps: unknown[] = []
  await operation({
    id: 7,
    successAction: data => steps.push(data),
    failAction: () => steps.push('failed'),
    finalAction: () => steps.push('end'),
    ...record,
  })
  return { steps, told: toastStore.getState().text, isLogoutAsked: authStore.getState().needForceLogout.value }
}

// CS-017 comes with a 200 and still fails, because the return code decides: the held token counts
// as expired, its renewal is refused, and the reply goes on to the failure handling that asks for
// the log-out. A 204 has no body, so success hands over undefined.
test.each([
  { answer: backEnd.data({ name: 'x' }), steps: [{ name: 'x' }, 'end'], told: '', out: false },
  { answer: { status: 204 }, steps: [undefined, 'end'], told: '', out: false },
  { answer: backEnd.refusal('CS-017', 200), steps: ['failed', 'end'], told: /expired.* \(CS-017\)$/, out: true },
  { answer: backEnd.refusal('ACS-003', 500), steps: ['failed', 'end'], told: /authorized.* \(ACS-003\)$/, out: true },
  { answer: backEnd.refusal('PS-COF-017'), steps: ['failed', 'end'], told: /closed\. \(PS-COF-017\)$/, out: false },
  { answer: backEnd.refusal('XY-999'), steps: ['failed', 'end'], told: /^Operation failed.* \(XY-999\)$/, out: false },
  { answer: { status: 500, text: 'oops' }, steps: ['failed', 'end'], told: 'System Error occur', out: false },
  { answer: { status: 200, text: '<html>' }, steps: ['failed', 'end'], told: 'System Error occur', out: false },
  { answer: 'no answer' as const, steps: ['failed', 'end'], told: 'System Error occur', out: false },
])('what an answer leads to: $told', async ({ answer, steps, told, out }) => {
  authStore.setState({ accessToken: 'held' })
  backEnd.on('GET /thing/7', answer)
  const seen = await run()
  expect(seen.steps).toEqual(steps)
  expect(seen.told).toMatch(told)
  expect(seen.isLogoutAsked).toBe(out)
})

// Status and code are weighed together: AS-308 is a breakdown with 503 but a refusal with 500. On
// a breakdown `refused` isn't called, so the outcome keeps its initial "lost" and the caller knows
// that the work may have been done.
test.each([
  { answer: backEnd.refusal('ACS-010', 500), kind: 'lost' },
  { answer: backEnd.refusal('AS-308', 503), kind: 'lost' },
  { answer: backEnd.refusal('AS-308', 500), kind: 'refused' },
  { answer: backEnd.refusal('PS-BAL-010', 500), kind: 'refused' },
])('a service that has failed gives no verdict: $answer.status $answer.body.rtnCode', async ({ answer, kind }) => {
  backEnd.on('GET /thing/7', answer)
  expect((await operation({ id: 7 })).kind).toBe(kind)
})

test('a bare reply that refuses the token is an expiry, too', async () => {
  const bare = backEndOperation(() => ({ method: 'GET', url: 'https://broker.test/bare' }), { isBare: true })
  authStore.setState({ accessToken: 'held' })
  backEnd.on('GET /bare', backEnd.refusal('CS-017', 401))
  await bare({})
  expect(authStore.getState().needForceLogout.value).toBe(true) // since nobody can renew it here
})

// Only the held token can be renewed or cost the log-in. The guest sends none, and the second row
// sends one that differs from 'held'.
test.each([
  { who: 'a guest', held: '', sent: undefined },
  { who: 'a token of its own', held: 'held', sent: 'of a checked code' },
])('the expiry of $who is an ordinary failure', async ({ held, sent }) => {
  authStore.setState({ accessToken: held })
  backEnd.on('GET /thing/7', backEnd.refusal('ACS-017', 401))
  expect(await run({ accessToken: sent })).toMatchObject({
    told: expect.stringMatching(/expired/),
    isLogoutAsked: false,
  })
})

test('an expired answer to an older log-in logs nobody out', async () => {
  authStore.setState({ accessToken: 'old' })
  backEnd.on('GET /thing/7', () => {
    authStore.setState({ accessToken: 'new' })
    return backEnd.refusal('ACS-017', 401)
  })
  expect(await run()).toEqual({ steps: ['failed', 'end'], told: '', isLogoutAsked: false })
})

test('a late answer is a time-out, and a lost network is silent', async () => {
  jest.useFakeTimers()
  backEnd.on('GET /thing/7', 'never')
  const late = run()
  await jest.advanceTimersByTimeAsync(15_000)
  expect((await late).told).toBe('Network timeout, please try again.')

  toastStore.setState({ text: '' })
  network.set({ isConnected: false })
  const lost = run()
  // Six readings with five pauses of 500 ms between them: the network counts as lost after 2500
  // ms.
  await jest.advanceTimersByTimeAsync(2500)
  expect(await lost).toMatchObject({ steps: ['failed', 'end'], told: '' })
  expect(backEnd.calls()).toHaveLength(1)
  jest.useRealTimers()
})

// Even a success ends in `failAction`, since the log-in is checked before the reply is handled.
// The 500 without a code throws earlier, with a text, which `fail` drops because the log-in has
// ended.
test.each([backEnd.data({}), backEnd.refusal('XY-999'), { status: 500, text: 'oops' }])(
  'an answer to a former user is a failure without a message',
  async answer => {
    authStore.setState({ accessToken: 'old' })
    backEnd.on('GET /thing/7', () => {
      authStore.setState({ accessToken: 'new' })
      return answer
    })
    expect(await run()).toEqual({ steps: ['failed', 'end'], told: '', isLogoutAsked: false })
  },
)

test('a guest who is refused has nothing to log out of', async () => {
  backEnd.on('GET /thing/7', backEnd.refusal('ACS-003', 401))
  expect(await run()).toMatchObject({ told: expect.stringMatching(/ACS-003/), isLogoutAsked: false })
})

test('the expiry of a token that the caller brought along logs nobody out', async () => {
  authStore.setState({ accessToken: 'held' })
  backEnd.on('GET /thing/7', backEnd.refusal('ACS-017', 401))
  expect(await run({ accessToken: 'other' })).toMatchObject({ steps: ['failed', 'end'], isLogoutAsked: false })
})
