/*
 * Describes walks through registration, changes of personal data and account closure, and hands
 * them to testFlows as a table. An entry states who is logged in, how often each writing call is
 * expected, which of them are listed under makes, and in most cases two values to enter. Its walk
 * drives the page up to the press that matters and passes that press to submit together with the
 * element that proves success. Presses that merely lead to the next screen are clicked directly.
 * The counts in writes must therefore be kept in step with what the walk sends.
 */
import { enterNewContact, heading, newPassword, openPersonal, proveByCode, textbox, typeNewPassword } from '../identity'
import { button, openLogin, typeContact } from '../logIn'
import { shown } from '../profile'
import { codes, type Flow, testFlows } from '../submitting'

const alice = 'alice@korvel.test'

type ContactChange = { row: string; provedBy: string; field: string; values: [string, string] }
/**
 * Builds the flow for either contact, since the two differ in labels and values alone. Two codes
 * are counted: one proves the user through the contact he keeps, the other proves the new contact.
 */
const contactChange = ({ row, provedBy, field, values }: ContactChange): Flow => ({
  user: alice,
  writes: { ...codes(2), 'POST /api/as/acc-update': 1 },
  makes: ['POST /api/as/acc-update'],
  values,
  async walk({ page, submit, value }) {
    await openPersonal(page, 'Modify Personal Information')
    await button(page, row).click()
    await page.getByRole('radio', { name: provedBy }).click()
    // The first code goes to the other contact, so an address is changed by way of the mobile
    // number and the reverse. The field for the new contact appears once that code is accepted.
    await proveByCode(page, submit, 'Next', textbox(page, field))
    await enterNewContact(page, submit, field, value)
    // Success returns to the list of personal data, where the row is visible again; the new value
    // must then be shown there.
    await submit(button(page, 'Confirm'), button(page, row))
    await page.getByText(value).waitFor()
  },
})

// Registration names no user, as it starts from the log-in form. Its two values are addresses; the
// password stays the default of typeNewPassword.
testFlows({
  registration: {
    writes: { ...codes(1), 'POST /api/as/basic-acc-open/v2': 1 },
    makes: ['POST /api/as/basic-acc-open/v2'],
    values: ['new@korvel.test', 'newer@korvel.test'],
    async walk({ page, submit, value }) {
      await openLogin(page)
      await button(page, 'Register').click()
      await heading(page, 'Register').waitFor()
      await typeContact(page, value)
      await proveByCode(page, submit, 'Get Code', newPassword(page))
      await typeNewPassword(page)
      await submit(button(page, 'Confirm'), heading(page, 'Registration Complete'))
    },
  },
  'a new e-mail address': contactChange({
    row: 'Modify Email',
    provedBy: 'to Mobile',
    field: 'Please enter a new email address',
    values: ['alice.tan@korvel.test', 'tan.alice@korvel.test'],
  }),
  'a new mobile number': contactChange({
    row: 'Modify Mobile Number',
    provedBy: 'to Email',
    field: 'Please enter the phone number',
    values: ['13712345678', '13787654321'],
  }),
  'a new home address': {
    user: alice,
    writes: { 'PATCH /api/cs/client/:id': 1 },
    makes: [],
    values: ['9 Quay Street', '12 Harbour Road'],
    async walk({ page, submit, value }) {
      await openPersonal(page, 'Modify Personal Information')
      await button(page, 'Modify Home Address').click()
      await textbox(page, 'Home Address 1').fill(value)
      await submit(button(page, 'Confirm'), button(page, 'Modify Home Address'))
      await shown(page, value).waitFor()
    },
  },
  'a new password': {
    user: alice,
    writes: { ...codes(1), 'POST /api/acs/reset-password': 1 },
    makes: [],
    values: ['Fresh12', 'Fresher34'],
    async walk({ page, submit, value }) {
      await openPersonal(page, 'Change Password')
      await page.getByRole('radio', { name: 'to Email' }).click()
      await proveByCode(page, submit, 'Next', newPassword(page))
      await typeNewPassword(page, value)
      await submit(button(page, 'Confirm change'), heading(page, 'Password has been successfully changed'))
    },
  },
  'a new leverage': {
    user: alice,
    writes: { 'POST /api/as/leverage': 1 },
    makes: [],
    values: ['200', '100'],
    // The value picks the radio button, so 200 selects 200x. The checkbox is ticked before
    // submitting.
    async walk({ page, submit, value }) {
      await openPersonal(page, 'Leverage Ratio')
      await page.getByRole('radio', { name: `${value}x` }).click()
      await page.getByRole('checkbox').click()
      await submit(button(page, 'Submit'), button(page, 'Leverage Ratio'))
    },
  },
  'a leverage that needs approval': {
    user: alice,
    writes: { 'POST /api/as/leverage': 1 },
    makes: ['POST /api/as/leverage'],
    // The same call as in the flow above, but here it is listed under makes. The leverage is fixed
    // at 500x, so there are no values.
    async walk({ page, submit }) {
      await openPersonal(page, 'Leverage Ratio')
      await page.getByRole('radio', { name: '500x' }).click()
      await page.getByRole('checkbox').click()
      await submit(button(page, 'Submit'), button(page, 'Leverage Ratio'))
    },
  },
  closure: {
    user: 'uma@korvel.test',
    writes: { 'POST /api/as/user-close': 1 },
    makes: ['POST /api/as/user-close'],
    // The first Confirm just leads on to the reason, so it is clicked directly; the one write
    // belongs to Submit.
    async walk({ page, submit }) {
      await openPersonal(page, 'Close Account')
      await button(page, 'Confirm').click()
      await page.getByPlaceholder('Please provide the reason').fill('Moving abroad')
      await submit(button(page, 'Submit'), button(page, 'I understand.'))
    },
  },
})
