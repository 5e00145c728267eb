import type { Page } from 'playwright-core'
import { button } from '../logIn'
import { testFlows } from '../submitting'

/** One of her chats is open, and an invitation waits for an answer. */
const user = 'alice@korvel.test'

async function openChat(page: Page, name: RegExp) {
  await page.waitForFunction(() => globalThis.pushStandIn?.badge > 0) // the log-in has settled
  await button(page, 'Chats').click()
  await button(page, name).click()
}
const input = (page: Page) => page.getByPlaceholder('Enter your message...')

testFlows({
  'approving a chat': {
    user,
    writes: { 'POST /api/crs/messenger/accept-room/:id': 1 },
    makes: ['POST /api/crs/messenger/accept-room/:id'],
    async walk({ page, submit }) {
      await openChat(page, /invited you/)
      await submit(button(page, 'Approve'), input(page), { told: 'Approve chat failed' })
    },
  },
  'a message': {
    user,
    writes: { 'POST /api/crs/messenger/send-message': 1 },
    makes: ['POST /api/crs/messenger/send-message'],
    values: ['Until when is the market open?', 'And on Fridays?'],
    isOpen: true,
    async walk({ page, submit, value }) {
      await openChat(page, /^Carla Moreau/)
      await input(page).click()
      await input(page).fill(value)
      const sent = page.getByTestId('own-message').getByText(value, { exact: true })
      await submit(button(page, 'Submit'), sent, { told: 'Send message failed' })
    },
  },
})
