/*
 * Walks an introducing broker through the flows that write something: making a client's link,
 * making a sub-IB's link after saving a plan, and deleting a plan. Each entry given to `testFlows`
 * lists its POST calls with their counts, and its `walk` goes up to the deciding press and hands
 * that to `submit` with the element that shows success. The flows share one user and selected
 * account, and the plan flows start from the same builder state.
 */
import type { Page } from 'playwright-core'
import { textbox } from '../identity'
import { button } from '../logIn'
import { choose } from '../profile'
import { testFlows, without } from '../submitting'
import { untilQuiet } from '../visit'

const asBroker = { user: 'carla@korvel.test', stored: { SELECTED_TRADE_ACCOUNT: '600100' } }

/**
 * The two waits hold back the next press until the figures and then the builder's default area are
 * on the screen.
 */
async function openBuilder(page: Page) {
  await page.getByTestId('deposits').getByText('$').waitFor()
  await button(page, 'IB account opening link').click()
  await button(page, 'area, South Africa').waitFor()
  await page.getByRole('textbox', { name: /^USD/ }).fill('1.5')
  await choose(page, /^Product/, 'Forex')
}
async function namePlan(page: Page, name: string) {
  await button(page, 'Save configuration').click()
  await textbox(page, 'name').fill(name)
}

testFlows({
  'an invitation link': {
    ...asBroker,
    writes: { 'POST /api/acs/token/generate': 1 },
    makes: [],
    values: ['Hong Kong', 'Thailand'],
    async walk({ page, submit, value }) {
      await page.getByTestId('deposits').getByText('$').waitFor()
      await button(page, 'Customer account opening link').click()
      await choose(page, /^area/, value)
      await submit(button(page, 'Create link'), page.getByTestId('invitation-code'))
    },
  },
  "a sub-IB's link, with its plan saved": {
    ...asBroker,
    writes: { 'POST /api/acs/preference': 1, 'POST /api/acs/token/generate': 1 },
    makes: [],
    values: ['Partners', 'Friends'],
    leftAt: 'POST /api/acs/preference',
    async walk({ page, submit, value }) {
      await openBuilder(page)
      // Kept as a function because it is needed twice: once before the first press, and as
      // `retrace`, which opens the dialog and fills in the name again.
      const name = () => namePlan(page, value)
      await name()
      await submit(button(page, 'Save'), button(page, `Import ${value}`), { retrace: name })
      await button(page, `Import ${value}`).click()
      await untilQuiet(page)
      await submit(button(page, 'Create link'), page.getByTestId('invitation-code'))
    },
  },
  'deleting a plan': {
    ...asBroker,
    writes: { 'POST /api/acs/preference': 1 },
    makes: [],
    // The plan to delete is made here, outside `walk`. Saving and deleting both post to the same
    // path, so the one write listed above is the deletion alone.
    async prepare(page) {
      await openBuilder(page)
      await namePlan(page, 'Partners')
      await button(page, 'Save').click()
      await button(page, 'Import Partners').waitFor()
    },
    async walk({ page, submit }) {
      await submit(button(page, 'Delete Partners'), without(page, 'Delete Partners'))
    },
  },
})
