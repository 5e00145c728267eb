/*
 * Checks that the app, opened without a user, reaches its Home tab.
 */
import { browserTest } from './harness'

browserTest('the app starts as a guest', {}, async ({ page }) => {
  await page.getByRole('tab', { name: 'Home' }).waitFor()
})
