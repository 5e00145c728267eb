/*
 * Walks whole account openings in the browser and asks the back end afterwards which registrations
 * exist. The wizard is left and entered again at many steps, since it has to go on from what the
 * back end holds; `reopen` does this with a reload. Orders to the sandbox about the document must
 * come before the document is shown. `showDocumentOf` brings the later tests to the pop-up for a
 * document that belongs to somebody else, and `registrations` tells whether leaving it has kept
 * the application.
 */
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { browserTest, type Sandbox } from '../harness'
import { button } from '../logIn'
import {
  applyAsClient,
  choose,
  confirmAddress,
  confirmIdentity,
  enterCode,
  fillQuestionnaire,
  next,
  passBrokerSteps,
  passContact,
  passDisclaimer,
  passInviteCode,
  seeStep,
  showDocument,
  submitQuestionnaire,
  uploadAddressProof,
} from '../opening'

const ben = { user: 'ben@korvel.test' }
const BROKER = 'BROKER600100'
/** Document numbers of a client, and of somebody who is only an introducing broker. */
const [ALICE, DAO] = ['K0000001', 'K0000004']

const openWizard = (page: Page) => button(page, 'Complete Now').click()
/**
 * A reload ends at the tabs, so the wizard has to be opened again by its button.
 */
const reopen = (page: Page) => page.reload().then(() => openWizard(page))
const seeTabs = (page: Page) => page.waitForFunction(() => openScreens().join() === 'MAIN')

/** Waits until a text stands in the visible part of the page. */
async function inSight(page: Page, text: string) {
  const line = page.getByText(text).first()
  await line.waitFor()
  // Runs inside the page and so can use nothing from outside. With a height of 568, a line from
  // 540 to 560 is in sight, one from 560 to 580 is not.
  const isInside = (element: Element) => {
    const { top, bottom } = element.getBoundingClientRect()
    return top > 0 && bottom < innerHeight
  }
  // Asks again every 50 ms, since the page may still be scrolling to the line.
  while (!(await line.evaluate(isInside))) await page.waitForTimeout(50)
}

/** The status of each of the user's registrations, as the back end lists them. */
async function registrations(sandbox: Sandbox, email = ben.user) {
  // Logs in apart from the page, so the answer doesn't depend on what the app shows or has stored.
  // The address must be the user's present one.
  const { accessToken } = (await sandbox.order('/sandbox/log-in', { email })) as { accessToken: string }
  const reply = await fetch(`${sandbox.url}/api/as/app/client`, { headers: { authorization: `Bearer ${accessToken}` } })
  const { data } = (await reply.json()) as { data: { appType: string; status: string }[] }
  // Other kinds of application are left out, so an empty list means no registration, whatever else
  // the user has.
  return data.filter(({ appType }) => appType === 'acc-reg').map(({ status }) => status)
}

browserTest('a client applies by camera, and has the account once it is approved', ben, async ({ page, sandbox }) => {
  await openWizard(page)
  await passInviteCode(page)
  await applyAsClient(page)
  await button(page, 'Back to Homepage').click()
  await page.getByText('Account data is under review').waitFor()

  await sandbox.order('/sandbox/decide', { userId: 2 })
  // Changing tabs has to be enough for the approval to arrive; the app isn't reloaded.
  for (const name of ['Trade', 'Home']) await page.getByRole('tab', { name, exact: true }).click()
  await page.getByText('Account data is under review').waitFor({ state: 'detached' })
  await page.getByRole('tab', { name: 'My', exact: true }).click()
  await button(page, 'Switch Account').click()
  await page.getByText('215001').waitFor()
})

