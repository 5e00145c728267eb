// Every flow that submits something, in groups that run side by side.
import assert from 'node:assert/strict'
import type { Locator, Page } from 'playwright-core'
import { pickPictures } from './camera'
import type { Sandbox } from './harness'
import { heading, openPersonal, textbox } from './identity'
import { button, logInsOf, openLogin, typeContact } from './logIn'
import { choose as chooseInWizard, fillQuestionnaire, headings, seeStep } from './opening'
import { choose as chooseOnPortal, fillApplication, openTab, pickAvatar, see } from './portal'
import { choose, fillBankAccount, openProfile, shown } from './profile'
import type { Flow, Submit } from './submitting'

const alice = 'alice@korvel.test'
const lena = 'lena@korvel.test'

const last = (page: Page, name: string | RegExp) => button(page, name).last()
const countdown = (page: Page) => button(page, /^Resend\(\d+\)$/)

/** From the button that has a code sent, to what the right code leads to. */
async function proveByCode(page: Page, submit: Submit, sender: string, outcome: Locator) {
  await submit(last(page, sender), countdown(page), { again: last(page, 'Get Code') })
  await textbox(page, 'Verification code').fill('123456')
  await submit(last(page, 'Next'), outcome)
}
const newPassword = (page: Page) => page.getByPlaceholder('6-15 chars')
async function typeNewPassword(page: Page) {
  await newPassword(page).fill('Fresh12')
  await page.getByPlaceholder('Please enter the password again').fill('Fresh12')
}
async function openFunding(page: Page) {
  await openProfile(page)
  await last(page, 'Deposit').click()
  await button(page, 'Go to Bind').click()
}
/** The portal asks a newcomer for the trading password; once that is accepted, the screen's own button goes on. */
async function submitToPortal(page: Page, sandbox: Sandbox, submit: Submit, name: string, outcome: string) {
  await last(page, name).click()
  await page.getByPlaceholder('Enter MT4/MT5 Password').fill((await logInsOf(sandbox)).password)
  await submit(button(page, 'Confirm'), shown(page, outcome), { again: last(page, new RegExp(`^(Confirm|${name})$`)) })
}

const codes = (count: number) => ({ 'POST /api/acs/otp/send': count, 'POST /api/acs/otp/verify': count })

export const personalFlows: Record<string, Flow> = {
  registration: {
    writes: { ...codes(1), 'POST /api/as/basic-acc-open/v2': 1 },
    async walk({ page, submit }) {
      await openLogin(page)
      await button(page, 'Register').click()
      await heading(page, 'Register').waitFor()
      await typeContact(page, 'new@korvel.test')
      await proveByCode(page, submit, 'Get Code', newPassword(page))
      await typeNewPassword(page)
      await submit(button(page, 'Confirm'), heading(page, 'Registration Complete'))
    },
  },
  'a new e-mail address': {
    user: alice,
    writes: { ...codes(2), 'POST /api/as/acc-update': 1 },
    async walk({ page, submit }) {
      const address = textbox(page, 'Please enter a new email address')
      await openPersonal(page, 'Modify Personal Information')
      await button(page, 'Modify Email').click()
      await page.getByRole('radio', { name: 'to Mobile' }).click()
      await proveByCode(page, submit, 'Next', address)
      await address.fill('alice.tan@korvel.test')
      await submit(button(page, /^(Get Code|Resend)/), countdown(page))
      await textbox(page, 'Verification code').fill('123456')
      await submit(button(page, 'Confirm'), button(page, 'Modify Email'))
      await shown(page, 'alice.tan@korvel.test').waitFor()
    },
  },
  'a new password': {
    user: alice,
    writes: { ...codes(1), 'POST /api/acs/reset-password': 1 },
    async walk({ page, submit }) {
      await openPersonal(page, 'Change Password')
      await page.getByRole('radio', { name: 'to Email' }).click()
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
      const step = (name: keyof typeof headings) => heading(page, headings[name])
      await sandbox.order('/sandbox/document', { verifyResult: 'INVALID' })
      await button(page, 'Complete Now').click()
      await page.getByPlaceholder(headings.inviteCode).fill('CLIENT600100')
      await submit(last(page, 'Next'), step('disclaimer'))
      await page.getByRole('checkbox').click()
      await last(page, 'Next').click()
      await seeStep(page, 'document')
      await chooseInWizard(page, 'Select your document issuing country', 'France')
      const openCamera = () => button(page, /^Passport/).click()
      await openCamera()
      await submit(button(page, 'Camera'), button(page, 'Edit'), { retrace: openCamera })
      await button(page, 'Edit').click()
      await page.getByLabel('First Name').fill('Benoît')
      await button(page, 'Confirm').click()
      await button(page, 'Edit').waitFor()
      await submit(button(page, 'Confirm'), page.getByRole('radio', { name: 'Utility Bill' }))
      await page.getByRole('radio', { name: 'Utility Bill' }).click()
      await button(page, 'Upload the side containing your address').click()
      await pickPictures(page, () => button(page, 'Image Library').click(), { 'bill.png': await page.screenshot() })
      await submit(last(page, 'Next'), step('address'))
      await submit(button(page, 'Confirm'), step('questionnaire'))
      await fillQuestionnaire(page)
      await chooseInWizard(page, 'Account Group', 'ECN')
      await submit(last(page, 'Next'), step('completed'))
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
      await button(page, /^Leverage.*1:200/).waitFor()
      await submit(button(page, 'Confirm'), shown(page, 'Your application has been accepted.'))
    },
  },
  'a wallet': {
    user: lena,
    writes: { ...codes(1), 'POST /api/as/crypto-wallet': 1 },
    async walk({ page, submit }) {
      const name = page.getByPlaceholder('Please enter your wallet name')
      await openFunding(page)
      await button(page, /add a crypto wallet/).click()
      await button(page, 'Next').click()
      await shown(page, 'OTP Verification').waitFor()
      await proveByCode(page, submit, 'Next', name)
      await name.fill('Holiday')
      await page.getByPlaceholder('Please enter your wallet address').fill('TSandboxLena5Kq8')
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
      await shown(page, 'Under review').waitFor()
      assert.equal(await shown(page, '3000****0312').count(), 1)
    },
  },
}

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
    user: 'carla@korvel.test',
    stored: { SELECTED_TRADE_ACCOUNT: '600100' },
    writes: { 'POST /api/acs/token/generate': 1 },
    async walk({ page, submit }) {
      await page.getByTestId('deposits').getByText('$').waitFor()
      await button(page, 'Customer account opening link').click()
      await choose(page, /^area/, 'Hong Kong')
      await submit(button(page, 'Create link'), page.getByTestId('invitation-code'))
    },
  },
}
