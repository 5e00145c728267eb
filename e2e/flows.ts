// Every flow that submits something, in groups that run side by side.
import assert from 'node:assert/strict'
import type { Locator, Page } from 'playwright-core'
import { pickPictures } from './camera'
import type { Sandbox } from './harness'
import { heading, openPersonal, textbox } from './identity'
import { button, logInsOf, openLogin, typeContact } from './logIn'
import {
  choose as chooseInWizard,
  confirmIdentity,
  fillQuestionnaire,
  headings,
  passDisclaimer,
  passInviteCode,
  seeStep,
  showDocument,
} from './opening'
import { choose as chooseOnPortal, fillApplication, openTab, pickAvatar, see } from './portal'
import { choose, fillBankAccount, openProfile, shown } from './profile'
import type { Flow, Submit } from './submitting'
import { untilQuiet } from './visit'

const alice = 'alice@korvel.test'
const lena = 'lena@korvel.test'
/**
 * Spread into the flows that start on a broker's account, so that the app opens with that account
 * selected.
 */
const asBroker = { user: 'carla@korvel.test', stored: { SELECTED_TRADE_ACCOUNT: '600100' } }

/**
 * Screens and dialogs can lie over one another with buttons of the same name. A click on several
 * matches throws, so this takes the last in the page.
 */
const last = (page: Page, name: string | RegExp) => button(page, name).last()
/**
 * Matches while seconds are being counted, as in 'Resend(59)', and not a plain 'Resend'. That
 * makes it the sign that a code has been sent.
 */
const countdown = (page: Page) => button(page, /^Resend\(\d+\)$/)

/** From the button that has a code sent, to what the right code leads to. */
async function proveByCode(page: Page, submit: Submit, sender: string, outcome: Locator) {
  // The first press may already have led to the code's own screen, so a repeat uses the Get Code
  // button there and not the sender.
  await submit(last(page, sender), countdown(page), { again: last(page, 'Get Code') })
  await textbox(page, 'Verification code').fill('123456')
  // This press has the code checked. One run through here thus accounts for one send and one
  // verify, which is what codes(1) expects.
  await submit(last(page, 'Next'), outcome)
}
/**
 * Also used as the outcome of proveByCode: the field appears once the code has been accepted.
 */
const newPassword = (page: Page) => page.getByPlaceholder('6-15 chars')
async function typeNewPassword(page: Page) {
  await newPassword(page).fill('Fresh12')
  await page.getByPlaceholder('Please enter the password again').fill('Fresh12')
}
/**
 * For a user who has nothing bound for deposits yet, as the offer to go and bind something is what
 * it clicks. It ends where a wallet or a bank account can be added.
 */
async function openFunding(page: Page) {
  await openProfile(page)
  await last(page, 'Deposit').click()
  await button(page, 'Go to Bind').click()
}
/** The portal asks a newcomer for the trading password; once that is accepted, the screen's own button goes on. */
async function submitToPortal(page: Page, sandbox: Sandbox, submit: Submit, name: string, outcome: string) {
  await last(page, name).click()
  await page.getByPlaceholder('Enter MT4/MT5 Password').fill((await logInsOf(sandbox)).password)
  // After a failure either the dialog's Confirm or the screen's own button may be there to press.
  // The anchors keep longer names that contain one of the two from matching.
  await submit(button(page, 'Confirm'), shown(page, outcome), { again: last(page, new RegExp(`^(Confirm|${name})$`)) })
}

/**
 * Spread into a flow's expected writes: codes(2) stands for two codes sent and two checked.
 */
const codes = (count: number) => ({ 'POST /api/acs/otp/send': count, 'POST /api/acs/otp/verify': count })

/**
 * The row is the button that opens the change and shows that it is over. The choice in provedBy
 * says where the first code goes, which is the other contact and not the one being replaced.
 */
type ContactChange = { row: string; provedBy: string; field: string; contact: string }
/**
 * Builds a flow with two rounds of codes, the first through a contact that the user already has
 * and the second through the new one. That is why it expects codes(2) but a single update.
 */
const contactChange = ({ row, provedBy, field, contact }: ContactChange): Flow => ({
  user: alice,
  writes: { ...codes(2), 'POST /api/as/acc-update': 1 },
  async walk({ page, submit }) {
    await openPersonal(page, 'Modify Personal Information')
    await button(page, row).click()
    await page.getByRole('radio', { name: provedBy }).click()
    // The field for the new contact appears after the first code has been accepted, so it serves
    // as the outcome.
    await proveByCode(page, submit, 'Next', textbox(page, field))
    await textbox(page, field).fill(contact)
    // The button may carry either name at this point, so both are accepted. A running countdown
    // then shows that the code for the new contact is out.
    await submit(button(page, /^(Get Code|Resend)/), countdown(page))
    await textbox(page, 'Verification code').fill('123456')
    // Confirm has the second code checked and the contact changed, so no separate Next is pressed
    // in this round.
    await submit(button(page, 'Confirm'), button(page, row))
    await page.getByText(contact).waitFor()
  },
})

