/*
 * Runs the load of the introducing broker's tree against scripted back-end answers and checks what
 * ends up in `ibHomeStore`. A load asks for the list of roots first and then for the search, so
 * the tests script both, and steer overtaking, log-out and repetition through the order of those
 * answers.
 */
import { accountStageStore, authStore, ibHomeStore } from '@/core/state'
import { backEnd } from '@/testing'
import { initCurrentSelectedIbAccount } from './ibHome'
import { clearUser } from './logOut'

test('shows the first root of the tree', async () => {
  backEnd.on('GET /api/cs/ae/list', backEnd.data([{ aeCode: '20', accountGroups: ['STD'] }, { aeCode: '100' }]))
  backEnd.on(
    'GET /api/cs/ae/search',
    backEnd.data([
      { aeCode: '100', name: 'Carla' },
      { aeCode: '101', parentCode: '100' },
    ]),
  )
  await initCurrentSelectedIbAccount()
  // `hasSub` is true because 101 names 100 as its parent. Root 20 isn't in the search result, so
  // it keeps just its code and groups.
  const first = { aeCode: '100', name: 'Carla', hasSub: true }
  expect(ibHomeStore.getState()).toMatchObject({
    aeNode: [first, { aeCode: '20', accountGroups: ['STD'] }],
    currentSelectedIb: first,
    newSelectedIb: { aeNodeData: first, forceUpdateIb: true },
  })
})

// Both answers leave no roots, so the load ends before the search.
test.each([backEnd.data([]), backEnd.refusal('CS-005')])('without roots nothing changes', async answer => {
  ibHomeStore.setState({ aeNode: [{ aeCode: '7' }] })
  backEnd.on('GET /api/cs/ae/list', answer)
  await initCurrentSelectedIbAccount()
  expect(ibHomeStore.getState()).toMatchObject({ aeNode: [{ aeCode: '7' }], newSelectedIb: undefined })
})

test.each([
  { what: 'somebody has logged out', step: () => authStore.getState().setAccessToken(''), shown: undefined },
  { what: 'it has been asked for again', step: initCurrentSelectedIbAccount, shown: 'newer' },
])('a tree doesn’t count when $what', async ({ step, shown }) => {
  const tree = (name: string) => backEnd.data([{ aeCode: '100', name }])
  // The step runs while the first search is still pending. In the second case the nested load
  // takes the answer 'newer' and finishes before 'late' arrives, which must not overwrite it.
  const late = async () => {
    await step()
    return tree('late')
  }
  authStore.setState({ accessToken: 'token' })
  backEnd.on('GET /api/cs/ae/list', backEnd.data([{ aeCode: '100' }]))
  backEnd.on('GET /api/cs/ae/search', late, tree('newer'))
  await initCurrentSelectedIbAccount()
  expect(ibHomeStore.getState().currentSelectedIb?.name).toBe(shown)
})

test("a node that the home tab hasn't taken yet doesn't wait for the next user", async () => {
  backEnd.on('GET /api/cs/ae/list', backEnd.data([{ aeCode: '100' }]))
  backEnd.on('GET /api/cs/ae/search', backEnd.data([{ aeCode: '100', name: 'Carla' }]))
  await initCurrentSelectedIbAccount()
  // Proves that the name was there, as the check after `clearUser` would also pass on a store that
  // was never filled.
  expect(JSON.stringify(ibHomeStore.getState())).toContain('Carla')
  clearUser()
  expect(JSON.stringify(ibHomeStore.getState())).not.toContain('Carla')
})

test('a tree that got no answer is asked for again without anybody doing anything', async () => {
  jest.useFakeTimers()
  // The repetition goes through `retryIbTree`, which loads only while the selected account is an
  // introducing broker's.
  accountStageStore.setState({
    selectedAccountCode: '1',
    accountOverview: { ibAccounts: [{ accountCode: '1' }], liveAccounts: [] },
  })
  backEnd.on('GET /api/cs/ae/list', 'no answer', backEnd.data([{ aeCode: '100' }]))
  backEnd.on('GET /api/cs/ae/search', 'no answer', backEnd.data([{ aeCode: '100', name: 'Carla' }]))
  initCurrentSelectedIbAccount()
  await jest.advanceTimersByTimeAsync(25_000)
  expect(ibHomeStore.getState().currentSelectedIb?.name).toBe('Carla')
  // A success must end the repetition: the count stays at two, one search without an answer and
  // one that brought Carla.
  await jest.advanceTimersByTimeAsync(25_000)
  expect(backEnd.calls('GET /api/cs/ae/search')).toHaveLength(2)
  jest.useRealTimers()
})
