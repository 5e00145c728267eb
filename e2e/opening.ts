// The presses that walk the registration for a live account, one function a step. Each waits for its step.
import type { Page } from 'playwright-core'
import { pickPictures } from './camera'
import { button, scrollTo } from './logIn'

const CODE = '123456'
/** Any picture will do for a document: the sandbox reads what `/sandbox/document` says. */
const photo = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==',
  'base64',
)

export const headings = {
  inviteCode: 'Please enter invite code',
  disclaimer: 'Manual verification',
  document: 'Document Information',
  identity: 'Confirm ID Information',
  addressProof: 'Upload address proof',
  address: 'Confirm Residential Address',
  commission: 'Commission Plan',
  guidelines: 'Application Guidelines',
  questionnaire: 'Investor Information',
  completed: 'Completed!',
}
export const seeStep = (page: Page, step: keyof typeof headings) =>
  page.getByRole('heading', { name: headings[step], exact: true }).waitFor()
export const next = (page: Page) => button(page, 'Next').last().click()

/** Picks a row in the sheet of the selector whose name begins so. */
export async function choose(page: Page, selector: string, row: string) {
  await button(page, new RegExp(`^${selector}`)).click()
  const sheet = page.getByRole('dialog')
  const wanted = sheet.getByRole('button', { name: row, exact: true })
  await sheet.getByRole('button').nth(1).hover()
  await scrollTo(wanted)
  await wanted.click()
  await sheet.waitFor({ state: 'detached' })
}

/** "BROKER600100" makes an introducing broker; without a code the step is skipped. */
export async function passInviteCode(page: Page, code?: string) {
  await seeStep(page, 'inviteCode')
  if (!code) return button(page, 'Skip and proceed to account opening').click()
  await page.getByPlaceholder(headings.inviteCode).fill(code)
  await next(page)
}

/** `sentTo` is part of the line that says where the code went. */
export async function enterCode(page: Page, sentTo: string) {
  await page.getByText(sentTo).waitFor()
  await button(page, /^Resend\(\d+\)$/).waitFor()
  await page.getByLabel('Verification code').last().fill(CODE)
  await next(page)
}

/** Without a contact, the one that the step shows is confirmed. A number goes under the area code that shows. */
export async function passContact(page: Page, type: 'Mobile' | 'Email', contact?: string) {
  await page.getByRole('heading', { name: type, exact: true }).waitFor()
  if (contact) await page.getByRole('textbox').fill(contact)
  await next(page)
  await enterCode(page, `sent to your ${type.toLowerCase()}`)
}

export async function passDisclaimer(page: Page) {
  await seeStep(page, 'disclaimer')
  await page.getByRole('checkbox').click()
  await next(page)
}

const sides = {
  'National ID Card': ['front of your ID card', 'back of your ID card'],
  Passport: ['photo page of your passport'],
  'Driver’s License': ['front of your driver’s license', 'back of your driver’s license'],
}
type Document = { kind?: keyof typeof sides; by?: 'camera' | 'picture'; country?: string }

/** A valid document of China, which the step starts with, needs no proof of address; one of France does. */
export async function showDocument(page: Page, { kind = 'Passport', by = 'camera', country }: Document = {}) {
  await seeStep(page, 'document')
  if (country) await choose(page, 'Select your document issuing country', country)
  await button(page, new RegExp(`^${kind}`)).click()
  for (const side of sides[kind]) {
    await page.getByRole('heading', { name: side }).waitFor()
    if (by === 'camera') await button(page, 'Camera').click()
    else await pickPictures(page, () => button(page, 'Choose from gallery').click(), { 'document.png': photo })
  }
}

export async function confirmIdentity(page: Page) {
  await button(page, 'Edit').waitFor()
  await button(page, 'Confirm').click()
}

export async function uploadAddressProof(page: Page) {
  await page.getByRole('radio', { name: 'Utility Bill' }).click()
  await button(page, 'Upload the side containing your address').click()
  await pickPictures(page, () => button(page, 'Image Library').click(), { 'bill.png': photo })
  await next(page)
}

export async function confirmAddress(page: Page) {
  await seeStep(page, 'address')
  await button(page, 'Confirm').click()
}

export async function passBrokerSteps(page: Page, { withLiveAccount }: { withLiveAccount: boolean }) {
  await seeStep(page, 'commission')
  await next(page)
  await page.getByRole('checkbox', { name: 'I accept the Terms of Service.' }).click()
  await next(page)
  await button(page, withLiveAccount ? /^Open a live trading account/ : /^Skip and complete/).click()
}

/** Answers the sandbox's questions and accepts the terms; `next` then submits. */
export async function fillQuestionnaire(page: Page) {
  await page.getByRole('radio', { name: 'Employed', exact: true }).check()
  await page.getByRole('checkbox', { name: 'Salary' }).check()
  await page.getByLabel('For how many years have you traded?').fill('3')
  await page.getByRole('radio', { name: 'No', exact: true }).check()
  await page.getByRole('checkbox', { name: /^I have read/ }).check()
}

export async function submitQuestionnaire(page: Page) {
  await fillQuestionnaire(page)
  await next(page)
  await seeStep(page, 'completed')
}

/** A client's shortest road from the disclaimer, where a user with both contacts gets by `passInviteCode`, to the end. */
export async function applyAsClient(page: Page) {
  await passDisclaimer(page)
  await showDocument(page)
  await confirmIdentity(page)
  await submitQuestionnaire(page)
}