browserTest(
  'a client who reloads at every step goes on where the registration stands',
  ben,
  async ({ page, sandbox }) => {
    // On so small a page a message can easily lie outside the view, which gives `inSight`
    // something to prove.
    await page.setViewportSize({ width: 320, height: 568 })
    await sandbox.order('/sandbox/document', { verifyResult: 'INVALID' })
    await openWizard(page)
    // The invitation is typed in small letters and must be accepted all the same.
    await passInviteCode(page, 'client600100')
    await seeStep(page, 'disclaimer')
    await reopen(page)
    await passDisclaimer(page)
    await showDocument(page, { kind: 'National ID Card', by: 'picture', country: 'France' })
    await seeStep(page, 'identity')
    await reopen(page)
    await button(page, 'Edit').click()
    // An empty name must be refused with its message in view; then a name with spaces around it
    // has to go through.
    await page.getByLabel('First Name').fill('')
    await button(page, 'Confirm').click()
    await inSight(page, 'This field is required')
    await page.getByLabel('First Name').fill(' Benoît ')
    // Only the day is chosen. The date shown next, 1990-04-03, therefore has its year and month
    // from before the edit.
    await choose(page, 'Date of Birth, Day', '03')
    await button(page, 'Confirm').click()
    await page.getByText('1990-04-03').waitFor()
    await confirmIdentity(page)
    await seeStep(page, 'addressProof')
    await reopen(page)
    // A reload at the proof of address leads back to the identity, which must be confirmed again.
    // After the proof is uploaded a reload stays at the address, so nothing is repeated there.
    await confirmIdentity(page)
    await uploadAddressProof(page)
    await seeStep(page, 'address')
    await reopen(page)
    await page.getByLabel('Address Line 1').fill('')
    await confirmAddress(page)
    await inSight(page, 'This field is required')
    await page.getByLabel('Address Line 1').fill('2 Harbour Lane')
    await confirmAddress(page)
    await fillQuestionnaire(page)
    // The answers have been given before this reload, and the wizard must go on with the
    // commission instead of asking them again.
    await reopen(page)

    // The invitation allows ECN alone.
    await page.getByRole('heading', { name: 'Commission Settings' }).waitFor()
    await button(page, 'Account Group, ECN').waitFor()
    // Reading the terms leaves the step for another screen; Back must return to it, or `next`
    // would find nothing to press.
    await page.getByRole('link', { name: 'Terms & Conditions' }).click()
    await page.getByRole('tab', { name: 'Terms & Conditions', selected: true }).waitFor()
    await button(page, 'Back').click()
    await next(page)
    await seeStep(page, 'completed')
    const [answers] = await sandbox.requests('POST /api/qs/user-questionnaire')
    const sent = answers?.body as { questionPublishIdToUserAnswerMap: object }
    // The answers sent must be exactly those four.
    assert.deepEqual(sent.questionPublishIdToUserAnswerMap, { 1: 'A', 2: 'A', 3: '3', 4: 'A' })
    // Null means that the key is absent: no answers may stay on the phone after completion.
    assert.equal(await page.evaluate(() => localStorage.getItem('REGISTER_SURVEY')), null)
  },
)

browserTest(
  'a broker confirms both contacts and applies alone',
  { ...ben, user: 'fah@korvel.test' },
  async ({ page, sandbox }) => {
    await openWizard(page)
    await passInviteCode(page, BROKER)
    await passContact(page, 'Mobile')
    await page.getByRole('heading', { name: 'Email', exact: true }).waitFor()
    // The mobile number is already confirmed, so the wizard must go on with the e-mail and not ask
    // for both again.
    await reopen(page)
    await passContact(page, 'Email', 'fah@example.test')
    await passDisclaimer(page)
    await showDocument(page, { kind: 'Driver’s License' })
    await confirmIdentity(page)
    await sandbox.fault({ call: 'PATCH /api/as/acc-reg/:id/submit', kind: 'lose' })
    await passBrokerSteps(page, { withLiveAccount: false })
    await seeStep(page, 'completed')
    // The lookup uses the new address because the user's e-mail was changed on the way. One entry
    // shows that the disturbed submission was neither dropped nor doubled.
    assert.deepEqual(await registrations(sandbox, 'fah@example.test'), ['Submitted'])
  },
)

browserTest('a broker opens a live account too, with a proof of address', ben, async ({ page, sandbox }) => {
  await openWizard(page)
  await passInviteCode(page, BROKER)
  await passDisclaimer(page)
  await showDocument(page, { by: 'picture', country: 'Japan' })
  await confirmIdentity(page)
  await seeStep(page, 'commission')
  await reopen(page)
  // A reload at the commission also leads back to the identity, so it is confirmed a second time.
  await confirmIdentity(page)
  await passBrokerSteps(page, { withLiveAccount: true })
  await seeStep(page, 'addressProof')
  await reopen(page)
  await confirmIdentity(page)
  await uploadAddressProof(page)
  await confirmAddress(page)
  await submitQuestionnaire(page)
  // Two entries are expected, the broker's own registration and the live account's.
  assert.deepEqual(await registrations(sandbox), ['Submitted', 'Submitted'])
})