/**
 * Typed by the keys of headings, so a misspelt step fails to compile instead of waiting for a
 * heading that can't come.
 */
const step = (page: Page, name: keyof typeof headings) => heading(page, headings[name])

/**
 * The outcome depends on the user: most callers' next step is the disclaimer, but someone with
 * unconfirmed contacts is sent to those first and has to pass another heading.
 */
async function enterInvitation(page: Page, submit: Submit, inviteCode: string, outcome = step(page, 'disclaimer')) {
  await button(page, 'Complete Now').click()
  await page.getByPlaceholder(headings.inviteCode).fill(inviteCode)
  await submit(last(page, 'Next'), outcome)
}

/**
 * Starts at the disclaimer and ends when the Edit button shows that the document has been taken
 * in. Without a country, the one already on the screen stays.
 */
async function showPassport(page: Page, submit: Submit, country?: string) {
  await passDisclaimer(page)
  await seeStep(page, 'document')
  if (country) await chooseInWizard(page, 'Select your document issuing country', country)
  // Kept as a function because a repeated press on Camera needs the choice of document opened
  // again first.
  const openCamera = () => button(page, /^Passport/).click()
  await openCamera()
  await submit(button(page, 'Camera'), button(page, 'Edit'), { retrace: openCamera })
}

/** Up to the question whether the broker wants a live account too. */
async function reachBrokersChoice(page: Page) {
  await seeStep(page, 'commission')
  await last(page, 'Next').click()
  await page.getByRole('checkbox', { name: 'I accept the Terms of Service.' }).click()
  await last(page, 'Next').click()
}

/**
 * Flows around a person's log-in and details, keyed by the title of the test. A flow states what
 * it expects to be written, and its walk passes each writing press to submit with the sign of its
 * success.
 */
export const personalFlows: Record<string, Flow> = {
  registration: {
    writes: { ...codes(1), 'POST /api/as/basic-acc-open/v2': 1 },
    // No user is named, since a newcomer begins at the log-in screen.
    async walk({ page, submit }) {
      await openLogin(page)
      await button(page, 'Register').click()
      // The log-in screen has a button of the same name, so the heading is what shows that the
      // form is open.
      await heading(page, 'Register').waitFor()
      await typeContact(page, 'new@korvel.test')
      await proveByCode(page, submit, 'Get Code', newPassword(page))
      await typeNewPassword(page)
      await submit(button(page, 'Confirm'), heading(page, 'Registration Complete'))
    },
  },
  'a new e-mail address': contactChange({
    row: 'Modify Email',
    provedBy: 'to Mobile',
    field: 'Please enter a new email address',
    contact: 'alice.tan@korvel.test',
  }),
  'a new mobile number': contactChange({
    row: 'Modify Mobile Number',
    provedBy: 'to Email',
    field: 'Please enter the phone number',
    contact: '13712345678',
  }),
  'a new home address': {
    user: alice,
    writes: { 'PATCH /api/cs/client/:id': 1 },
    async walk({ page, submit }) {
      await openPersonal(page, 'Modify Personal Information')
      await button(page, 'Modify Home Address').click()
      await textbox(page, 'Home Address 1').fill('9 Quay Street')
      // The row's button returns when the form has closed; the next line then makes sure that the
      // new street is what the list shows.
      await submit(button(page, 'Confirm'), button(page, 'Modify Home Address'))
      await shown(page, '9 Quay Street').waitFor()
    },
  },
  'a new password': {
    user: alice,
    writes: { ...codes(1), 'POST /api/acs/reset-password': 1 },
    async walk({ page, submit }) {
      await openPersonal(page, 'Change Password')
      await page.getByRole('radio', { name: 'to Email' }).click()
      // The password fields can't be filled before this, as they come with the accepted code.
      await proveByCode(page, submit, 'Next', newPassword(page))
      await typeNewPassword(page)
      await submit(button(page, 'Confirm change'), heading(page, 'Password has been successfully changed'))
    },
  },
  'a new leverage': {
    user: alice,
    writes: { 'POST /api/as/leverage': 1 },
    async walk({ page, submit }) {
      await openPersonal(page, 'Leverage Ratio')
      await page.getByRole('radio', { name: '200x' }).click()
      await page.getByRole('checkbox').click()
      await submit(button(page, 'Submit'), button(page, 'Leverage Ratio'))
    },
  },
  closure: {
    user: 'uma@korvel.test',
    writes: { 'POST /api/as/user-close': 1 },
    async walk({ page, submit }) {
      await openPersonal(page, 'Close Account')
      // The first Confirm leads on to the reason and writes nothing; the account is closed by the
      // Submit that follows.
      await button(page, 'Confirm').click()
      await page.getByPlaceholder('Please provide the reason').fill('Moving abroad')
      await submit(button(page, 'Submit'), button(page, 'I understand.'))
    },
  },
}

