/*
 * Checks that `once` doesn't make a thing twice when an answer is lost, the thing exists already,
 * or presses overlap. A small create and read operation stand in for a real flow, and the order of
 * POST and GET calls shows whether a press looked first or sent at once. What a press leaves in
 * doubt is kept under the key, outside the press itself, so a later press can pick it up.
 */
import { endLogin } from '@/core/state/login'
import { toastStore } from '@/core/toast'
import { backEnd, settle } from '@/testing'
import { held } from '@/testing/account'
import { beginChain } from './chain'
import { once } from './once'
import { backEndOperation } from './operation'

const create = backEndOperation<{ name: string }, { id: number }>(({ name }) => ({
  method: 'POST',
  url: 'https://broker.test/things',
  data: { name },
}))
const read = backEndOperation<object, { id: number } | undefined>(() => ({
  method: 'GET',
  url: 'https://broker.test/things',
}))
/**
 * The default begins a new chain for each press, as a form that was opened again would.
 */
const press = (chain = beginChain()) =>
  once({
    chain,
    key: 'thing',
    // `quiet` carries the `existsCodes`, so that the operation leaves such a refusal to `once`,
    // which shows it only if the look finds nothing.
    send: quiet => chain.tell(create, { name: 'x', ...quiet }),
    find: () => chain.tell(read, {}),
    existsCodes: ['AS-300'],
  })
const sent = () => backEnd.calls().map(({ method }) => method)
const made = { data: { id: 7 } }

// The lost POST leaves a doubt, so the second press starts with GET. A found thing ends it there,
// a success without data clears the doubt and allows another POST, and a failed GET keeps the
// doubt and sends nothing.
test.each([
  { when: 'it was made all the same', there: backEnd.data({ id: 7 }), second: made, calls: ['POST', 'GET'] },
  { when: 'it was never made', there: backEnd.data(undefined), second: made, calls: ['POST', 'GET', 'POST'] },
  { when: 'nobody can tell', there: 'no answer' as const, second: undefined, calls: ['POST', 'GET'] },
])('the press after a lost answer looks first: $when', async ({ there, second, calls }) => {
  backEnd.on('POST /things', 'no answer', backEnd.data({ id: 7 }))
  backEnd.on('GET /things', there)
  expect(await press()).toBeUndefined()
  // Clears what the first press told, so that the last check sees the second press alone.
  toastStore.setState({ text: '' })
  expect(await press()).toEqual(second)
  expect(sent()).toEqual(calls)
  expect(toastStore.getState().text).toBe(second ? '' : 'System Error occur')
})

test.each([
  { owner: 'the user', there: { id: 7 }, result: made, told: /^$/ },
  { owner: 'somebody else', there: undefined, result: undefined, told: /AS-300/ },
])('"exists already" goes on with what belongs to $owner', async ({ there, result, told }) => {
  backEnd.on('POST /things', backEnd.refusal('AS-300'))
  backEnd.on('GET /things', backEnd.data(there))
  expect(await press()).toEqual(result)
  expect(toastStore.getState().text).toMatch(told)
})

test('a press from a form that was opened again gets what the first one makes', async () => {
  const late = held(backEnd.data({ id: 7 }))
  backEnd.on('POST /things', late.answer)
  const both = Promise.all([press(), press()])
  // Lets the first POST get as far as its held answer, while the second press waits for the
  // running one.
  await settle()
  late.release()
  expect(await both).toEqual([made, made])
  expect(sent()).toEqual(['POST'])
})

test('a doubt ends with the log-in', async () => {
  backEnd.on('POST /things', 'no answer', backEnd.data({ id: 8 }))
  await press()
  // The kept entry belongs to the old log-in and is replaced, so the next press sends without a
  // GET.
  endLogin()
  expect(await press()).toEqual({ data: { id: 8 } })
  expect(sent()).toEqual(['POST', 'POST'])
})

test('a flow of several steps goes on with what it has made, and a press from a form opened again has the last word', async () => {
  const values: string[] = []
  const late = held(backEnd.data({}))
  const save = backEndOperation<{ value: string }>(({ value }) => {
    values.push(value)
    return { method: 'PATCH', url: 'https://broker.test/things', data: { value } }
  })
  backEnd.on('POST /things', backEnd.data({ id: 7 }))
  backEnd.on('GET /things', backEnd.data({ id: 7 }))
  // One reply per save: "refused" fails, "first" is held back, "second" succeeds.
  backEnd.on('PATCH /things', backEnd.refusal('AS-1'), late.answer, backEnd.data({}))
  const pressWith = (value: string, chain = beginChain()) =>
    once({
      chain,
      key: 'thing',
      send: quiet => chain.tell(create, { name: 'x', ...quiet }),
      find: () => chain.tell(read, {}),
      // `ask` gives an object after a success, even one without a payload, and nothing after a
      // failure.
      finish: async () => !!(await chain.ask(save, { value })),
    })
  expect(await pressWith('refused')).toBeUndefined()
  // Both go on with the thing that the refused press made: "first" finds it by GET and saves, then
  // "second" looks again and saves its own value. No further POST is needed.
  const both = Promise.all([pressWith('first'), pressWith('second')])
  await settle()
  expect(values).toEqual(['refused', 'first'])
  late.release()
  expect(await both).toEqual([made, made])
  expect(values).toEqual(['refused', 'first', 'second'])
  expect(sent().filter(method => method === 'POST')).toHaveLength(1)

  // The finished flow has cleared the doubt, so this press makes a new thing.
  expect(await pressWith('anew')).toEqual(made)
  expect(sent().filter(method => method === 'POST')).toHaveLength(2)
})
