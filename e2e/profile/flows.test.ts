/*
 * Declares the writing flows of the profile: applying for a further account, binding a wallet or a
 * bank account, and deleting either. Each entry names its user, the writes it may cause and a
 * `walk` through the screens, and `testFlows` turns the table into tests. A `walk` makes its
 * decisive press through `submit`, together with a locator that shows the outcome. Flows that list
 * `values` type in the `value` they are given, so that their entries can be told apart.
 */
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { proveByCode } from '../identity'
import { button } from '../logIn'
import { choose, fillBankAccount, openProfile, shown } from '../profile'
import { codes, testFlows, without } from '../submitting'

const lena = 'lena@korvel.test'

async function openFunding(page: Page) {
  await openProfile(page)
  // The callback runs inside the page, where `openScreen` is a global of the app. The profile is
  // opened first, so that it lies beneath the list.
  await page.evaluate(() => openScreen('BANK_INFO_LIST'))
}

testFlows({
  'a further account': {
    user: 'alice@korvel.test',
    writes: { 'POST /api/as/sub-acc-open': 1 },
    makes: ['POST /api/as/sub-acc-open'],
    async walk({ page, submit }) {
      await openProfile(page)
      await button(page, 'Switch Account').last().click()
      await button(page, 'Add New Account').click()
      await choose(page, /^Platform/, 'MT5')
      // Confirm has to wait until the form shows a leverage of 1:200.
      await button(page, /^Leverage.*1:200/).waitFor()
      await submit(button(page, 'Confirm'), shown(page, 'Your application has been accepted.'))
    },
  },
  'a wallet': {
    user: lena,
    writes: { ...codes(1), 'POST /api/as/crypto-wallet': 1 },
    makes: ['POST /api/as/crypto-wallet'],
    values: ['TSandboxLena5Kq8', 'TSandboxLena9Zz1'],
    async walk({ page, submit, value }) {
      // A locator looks for its element only when it is used, so it can be made before the field
      // exists. It also serves as the sign that the code was accepted.
      const name = page.getByPlaceholder('Please enter your wallet name')
      await openFunding(page)
      await button(page, /add a crypto wallet/).click()
      await button(page, 'Next').click()
      await shown(page, 'OTP Verification').waitFor()
      await proveByCode(page, submit, 'Next', name)
      await name.fill('Holiday')
      await page.getByPlaceholder('Please enter your wallet address').fill(value)
      await button(page, 'Next').last().click()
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
    makes: ['POST /api/as/bank-info/submit'],
    values: ['300040000312', '300040000777'],
    leftAt: 'POST /api/as/bank-info',
    async walk({ page, submit, value }) {
      await openFunding(page)
      await fillBankAccount(page, value)
      // The list masks the middle of the number: 300040000777 shows as 3000****0777.
      await submit(button(page, 'Submit'), page.getByText(`Banque du Soleil 3000****${value.slice(-4)}`))
      await button(page, 'Back').last().click()
      await shown(page, 'Under review').first().waitFor()
      // `count` doesn't wait, hence the wait for the list above. A second row with this number
      // would mean that the account was bound twice.
      assert.equal(await shown(page, `3000****${value.slice(-4)}`).count(), 1)
    },
  },
  'deleting a wallet': {
    user: 'kenji@korvel.test',
    writes: { 'DELETE /api/cs/crypto-wallet/:id': 1 },
    makes: [],
    async walk({ page, submit }) {
      await openFunding(page)
      // Confirm exists only while the question is open. `submit` therefore gets this press as
      // `retrace`, to bring the question back.
      const ask = () => button(page, 'Delete Everyday').click()
      await ask()
      // The outcome here is an absence: the wallet's delete button has to go.
      await submit(button(page, 'Confirm'), without(page, 'Delete Everyday'), { retrace: ask })
    },
  },
  'deleting a bank account': {
    user: 'kenji@korvel.test',
    writes: { 'DELETE /api/cs/client/bank/:id': 1 },
    makes: [],
    async walk({ page, submit }) {
      await openFunding(page)
      // Opens the question once here, and again wherever `submit` has to retrace the way.
      const ask = () => button(page, 'Delete Harbour Trust').click()
      await ask()
      await submit(button(page, 'Confirm'), without(page, 'Delete Harbour Trust'), { retrace: ask })
    },
  },
})
