import type { Page } from 'playwright-core'

/**
 * Scrolls a conversation back until the text `oldest` has shown, and gives every text that passed, oldest first; a
 * photo is "photo". Only rows near the window exist at a time, so the texts must differ.
 */
export const readBack = (page: Page, oldest: string) =>
  page.getByTestId('conversation').evaluate(async (list, last) => {
    const passed = new Set<string>()
    for (list.scrollTop = 0; !passed.has(last); list.scrollTop += list.clientHeight / 4) {
      await new Promise(requestAnimationFrame)
      await new Promise(requestAnimationFrame)
      for (const bubble of list.querySelectorAll('[data-testid$="-message"]'))
        passed.add(bubble.firstElementChild?.textContent || 'photo')
    }
    return [...passed].reverse()
  }, oldest)
