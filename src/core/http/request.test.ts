/*
 * Checks the layer below the operations: the headers and address that go out, the network check
 * before sending, the time limit, and the handling of an expired log-in. Most tests read what
 * reached the fake back end; where the raw address or a stalled body matters, they spy on `fetch`
 * or replace it.
 */
import { appStore, authStore } from '@/core/state'
import { appendFile } from '@/platform/formFiles'
import { backEnd, network } from '@/testing'
import { copyTradeHttpRequest, handleApiAction, httpRequest } from './httpRequest'

const url = 'https://broker.test/x'
const CALL = 'GET /x'

test('each request says who asks and in which language, as things stand when it leaves', async () => {
  backEnd.on(CALL, {})
  authStore.setState({ accessToken: 'mine', copyTradeAccessToken: 'portal' })
  for (const locale of ['zh_tc', 'zh_cn', 'th'] as const) {
    appStore.setState({ locale })
    await httpRequest({ method: 'GET', url })
  }
  // With no token held, a header given by the caller still goes out, and a request without one
  // carries no `Authorization` at all.
  authStore.setState({ accessToken: '' })
  await httpRequest({ method: 'GET', url, header: { Authorization: 'Bearer given' } })
  await httpRequest({ method: 'GET', url })
  await copyTradeHttpRequest({ method: 'GET', url })
  const json = { 'Content-Type': 'application/json' }
  const own = { ...json, 'App-Version': expect.stringMatching(/^\d/) }
  expect(backEnd.calls().map(call => call.headers)).toEqual([
    { ...own, 'Accept-Language': 'zh-HK', Authorization: 'Bearer mine' },
    { ...own, 'Accept-Language': 'zh-CN', Authorization: 'Bearer mine' },
    { ...own, 'Accept-Language': 'en-US', Authorization: 'Bearer mine' },
    { ...own, 'Accept-Language': 'en-US', Authorization: 'Bearer given' },
    { ...own, 'Accept-Language': 'en-US' },
    { ...json, Authorization: 'Bearer portal' },
  ])
})

test('a form leaves its type to the client, and carries files with name and type', async () => {
  backEnd.on('POST /x', {})
  const data = new FormData()
  await appendFile(data, 'file1', { uri: 'data:image/png;base64,AAEC', name: 'front.png', type: 'image/png' })
  await httpRequest({ method: 'POST', url, data })
  // The client must write this header itself, because it names the boundary between the form's
  // parts.
  expect(backEnd.calls()[0]?.headers).not.toHaveProperty('Content-Type')
  const [sent] = backEnd.received('POST /x') as [FormData]
  const file = sent.get('file1') as File
  expect([file.name, file.type, file.size]).toEqual(['front.png', 'image/png', 3])
})

test('missing query values are left out, and a "$" stays', async () => {
  const ask = jest.spyOn(global, 'fetch')
  backEnd.on(CALL, {})
  // Only null and undefined are dropped, so 0 and the empty text stay. `URLSearchParams` turns "$"
  // into "%24", which is changed back afterwards.
  await httpRequest({ method: 'GET', url, params: { $top: 0, $filter: undefined, name: 'a & b', code: null, q: '' } })
  expect(ask.mock.calls[0]?.[0]).toBe(`${url}?$top=0&name=a+%26+b&q=`)
  ask.mockRestore()
})

test('a network that comes back within the check lets the request go on', async () => {
  jest.useFakeTimers()
  backEnd.on(CALL, backEnd.data(1))
  network.set({ isConnected: false })
  const reply = httpRequest({ method: 'GET', url })
  // Readings fall at 0, 500 and so on up to 2500 ms. The network returns at 2400, after the fifth,
  // so the sixth and last one finds it.
  await jest.advanceTimersByTimeAsync(2400)
  network.set({ isConnected: true })
  await jest.advanceTimersByTimeAsync(100)
  expect((await reply).status).toBe(200)
  jest.useRealTimers()
})

test('an answer that stops half-way is a time-out', async () => {
  jest.useFakeTimers()
  // This body never ends and ignores the abort signal, so only the race against the timer can
  // finish the request.
  const ask = jest.spyOn(global, 'fetch').mockResolvedValue({ text: () => new Promise(() => {}) } as Response)
  // The catch is attached at once, since the rejection comes while the clock is being advanced,
  // before anything awaits the reply.
  const reply = httpRequest({ method: 'GET', url, timeout: 5000 }).catch(String)
  await jest.advanceTimersByTimeAsync(5000)
  expect(await reply).toMatch('Network timeout')
  expect(jest.getTimerCount()).toBe(0)
  ask.mockRestore()
  jest.useRealTimers()
})

test('an expired log-in is told and acted on even where failures stay silent', () => {
  authStore.setState({ accessToken: 'held' })
  const failAction = jest.fn()
  const responseData = { rtnCode: 'ACS-003' }
  authStore.setState({ accessToken: 'held' })
  // One mock stands for both callbacks, so its single call, with an error report, also shows that
  // success wasn't reported.
  handleApiAction({ statusCode: 500, responseData, ignoreFailAlert: true, successAction: failAction, failAction })
  expect(failAction.mock.calls).toEqual([[{ errorMessage: expect.stringMatching(/ \(ACS-003\)$/) }]])
  expect(authStore.getState().needForceLogout).toMatchObject({ value: true })
})