export const accountFlows: Record<string, Flow> = {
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
    async walk({ page, sandbox, submit }) {
      // Ordered before the passport is shown, so that it holds when the document is judged. The
      // walk then has to prove the address with a picture as well.
      await sandbox.order('/sandbox/document', { verifyResult: 'INVALID' })
      // The code decides the road: this one leads a client to the questionnaire, while
      // BROKER600100 in the broker flows leads to the commission.
      await enterInvitation(page, submit, 'CLIENT600100')
      await showPassport(page, submit, 'France')
      await button(page, 'Edit').click()
      // The name is corrected to one with an accented letter, so the text sent isn't plain ASCII.
      await page.getByLabel('First Name').fill('Benoît')
      await button(page, 'Confirm').click()
      // The editing form and the screen beneath both have a Confirm. The returning Edit button
      // shows that the form has closed, so the next Confirm is the screen's.
      await button(page, 'Edit').waitFor()
      await submit(button(page, 'Confirm'), page.getByRole('radio', { name: 'Utility Bill' }))
      await page.getByRole('radio', { name: 'Utility Bill' }).click()
      await button(page, 'Upload the side containing your address').click()
      // A screenshot of the page serves as the bill, which gives a real PNG without a file on
      // disk.
      await pickPictures(page, () => button(page, 'Image Library').click(), { 'bill.png': await page.screenshot() })
      // This press uploads the picture; the one after it sends the address itself, so the two have
      // outcomes of their own.
      await submit(last(page, 'Next'), step(page, 'address'))
      await submit(button(page, 'Confirm'), step(page, 'questionnaire'))
      await fillQuestionnaire(page)
      await chooseInWizard(page, 'Account Group', 'ECN')
      await submit(last(page, 'Next'), step(page, 'completed'))
    },
  },
  'a further account': {
    user: alice,
    writes: { 'POST /api/as/sub-acc-open': 1 },
    async walk({ page, submit }) {
      await openProfile(page)
      await last(page, 'Switch Account').click()
      await button(page, 'Add New Account').click()
      await choose(page, /^Platform/, 'MT5')
      // Waits until the leverage for the chosen platform is filled in, so that the form is
      // complete when it is confirmed.
      await button(page, /^Leverage.*1:200/).waitFor()
      await submit(button(page, 'Confirm'), shown(page, 'Your application has been accepted.'))
    },
  },
  'a wallet': {
    user: lena,
    writes: { ...codes(1), 'POST /api/as/crypto-wallet': 1 },
    async walk({ page, submit }) {
      // A locator looks for its element when it is used, so it can be made before the field
      // exists.
      const name = page.getByPlaceholder('Please enter your wallet name')
      await openFunding(page)
      await button(page, /add a crypto wallet/).click()
      await button(page, 'Next').click()
      await shown(page, 'OTP Verification').waitFor()
      await proveByCode(page, submit, 'Next', name)
      await name.fill('Holiday')
      await page.getByPlaceholder('Please enter your wallet address').fill('TSandboxLena5Kq8')
      // Next leads to a summary; the wallet is linked by the Submit on it.
      await last(page, 'Next').click()
      await submit(button(page, 'Submit'), shown(page, 'Wallet successfully linked'))
    },
  },
  'a bank account': {
    user: lena,
    writes: {
      // Each press begins a draft of its own; only a submitted one reaches the back office.
      'POST /api/as/bank-info': 3,
      'POST /api/as/bank-info/file': 4,
      'POST /api/as/bank-info/submit': 1,
    },
    async walk({ page, submit }) {
      await openFunding(page)
      await fillBankAccount(page)
      await submit(button(page, 'Submit'), shown(page, 'Bank card binding application submitted'))
      await last(page, 'Back').click()
      // The count on the next line doesn't wait, so the list must have loaded before it is taken.
      await shown(page, 'Under review').waitFor()
      // Three drafts are expected among the writes, yet the user must see one account: the drafts
      // that weren't submitted stay out of the list.
      assert.equal(await shown(page, '3000****0312').count(), 1)
    },
  },
}

