/*
 * Tests how bindPayout treats a second submission with the same key while the fate of the first is
 * open or the list couldn't be read. The overview's answers are given in order, "no answer" makes
 * a lookup fail, and setting the network to connected lets a waiting lookup go on. The calls of
 * send show whether anything was bound twice.
 */
import { beginChain } from '@/core/http/chain'
import { accountStageStore } from '@/core/state'
import { backEnd, network, settle } from '@/testing'
import { bindPayout } from './payoutBinding'

test('who goes back while a lost request is looked for binds nothing more', async () => {
  const overview = backEnd.data({ liveAccounts: [] })
  backEnd.on('GET /api/cs/client/overview', overview, 'no answer', overview)
  let isLeft = false
  const send = jest.fn(async () => ({ kind: 'lost' }) as const)
  const submit = () => {
    const run = { ...beginChain(), isLeft: () => isLeft }
    return bindPayout(run, { key: 'wallet T1', send, existsCodes: [], findIn: () => undefined })
  }
  await submit()
  // Not awaited yet: it waits for the network, which returns only further down, so awaiting it
  // here would hang the test.
  const again = submit()
  await settle()
  isLeft = true
  network.set({ isConnected: true })
  expect(await again).toBeUndefined()
  expect(send).toHaveBeenCalledTimes(1)
})

// The first submission succeeds in both cases though the overview gives no answer. The second
// waits for the list: with bank 7 in it findIn has a match and send stays at one call, while an
// empty list lets it send again, which makes two.
test.each([
  { what: 'nothing is bound twice meanwhile', banks: [{ id: 7 }], sent: 1 },
  { what: 'what was deleted meanwhile can be bound anew', banks: [], sent: 2 },
])('a success is told before the list can be read, and $what', async ({ banks, sent }) => {
  backEnd.on('GET /api/cs/client/overview', 'no answer', backEnd.data({ liveAccounts: [], banks }))
  const send = jest.fn(async () => ({ kind: 'done', data: 7 }) as const)
  const submit = () => {
    const run = { ...beginChain(), isLeft: () => false }
    return bindPayout(run, { key: 'wallet T1', send, existsCodes: [], findIn: ({ banks }) => banks?.[0] })
  }
  expect(await submit()).toBeTruthy()
  const again = submit()
  await settle()
  network.set({ isConnected: true })
  expect(await again).toBeTruthy()
  expect(send).toHaveBeenCalledTimes(sent)
  expect(accountStageStore.getState().accountOverview?.banks).toHaveLength(banks.length)
})
