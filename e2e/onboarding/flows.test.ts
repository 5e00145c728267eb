/*
 * Describes three ways through the account opening as data for `testFlows`. Each names its user,
 * the writing calls with their numbers, and a `walk` that passes each button that sends something
 * to `submit`, together with the element that shows success. Steps without a submission are
 * clicked directly or left to the helpers that the opening tests use too.
 */
import type { Page } from 'playwright-core'
import { pickPictures } from '../camera'
import { heading, proveByCode } from '../identity'
import { button } from '../logIn'
import {
  choose,
  confirmIdentity,
  fillQuestionnaire,
  headings,
  passDisclaimer,
  passInviteCode,
  seeStep,
  showDocument,
} from '../opening'
import { codes, type Submit, testFlows } from '../submitting'

/**
 * Several buttons of one name can be in the page at once; the last in document order is taken.
 */
const last = (page: Page, name: string | RegExp) => button(page, name).last()
const step = (page: Page, name: keyof typeof headings) => heading(page, headings[name])

/**
 * Without an outcome the disclaimer is expected; the default is built anew at each call, from that
 * call's page. A broker who still has contacts to confirm passes another heading.
 */
async function enterInvitation(page: Page, submit: Submit, inviteCode: string, outcome = step(page, 'disclaimer')) {
  await button(page, 'Complete Now').click()
  await page.getByPlaceholder(headings.inviteCode).fill(inviteCode)
  await submit(last(page, 'Next'), outcome)
}

async function showPassport(page: Page, submit: Submit, country?: string) {
  await passDisclaimer(page)
  await seeStep(page, 'document')
  if (country) await choose(page, 'Select your document issuing country', country)
  // Leads to the Camera button. It is run once here and also goes along as `retrace`, so that
  // `submit` has a way to get back to the camera.
  const openCamera = () => button(page, /^Passport/).click()
  await openCamera()
  await submit(button(page, 'Camera'), button(page, 'Edit'), { retrace: openCamera })
}

/** Up to the question whether the broker wants a live account too. */
async function reachBrokersChoice(page: Page) {
  await seeStep(page, 'commission')
  await page.getByText('FX', { exact: true }).waitFor() // the plan moves the button
  await last(page, 'Next').click()
  await page.getByRole('checkbox', { name: 'I accept the Terms of Service.' }).click()
  await last(page, 'Next').click()
}

// The numbers count calls, not presses: the first walk submits six times, while its list adds up
// to twelve writes.
testFlows({
  'account opening': {
    user: 'ben@korvel.test',
    writes: {
      'PATCH /api/as/basic-acc-open/:id': 2,
      'POST /api/as/acc-reg': 1,
      'POST /api/as/acc-reg/:id/id-doc/upload': 1,
      'PATCH /api/as/acc-reg/:id/personal-info': 1,
      'POST /api/as/acc-reg/:id/address-proof/upload': 1,
      'PATCH /api/as/acc-reg/:id/address-info': 1,
      'POST /api/as/acc-reg/update-trading-account': 2,
      'POST /api/qs/user-questionnaire': 2,
      'PATCH /api/as/acc-reg/:id/submit': 1,
    },
    makes: ['POST /api/as/acc-reg', 'PATCH /api/as/acc-reg/:id/submit'],
    async walk({ page, sandbox, submit }) {
      // Has to come before the walk reaches the passport, because the order settles how the
      // document is judged.
      await sandbox.order('/sandbox/document', { verifyResult: 'INVALID' })
      await enterInvitation(page, submit, 'CLIENT600100')
      await showPassport(page, submit, 'France')
      await button(page, 'Edit').click()
      await page.getByLabel('First Name').fill('Benoît')
      await button(page, 'Confirm').click()
      // The edit form has a Confirm button as well. Once Edit is back that form has closed, and
      // the next Confirm is the one that accepts the identity.
      await button(page, 'Edit').waitFor()
      await submit(button(page, 'Confirm'), page.getByRole('radio', { name: 'Utility Bill' }))
      await page.getByRole('radio', { name: 'Utility Bill' }).click()
      await button(page, 'Upload the side containing your address').click()
      // A screenshot of the page serves as the bill, so no picture file is needed.
      await pickPictures(page, () => button(page, 'Image Library').click(), { 'bill.png': await page.screenshot() })
      await submit(last(page, 'Next'), step(page, 'address'))
      await submit(button(page, 'Confirm'), step(page, 'questionnaire'))
      await fillQuestionnaire(page)
      await submit(last(page, 'Next'), step(page, 'completed'))
    },
  },
  "a broker's account, with both contacts to confirm": {
    user: 'fah@korvel.test',
    writes: {
      'PATCH /api/as/basic-acc-open/:id': 2,
      'POST /api/as/acc-reg': 1,
      'POST /api/as/acc-reg/:id/id-doc/upload': 1,
      ...codes(2),
      'POST /api/as/acc-update': 2,
      'PATCH /api/as/acc-reg/:id/submit': 1,
    },
    makes: ['POST /api/as/acc-reg', 'PATCH /api/as/acc-reg/:id/submit'],
    async walk({ page, submit }) {
      // This user confirms both contacts first, so the invitation leads to Mobile and the
      // disclaimer comes only after the second code.
      await enterInvitation(page, submit, 'BROKER600100', heading(page, 'Mobile'))
      await proveByCode(page, submit, 'Next', heading(page, 'Email'))
      // Replaces the address before its code is asked for, so the code belongs to the new one.
      await page.getByRole('textbox').fill('fah@example.test')
      await proveByCode(page, submit, 'Next', step(page, 'disclaimer'))
      // No country is given, so the one already selected stays.
      await showPassport(page, submit)
      await confirmIdentity(page)
      await reachBrokersChoice(page)
      await submit(button(page, /^Skip and complete/), step(page, 'completed'))
    },
  },
  "a broker's account with a live one": {
    user: 'ben@korvel.test',
    writes: { 'POST /api/as/acc-reg/:id/client-live-account': 1 },
    makes: ['POST /api/as/acc-reg/:id/client-live-account'],
    // Covers the road to the broker's choice with the plain helpers, which take no `submit`; the
    // walk is then the single press that opens the live account.
    async prepare(page) {
      await button(page, 'Complete Now').click()
      await passInviteCode(page, 'BROKER600100')
      await passDisclaimer(page)
      await showDocument(page)
      await confirmIdentity(page)
      await reachBrokersChoice(page)
    },
    // From there on it is a client's road.
    walk: ({ page, submit }) => submit(button(page, /^Open a live trading account/), step(page, 'questionnaire')),
  },
})
