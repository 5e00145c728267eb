// The app's own client against the sandbox's portal: what one sends, the other must understand.
import { once } from 'node:events'
import { request, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { ClientOverview } from '../../src/core/api/types'
import { contents } from '../../src/core/api/useContents'
import { copyTrade } from '../../src/core/api/useCopyTrade'
import { config } from '../../src/core/config'
import { accountStageStore, authStore, domainStore } from '../../src/core/state'
import { toastStore } from '../../src/core/toast'
import '../backEnd/content'
import './portal'
import { makeServer, wrongCalls } from '../router'
import { logIn, users } from '../world/world'
import { serverIso } from './traders'

jest.setTimeout(30_000) // the ranking works out years of trades first

let server: Server
beforeAll(async () => {
  // Port 0 lets the system choose a free one. `logInAs` reads it back, which works only once the
  // server is listening, hence the wait.
  server = makeServer().listen(0)
  await once(server, 'listening')
})
// `void` keeps the server object from becoming the return value of the hook.
afterAll(() => void server.close())

/** Tests replace `fetch`; this one goes over the wire. */
const overTheWire = (url: string, { method, headers, body }: RequestInit = {}) =>
  new Promise((resolve, reject) => {
    // Counted in bytes, not characters: a Chinese character takes several bytes in UTF-8, and too
    // small a length would cut the body short. A call without a body says 0.
    const length = { 'content-length': String(Buffer.byteLength(String(body ?? ''))) }
    // `agent: false` gives each request a connection of its own, so that no idle one is left to
    // hold up closing the server.
    const sent = request(url, { method, headers: { ...(headers as object), ...length }, agent: false }, reply => {
      // The parts are joined before they are decoded, because a character of several bytes can be
      // split between two of them.
      const parts: Buffer[] = []
      reply.on('data', part => parts.push(part))
      // Only status, url, headers and text are provided. A client that begins to use more of a
      // response needs it added here.
      reply.on('end', () =>
        resolve({
          status: reply.statusCode,
          url,
          headers: new Headers(reply.headers as Record<string, string>),
          text: async () => Buffer.concat(parts).toString(),
        }),
      )
    })
    sent.on('error', reject).end(body ?? undefined)
  })

/**
 * Points the app's global state at the sandbox: settings, `fetch`, address, token and selected
 * account. Each test calls it first. The token for copy trading isn't touched, so a test that
 * needs one sets it itself.
 */
function logInAs(id: number, login: string) {
  const user = users.find(one => one.id === id)
  if (!user) throw new Error(`no user ${id}`)
  const liveAccounts = user.accounts.filter(({ isLive }) => isLive)
  config.COPY_TRADE_RATING_WIDGET_ID = '1'
  global.fetch = overTheWire as typeof fetch
  domainStore.setState({ domain: `http://localhost:${(server.address() as AddressInfo).port}` })
  authStore.setState({ accessToken: logIn(user, { identifier: 'EMAIL', value: user.email }).accessToken })
  accountStageStore.setState({
    selectedAccountCode: login,
    accountOverview: { liveAccounts, ibAccounts: [] } as ClientOverview,
  })
}

/** What an operation hands over; fails the test when it fails. */
const get = <Payload>(run: (record: { successAction: (data: Payload) => void; failAction: () => void }) => void) =>
  new Promise<Payload>((resolve, reject) =>
    run({ successAction: resolve, failAction: () => reject(new Error(toastStore.getState().text)) }),
  )

test('a log-in that the portal has never seen subscribes, changes its settings and leaves', async () => {
  logInAs(32, '210031')
  // An empty token is the answer for a log-in that isn't bound yet, which is where this test has
  // to start.
  expect(await copyTrade.getLastUpdateClient('210031')).toEqual({ authToken: '' })
  const ranking = await get(copyTrade.getRating)
  const providerId = ranking.items[0]?.profileId ?? 0
  // Both the password and the offer are wrong at first. The message about the password shows that
  // it is checked before the offer.
  const data = { externalLogin: 210031, externalPassword: 'wrong', providerId, offerId: 0 }
  await copyTrade.subscribeRegister({ data })
  expect(toastStore.getState().text).toBe('Invalid account or password')

  // A refusal after the password was taken leaves no bound log-in behind.
  await copyTrade.subscribeRegister({ data: { ...data, externalPassword: 'Korvel1' } })
  expect(toastStore.getState().text).toBe('Offer not found')

  const { items } = await get<{ items: { id: number }[] }>(record =>
    copyTrade.getBriefProviderOffers({ providerId, ...record }),
  )
  // The same log-in for the third time. Had the refused attempt stayed bound, `register` would
  // answer `ClientExternalDuplicated` here.
  const { id } = await get<{ id: number }>(record =>
    copyTrade.subscribeRegister({
      data: { ...data, externalPassword: 'Korvel1', offerId: items[0]?.id ?? 0 },
      ...record,
    }),
  )
  const tokens: string[] = []
  // Registering sets a delay of 3, so the first three questions bring no token and the fourth
  // does.
  for (let i = 0; i < 4; i++)
    await copyTrade.getCopyTradeToken({ accountCode: '210031', successAction: found => void tokens.push(found) })
  expect(tokens).toHaveLength(1)
  const [token] = tokens

  const strategy = { type: 'Fixed', direction: 'Direct', riskRatio: '0.5' }
  // The token is handed over by hand in these two calls, since the store doesn't have it until the
  // line after them.
  await get(record => copyTrade.updateSubscription({ subscriptionId: id, data: { strategy }, token, ...record }))
  await get(record => copyTrade.activateSubscription({ subscriptionId: id, activationStatus: true, token, ...record }))
  authStore.setState({ copyTradeAccessToken: token })
  // The ratio was sent as the text "0.5" and has to come back as the number 0.5.
  expect(await get(copyTrade.getSubscriptions)).toMatchObject([
    { id, activationStatus: true, strategy: { ...strategy, riskRatio: 0.5 } },
  ])
  await get(record => copyTrade.unsubscribe({ subscriptionId: id, keepPositions: false, ...record }))
  // An ended subscription stays in the portal's data but must no longer be listed.
  expect(await get(copyTrade.getSubscriptions)).toEqual([])
  // A call can get a usable answer and still have been malformed; the router's list of wrong calls
  // shows that.
  expect(wrongCalls()).toEqual([])
})

test("what a follower has copied this month agrees with the month's figures", async () => {
  logInAs(1, '210001')
  // This log-in was bound when the portal's world was made, so its token is there without
  // registering.
  const { authToken } = await copyTrade.getLastUpdateClient('210001')
  authStore.setState({ copyTradeAccessToken: authToken })
  const [{ id: subscriptionId } = { id: 0 }] = await get(copyTrade.getSubscriptions)
  const metrics = await get<{ totalProfit?: number; copiedPositions?: number }>(record =>
    copyTrade.getMetricsSubscription({ subscriptionId, ...record }),
  )
  // `top` is set high so that one page holds every copy; a cut list would make the sums below
  // differ.
  const positions = await get<{ items: { totalProfit?: number; closeTime?: string | null }[] }>(record =>
    copyTrade.getPositions({ subscriptionId, top: 999, skip: 0, ...record }),
  )
  // The month is taken from the server's time, as `metricsOf` does, not from the clock of the
  // machine.
  const month = serverIso(Date.now()).slice(0, 7)
  // Open positions count towards this month, just as they do in the portal's figures.
  const items = positions.items.filter(({ closeTime }) => !closeTime || closeTime.startsWith(month))
  // Makes sure that some copies are from earlier months; otherwise the filter could do nothing and
  // the test would still pass.
  expect(positions.items.length).toBeGreaterThan(items.length)
  expect(items).toHaveLength(metrics.copiedPositions ?? 0)
  // Positions that are still open move between the two answers.
  expect(items.reduce((sum, { totalProfit = 0 }) => sum + totalProfit, 0)).toBeCloseTo(metrics.totalProfit ?? 0, -2)
  expect(wrongCalls()).toEqual([])
})

test('content comes in the language of the interface', async () => {
  logInAs(1, '210001')
  authStore.setState({ companyId: '10' })
  const notes = await get<{ title?: string }[]>(record => contents.getAnnouncements({ limit: 10, ...record }))
  expect(notes).toHaveLength(10)
  const { data } = await get<{ data?: { items?: { article?: unknown[] } } }>(record =>
    contents.getTradingCentral({ product: 'gold,silver', productType: 'commodities', ...record }),
  )
  // The quotation mark belongs to the check: in JSON it shows that a text begins with these words,
  // not merely that it contains them.
  expect(JSON.stringify(data?.items?.article)).toContain('"Trading Strategy: ')
  // Nothing is compared here; `get` fails the test if the operation fails.
  await get(record => contents.getNotiSummary({ memberID: '1', ...record }))
  expect(wrongCalls()).toEqual([])
})