/**
 * Flows of copy trading and of a broker's invitations. Those on the portal expect paths without
 * the /api prefix, and end in submitToPortal because their user hasn't given the trading password
 * there yet.
 */
export const partnerFlows: Record<string, Flow> = {
  subscribing: {
    user: lena,
    writes: { 'POST /subscriptions/register': 1, 'PATCH /subscriptions/:id': 2, 'POST /subscriptions/:id/activate': 1 },
    async walk({ page, sandbox, submit }) {
      await openTab(page)
      await page.getByPlaceholder('Search Signal Sources').fill('golden a')
      await button(page, 'Golden Anchor').click()
      await button(page, /^Golden Anchor.*Copiers/).click()
      await last(page, 'Copy').click()
      await chooseOnPortal(page, 'Copy Direction', 'Reverse')
      await page.getByRole('checkbox').click()
      // Leads to the confirmation, which must be on show before submitToPortal presses the last
      // Copy button.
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
    async walk({ page, sandbox, submit }) {
      await fillApplication(page)
      await pickAvatar(page)
      await button(page, 'Next').click()
      await submitToPortal(page, sandbox, submit, 'Start as Provider', 'Application Successful')
    },
  },
  'an invitation link': {
    ...asBroker,
    writes: { 'POST /api/acs/token/generate': 1 },
    async walk({ page, submit }) {
      // A dollar sign among the deposits means that the broker's figures have loaded; the walk
      // starts clicking after that.
      await page.getByTestId('deposits').getByText('$').waitFor()
      await button(page, 'Customer account opening link').click()
      await choose(page, /^area/, 'Hong Kong')
      await submit(button(page, 'Create link'), page.getByTestId('invitation-code'))
    },
  },
  "a sub-IB's link, with its plan saved": {
    ...asBroker,
    writes: { 'POST /api/acs/preference': 1, 'POST /api/acs/token/generate': 1 },
    async walk({ page, submit }) {
      await page.getByTestId('deposits').getByText('$').waitFor()
      await button(page, 'IB account opening link').click()
      // The preset area has to be there before the rebate is typed, so that the form has settled.
      await button(page, 'area, South Africa').waitFor()
      await page.getByRole('textbox', { name: /^USD/ }).fill('1.5')
      await choose(page, /^Product/, 'Forex')
      // Opens the naming of the plan and fills it in. It is repeated as a whole when Save has to
      // be pressed again.
      const namePlan = async () => {
        await button(page, 'Save configuration').click()
        await textbox(page, 'name').fill('Partners')
      }
      await namePlan()
      // The plan counts as saved once it is offered for import under its name.
      await submit(button(page, 'Save'), button(page, 'Import Partners'), { retrace: namePlan })
      await button(page, 'Import Partners').click()
      // Importing replaces values in the form, so the page gets time to settle before the link is
      // made from them.
      await untilQuiet(page)
      await submit(button(page, 'Create link'), page.getByTestId('invitation-code'))
    },
  },
}

/**
 * Two flows for people invited by a broker's code. They part at the question about a live account.
 */
export const brokerFlows: Record<string, Flow> = {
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
    async walk({ page, submit }) {
      // Neither contact is confirmed yet, so the invitation leads to the mobile number and not to
      // the disclaimer.
      await enterInvitation(page, submit, 'BROKER600100', heading(page, 'Mobile'))
      await proveByCode(page, submit, 'Next', heading(page, 'Email'))
      // The mobile number was there already, but the e-mail address has to be typed. The locator
      // has no name, so it works while the screen has a single text field.
      await page.getByRole('textbox').fill('fah@example.test')
      // The second contact confirmed opens the disclaimer. Together the two rounds make up
      // codes(2) and the two updates.
      await proveByCode(page, submit, 'Next', step(page, 'disclaimer'))
      await showPassport(page, submit)
      await confirmIdentity(page)
      await reachBrokersChoice(page)
      await submit(button(page, /^Skip and complete/), step(page, 'completed'))
    },
  },
  "a broker's account with a live one": {
    user: 'ben@korvel.test',
    writes: { 'POST /api/as/acc-reg/:id/client-live-account': 1 },
    // Brings the user to the choice with plain helpers instead of submit. The writes on this road
    // aren't listed in the flow, which expects just the one for the live account.
    async prepare(page) {
      await button(page, 'Complete Now').click()
      await passInviteCode(page, 'BROKER600100')
      await passDisclaimer(page)
      await showDocument(page)
      await confirmIdentity(page)
      await reachBrokersChoice(page)
    },
    // From there on it is a client's road.
    walk: ({ page, submit }) =>
      submit(button(page, /^Open a live trading account/), step(page, 'questionnaire'), { isUntold: true }),
  },
}
