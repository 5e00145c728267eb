/*
 * Drives the search for a back end from the outside: `start` mounts DomainProvider, and what it
 * passes to its two callbacks ends up in `told`. A test must fill `hosts` before it starts,
 * because the fetch wrapper looks a host up when the request is made. The wrapper also notes each
 * request in `asked`, so that the order of the search can be checked as well as its outcome.
 */
import { render } from '@testing-library/react-native'
import { config } from '@/core/config'
import { DomainProvider } from '@/core/start/DomainProvider'
import { authStore, domainStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import { act, backEnd, network } from '@/testing'

const { DOMAIN, DEFAULT_DOMAIN } = ASYNC_STORAGE_KEY
const ERROR = 'Connection issue detected, please contact customer support'

let told: { base?: string; error?: string }
let asked: string[]
/** What each host does with the two calls; a host that isn't named is dead. */
let hosts: Record<string, { list?: () => unknown; isAlive?: boolean }>

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'warn').mockImplementation()
  config.DEFAULT_API_URL = 'first.test,second.test'
  domainStore.setState({ domain: '' })
  told = {}
  asked = []
  const answer = global.fetch
  // The replies are registered by path, and all hosts share the same two paths. So the reply of
  // the host at hand is put in place just before its request is passed on.
  global.fetch = (async (input: string, init: RequestInit) => {
    const { host, pathname } = new URL(input)
    const isList = pathname.endsWith('/domain')
    asked.push(`${host}${isList ? '' : ' alive?'}`)
    const { list, isAlive } = hosts[host] ?? {}
    // For the check of life an empty reply is enough, since only its status counts. Undefined or
    // false becomes 'no answer' below.
    const known = isList ? list?.() : isAlive && {}
    backEnd.on(`GET ${pathname}`, (known || 'no answer') as never)
    return answer(input, init)
  }) as typeof fetch
})
afterEach(() => jest.useRealTimers())

async function start() {
  render(
    <DomainProvider
      setMt4Domain={base => Object.assign(told, { base })}
      setDomainError={error => Object.assign(told, { error })}
    />,
  )
  // A silent host is given up after 5 seconds, so a minute has room for twelve of them in a row.
  await act(() => jest.advanceTimersByTimeAsync(60_000))
}

test('the last host that answered is asked first, and the first living domain of its list is taken', async () => {
  await storeData(DOMAIN, 'last.test')
  await storeData(DEFAULT_DOMAIN, '["older.test","last.test"]')
  hosts = {
    'second.test': { list: () => backEnd.data(['dead.test', 'living.test', 'spare.test']) },
    'living.test': { isAlive: true },
  }
  await start()
  // last.test is both the stored host and in the stored list, yet is asked once. spare.test isn't
  // asked at all, as living.test comes before it.
  expect(asked).toEqual([
    'last.test',
    'older.test',
    'first.test',
    'second.test',
    'dead.test alive?',
    'living.test alive?',
  ])
  expect(told).toEqual({ base: 'https://living.test/mt4-gw', error: '' })
  expect(domainStore.getState().domain).toBe('https://living.test')
  // What is kept is the host that gave the list, not the domain that was chosen from it, and the
  // list whole, with its dead entry.
  expect([await getData(DOMAIN), await getData(DEFAULT_DOMAIN)]).toEqual([
    'second.test',
    '["dead.test","living.test","spare.test"]',
  ])
})

test.each([
  { name: 'an empty list', reply: () => backEnd.data([]) },
  { name: 'no list', reply: () => backEnd.data({ 0: 'a.test' }) },
  { name: 'a list with holes', reply: () => backEnd.data(['a.test', '']) },
  { name: 'an empty body', reply: () => ({}) },
  { name: 'a maintenance page', reply: () => ({ text: '<html>' }) },
  { name: 'another success', reply: () => ({ ...(backEnd.data(['a.test']) as object), status: 204 }) },
  { name: 'an expired log-in', reply: () => backEnd.refusal('ACS-017', 200, ['a.test']) },
  { name: 'silence', reply: () => 'never' },
])('$name counts for nothing: the next host is asked', async ({ reply }) => {
  // a.test is alive on purpose: if one of the lists that name it were accepted, the base would be
  // a.test and not second.test.
  hosts = {
    'first.test': { list: reply },
    'second.test': { list: () => backEnd.data(['second.test']), isAlive: true },
    'a.test': { isAlive: true },
  }
  await start()
  expect(told).toEqual({ base: 'https://second.test/mt4-gw', error: '' })
  expect(authStore.getState().needForceLogout.value).toBe(false)
})

test('without any host the user is told, and the stored hosts stay', async () => {
  await storeData(DEFAULT_DOMAIN, '{"damaged')
  await storeData(DOMAIN, 'last.test')
  hosts = {}
  await start()
  // The damaged list counts as none, so only the stored host and the built-in ones are left.
  expect(asked).toEqual(['last.test', 'first.test', 'second.test'])
  expect(told).toEqual({ base: '', error: ERROR })
  expect([await getData(DOMAIN), await getData(DEFAULT_DOMAIN)]).toEqual(['last.test', '{"damaged'])
})

test('a host that goes on giving an old list keeps nobody out', async () => {
  await storeData(DOMAIN, 'last.test')
  hosts = {
    'last.test': { list: () => backEnd.data(['dead.test']) },
    'first.test': { list: () => backEnd.data(['dead.test', 'living.test']) },
    'living.test': { isAlive: true },
  }
  await start()
  // dead.test is in both lists but is checked once: the search remembers the dead across hosts.
  expect(asked).toEqual(['last.test', 'dead.test alive?', 'first.test', 'living.test alive?'])
  expect(told).toEqual({ base: 'https://living.test/mt4-gw', error: '' })
  expect(await getData(DOMAIN)).toBe('first.test')
})

test('a list of dead domains and a lost network end in the same error', async () => {
  hosts = { 'first.test': { list: () => backEnd.data(['dead.test']) } }
  await start()
  expect(told).toEqual({ base: '', error: ERROR })
  // Emptied so that the second start can't pass on what the first one told.
  told = {}
  network.set({ isConnected: false })
  await start()
  expect(told).toEqual({ base: '', error: ERROR })
})
