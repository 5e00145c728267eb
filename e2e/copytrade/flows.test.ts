/*
 * Feeds testFlows a table of copy-trading flows, keyed by title. An entry names the user who is
 * logged in, the writes expected of him with their counts, and a walk that drives the page. The
 * walk clicks its way to the deciding press and hands that press to submit, together with a
 * locator that shows when it has worked. Where an entry lists values, the walk receives one as
 * value and types or chooses it. Two flows end in submitToPortal, and the three that change an
 * existing copy begin with openCopy.
 */
import type { Page } from 'playwright-core'
import type { Sandbox } from '../harness'
import { button, logInsOf } from '../logIn'
import { choose, fillApplication, openTab, pickAvatar, see } from '../portal'
import { shown } from '../profile'
import { type Submit, testFlows } from '../submitting'

const lena = 'lena@korvel.test'

/** The portal asks a newcomer for the trading password; once that is accepted, the screen's own button goes on. */
async function submitToPortal(page: Page, sandbox: Sandbox, submit: Submit, name: string, outcome: string) {
  // More than one button on the page may bear this name, and a click on several matches throws, so
  // the last one is taken.
  await button(page, name).last().click()
  const password = page.getByPlaceholder('Enter MT4/MT5 Password')
  await password.fill((await logInsOf(sandbox)).password)
  // A repeated press may find either the password dialog or the screen beneath it. For the name
  // 'Copy' the pattern is ^(Confirm|Copy)$, which the button 'Copy orders' doesn't match.
  await submit(button(page, 'Confirm'), shown(page, outcome), {
    again: button(page, new RegExp(`^(Confirm|${name})$`)).last(),
  })
}

/**
 * Needs a user who already copies Golden Anchor. It ends on the Copy Settings tab, where the edit
 * button, the switch and the unsubscribe button are.
 */
async function openCopy(page: Page) {
  await openTab(page)
  await button(page, /^Copy orders/).click()
  await button(page, /^Golden Anchor.*P&L/).click()
  await page.getByRole('tab', { name: 'Copy Settings', exact: true }).click()
}

testFlows({
  subscribing: {
    user: lena,
    writes: { 'POST /subscriptions/register': 1, 'PATCH /subscriptions/:id': 2, 'POST /subscriptions/:id/activate': 1 },
    makes: ['POST /subscriptions/register'],
    values: ['Reverse', 'Direct'],
    leftAt: 'POST /subscriptions/register',
    async walk({ page, sandbox, submit, value }) {
      await openTab(page)
      await page.getByPlaceholder('Search Signal Sources').fill('golden a')
      await button(page, 'Golden Anchor').click()
      await button(page, /^Golden Anchor.*Copiers/).click()
      await button(page, 'Copy').last().click()
      await choose(page, 'Copy Direction', value)
      await page.getByRole('checkbox').click()
      await button(page, 'Next').click()
      await see(page, 'Confirm Copy Information')
      await submitToPortal(page, sandbox, submit, 'Copy', 'Copy Successful')
    },
  },
  'becoming a provider': {
    user: lena,
    writes: {
      'POST /providers/register': 1,
      'PATCH /providers/:id': 3,
      'POST /offers': 1,
      'PATCH /offers/:id': 2,
      'POST /providers/:id/avatar': 1,
    },
    makes: ['POST /providers/register', 'POST /offers'],
    values: ['Northern Lights', 'Southern Cross'],
    leftAt: 'POST /providers/register',
    async walk({ page, sandbox, submit, value }) {
      await fillApplication(page, value)
      await pickAvatar(page)
      await button(page, 'Next').click()
      await submitToPortal(page, sandbox, submit, 'Start as Provider', 'Application Successful')
    },
  },
  'a new account for the fees': {
    user: 'kenji@korvel.test',
    writes: { 'POST /accounts': 1, 'PATCH /providers/:id': 1 },
    makes: ['POST /accounts'],
    // Two presses are submitted here, one for each expected write: Confirm makes the account, and
    // Save then names it in the provider.
    async walk({ page, sandbox, submit }) {
      await page.getByRole('tab', { name: /^Copy/ }).click()
      await button(page, 'Signal Provider Details').click()
      await button(page, /Provider Information Settings$/).click()
      await page.getByRole('checkbox').click()
      const { password } = await logInsOf(sandbox)
      // Serves as the first approach and as the way back before a repeated press, so it starts
      // from the link and fills in the whole dialog anew.
      const fill = async () => {
        await page.getByRole('link', { name: 'a new account' }).click()
        // Looked for inside the dialog, because the screen behind it has a button with the same
        // beginning.
        const field = page.getByRole('dialog').getByRole('button', { name: /^Fee receiver account/ })
        await field.click()
        await button(page, '210024').click()
        await button(page, 'Fee receiver account, 210024').waitFor()
        await page.getByPlaceholder('Enter MT4/MT5 Password').fill(password)
      }
      await fill()
      await submit(button(page, 'Confirm'), button(page, 'Fee receiver account, 210024'), { retrace: fill })
      await submit(button(page, 'Save'), shown(page, 'Quick Summary'))
    },
  },
  'another copy strategy': {
    user: 'alice@korvel.test',
    writes: { 'PATCH /subscriptions/:id': 1 },
    makes: [],
    values: ['0.25', '0.5'],
    async walk({ page, submit, value }) {
      await openCopy(page)
      await button(page, 'Edit, Copy Strategy').click()
      await choose(page, 'Select Copy Method', 'Fixed')
      await page.getByLabel('Copy Trading Volume').fill(value)
      // The edit button is back once the form has closed, which is the sign that the save went
      // through.
      await submit(button(page, 'Save'), button(page, 'Edit, Copy Strategy'))
    },
  },
  'pausing a copy': {
    user: 'alice@korvel.test',
    writes: { 'POST /subscriptions/:id/activate': 1 },
    makes: [],
    // Pausing is counted under the activate call, so the same path serves both directions of the
    // switch. The switch itself merely brings up the question; the press on Pause submits, and a
    // repeat has to bring up the question again.
    async walk({ page, submit }) {
      await openCopy(page)
      const ask = () => page.getByRole('switch', { name: 'Copying' }).click()
      await ask()
      await submit(button(page, 'Pause'), page.getByRole('switch', { checked: false }), { retrace: ask })
      await see(page, 'Copy Paused')
    },
  },
  'cancelling a copy': {
    user: 'alice@korvel.test',
    writes: { 'DELETE /subscriptions/:id': 1 },
    makes: ['DELETE /subscriptions/:id'],
    async walk({ page, submit }) {
      await openCopy(page)
      await button(page, 'Unsubscribe').click()
      await page.getByRole('checkbox').click()
      await choose(page, 'Remaining Copies', 'Keep')
      // The settings screen and the confirmation both have an Unsubscribe button; the last one is
      // the confirmation's.
      await submit(button(page, 'Unsubscribe').last(), button(page, /^Copy orders/))
      // Reaching the list isn't enough: the cancelled copy must have left it as well.
      await button(page, /^Golden Anchor/).waitFor({ state: 'detached' })
    },
  },
})