const ivan = { user: 'ivan@korvel.test' }
browserTest('who wants to deposit with an expired invitation applies anew, once', ivan, async ({ page, sandbox }) => {
  await sandbox.order('/sandbox/document', { verifyResult: 'INVALID' })
  await sandbox.fault({ call: 'PATCH /api/as/acc-reg/:id/submit', kind: 'lose' })
  await page.getByRole('tab', { name: 'My', exact: true }).click()
  // Deposit leads into the wizard here, so `openWizard` isn't called.
  await button(page, 'Deposit').click()
  await passInviteCode(page)
  await passDisclaimer(page)
  await showDocument(page, { country: 'Kenya' })
  await confirmIdentity(page)
  // The proof of address may be left out; the way then goes straight to the questionnaire.
  await button(page, 'Skip').click()
  await submitQuestionnaire(page)
  assert.deepEqual(await registrations(sandbox, ivan.user), ['Submitted'])
  await button(page, 'Back to Homepage').click()
  await page.getByRole('tab', { name: 'My', exact: true }).click()
  await page.getByText('Hello, Ivan Petrov').waitFor()
})

async function showDocumentOf(page: Page, sandbox: Sandbox, documentNumber: string, inviteCode?: string) {
  // The number must be set before the picture is taken, as the pop-up depends on whose document is
  // read. The function returns with that pop-up open.
  await sandbox.order('/sandbox/document', { documentNumber })
  await openWizard(page)
  await passInviteCode(page, inviteCode)
  await passDisclaimer(page)
  await showDocument(page)
  await page.getByRole('dialog', { name: 'Document already registered' }).waitFor()
}

// Each row pairs an invitation with a holder of the same kind, which leaves no account to choose.
// An undefined code leaves the invitation to `passInviteCode`.
for (const { kind, code, holder, told } of [
  { kind: 'client', code: undefined, holder: ALICE, told: 'An existing trading account was found' },
  { kind: 'broker', code: BROKER, holder: DAO, told: 'is already used by other CRM User' },
])
  browserTest(`a ${kind} with the document of another ${kind} can only leave`, ben, async ({ page, sandbox }) => {
    await showDocumentOf(page, sandbox, holder, code)
    // The refusal must come back after a reload, so it can't rest on the page's memory alone.
    await reopen(page)
    await page.getByText(`Identity No. ${holder} ${told}`).waitFor()
    await button(page, 'Exit Registration').click()
    await seeTabs(page)
    // Leaving by this button takes the registration away, whereas leaving by the back key below
    // keeps it as Pending.
    assert.deepEqual(await registrations(sandbox), [])
  })

// Both cases use the client's invitation: a client's document is refused, a broker's opens the
// choice between two accounts.
for (const [popUp, holder] of Object.entries({ refusal: ALICE, choice: DAO }))
  browserTest(
    `the back key asks before it leaves the ${popUp} for a known document`,
    ben,
    async ({ page, sandbox }) => {
      await showDocumentOf(page, sandbox, holder)
      await page.evaluate(() => history.back())
      // The button is looked for inside the reminder, so a button of that name elsewhere can't be
      // pressed by mistake.
      await page.getByRole('alertdialog', { name: 'Reminder' }).getByRole('button', { name: 'Leave' }).click()
      await seeTabs(page)
      assert.deepEqual(await registrations(sandbox), ['Pending'])
    },
  )

browserTest('a client with the document of a broker goes on with the old account', ben, async ({ page, sandbox }) => {
  await showDocumentOf(page, sandbox, DAO)
  // Cancel leaves the wizard, and opening it again must offer the same choice.
  await button(page, 'Cancel').click()
  await openWizard(page)
  // Needed twice, because the reload below comes before the second code and the choice has to be
  // made again from its beginning.
  const chooseOld = async () => {
    await page.getByRole('radio', { name: /^Old Account.*dao@korvel.test/ }).click()
    await next(page)
    await enterCode(page, 'dao@korvel.test')
  }
  await chooseOld()
  await page.getByText('+84-912345678').waitFor()
  await reopen(page)
  await chooseOld()
  await enterCode(page, '+84-912345678')
  await confirmIdentity(page)
  await submitQuestionnaire(page)
  const applied = (await sandbox.read('/sandbox/log')) as { path: string }[]
  // The old account was chosen twice, yet only one such request may have been sent.
  assert.equal(applied.filter(({ path }) => path.endsWith('/apply-duplicate-user')).length, 1)
})

browserTest('a broker with the document of a client goes on with the new account', ben, async ({ page, sandbox }) => {
  await showDocumentOf(page, sandbox, ALICE, BROKER)
  await page.getByRole('radio', { name: /^New Account.*ben@korvel.test/ }).click()
  await next(page)
  // Even though the new account is kept, the first code goes to the holder of the old one, who has
  // to agree.
  await enterCode(page, 'alice@korvel.test')
  // The code for the other contact can be passed over, and the wizard goes on to the identity.
  await button(page, 'Skip').click()
  await confirmIdentity(page)
  await passBrokerSteps(page, { withLiveAccount: false })
  await seeStep(page, 'completed')
})
