/*
 * Presses a submit button twice at once, then once more, and counts the requests that reach the
 * fake back end after success, a refusal and a log-out.
 */
import { renderHook } from '@testing-library/react-native'
import { backEndOperation } from '@/core/http/operation'
import { endLogin } from '@/core/state/login'
import { act, backEnd } from '@/testing'
import { useOneRun } from './useOneRun'

const send = backEndOperation<{ step: number }, { id: number }>(({ step }) => ({
  method: 'POST',
  url: 'https://broker.test/steps',
  data: { step },
}))

// The id in the first reply becomes the second step, hence 1 then 7; the log-out comes while step
// 1 is being answered, so its good reply must not lead to step 7.
test.each([
  { first: () => backEnd.data({ id: 7 }), sent: [1, 7], when: 'all goes well' },
  { first: () => backEnd.refusal('CS-001'), sent: [1], when: 'the first step is refused' },
  { first: () => [endLogin(), backEnd.data({ id: 7 })][1] ?? {}, sent: [1], when: 'the user logs out meanwhile' },
])('two presses make one run, and the next press another, when $when', async ({ first, sent }) => {
  backEnd.on('POST /steps', first)
  const { result } = renderHook(useOneRun)
  const submit = () =>
    result.current.run(async ({ ask }) => {
      const made = await ask(send, { step: 1 })
      if (made) await ask(send, { step: made.data.id })
    })
  const steps = () => backEnd.received('POST /steps')
  await act(() => Promise.all([submit(), submit()]))
  expect(steps()).toEqual(sent.map(step => ({ step })))
  await act(submit)
  // A guard still held after a refusal or log-out would leave the count at 1 instead of 2.
  expect(steps()).toHaveLength(2 * sent.length)
})
