/*
 * Starts the app under bad conditions and waits for its tabs as proof that it got through: damaged
 * storage, a late or dead domain, and senseless reference data. Each test first puts the trouble
 * in place, in `localStorage` or by an order to the sandbox, and then reloads, because only a new
 * start meets it.
 */
import { ASYNC_STORAGE_KEY } from '../src/core/storage/keys'
import { browserTest } from './harness'

/** Under each key a value that is cut off, or that another program has left; the language decides what the tabs say. */
const damaged = (texts: string[]) =>
  Object.fromEntries(
    Object.keys(ASYNC_STORAGE_KEY)
      .filter(key => key !== 'LOCALE')
      .map((key, i) => [key, texts[i % texts.length] ?? '']),
  )

/**
 * The first and the last can't be parsed as JSON; the three between can, but give an array, a
 * nested object and a number.
 */
const values = ['{"a":', '[null]', '{"a":{"b":1}}', '7', 'sealed:AAAA']

browserTest('the app starts with damaged values in its storage', {}, async ({ page }) => {
  // Each turn shifts the list by one, so that after five turns every key has held every value. The
  // key at index 2 gets `values[(2 + 4) % 5]` in turn 4, which is `[null]`.
  for (let turn = 0; turn < values.length; turn++) {
    // From the second turn on, this is the check of the turn before; the wait after the loop
    // checks the last one.
    await page.getByRole('tab', { name: 'Home' }).waitFor()
    const stored = damaged([...values.slice(turn), ...values.slice(0, turn)])
    await page.evaluate(entries => {
      for (const [key, value] of entries) localStorage.setItem(key, value)
    }, Object.entries(stored))
    await page.reload()
  }
  await page.getByRole('tab', { name: 'Home' }).waitFor()
})

browserTest(
  'a back end that answers too late leads to the error page, and its retry into the app',
  {},
  async ({ page, sandbox }) => {
    await sandbox.fault({ call: 'GET /app/app-api/app/domain', kind: 'delay', ms: 6000 })
    await page.reload()
    await page.getByText('Connection issue detected, please contact customer support').waitFor()
    await page.getByRole('button', { name: 'Retry' }).click()
    await page.getByRole('tab', { name: 'Home' }).waitFor()
  },
)

browserTest('a dead domain in the list is passed over', {}, async ({ page, sandbox }) => {
  // The dead domain stands first, so the app has to get past it to reach the one that works.
  await sandbox.order('/sandbox/settings', { domains: ['dead.korvel.test', sandbox.url] })
  await page.reload()
  await page.getByRole('tab', { name: 'Home' }).waitFor()
})

const calls = [
  'GET /app/app-api/app/static-content',
  'GET /api/ss/bank/all',
  'GET /api/ss/bank/location',
  'GET /api/ss/application/data/phone-area-code',
  'GET /app/app-api/app/mem-setting/:id',
  'POST /app/app-api/app/mem-setting',
]
const faults = [
  { kind: 'reply' as const, body: { status: 200, data: 'odd' } },
  { kind: 'reply' as const }, // an empty body
  { kind: 'page' as const },
  { kind: 'garble' as const },
]

browserTest(
  'reference data and settings that make no sense leave the app usable',
  { user: 'alice@korvel.test' },
  async ({ page, sandbox }) => {
    for (const fault of faults) {
      for (const call of calls) await sandbox.fault({ call, times: 20, ...fault })
      await page.reload()
      await page.getByRole('tab', { name: 'My' }).click()
      await page.getByRole('tab', { name: 'My', selected: true }).waitFor()
      await page.waitForTimeout(1500) // the answers, and a second try
      await page.getByRole('tab', { name: 'Home' }).click()
      // What is left of the 20 faults of each call would otherwise mix with the next kind.
      await sandbox.endFaults()
    }
  },
)
