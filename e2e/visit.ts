// Opens the stops of the tour in a browser, and looks at what they show.
import { readFileSync } from 'node:fs'
import type Axe from 'axe-core'
import type { Page } from 'playwright-core'
import { type Sandbox, tokensOf, underWay } from './app'
import type { Stop } from './stops/stop'
import { openStop, readerOf } from './stops/walk'

/**
 * Waits until the page has all that it asked for, but for so many answers that the test `holds`, and shows no spinner;
 * pages that poll count as quiet in between.
 */
export async function untilQuiet(page: Page, holds = 0) {
  const state = () =>
    page.evaluate(() => {
      const { length } = performance.getEntriesByType('resource')
      performance.clearResourceTimings()
      const isBusy = [...document.querySelectorAll('[role=progressbar]')].some(each => each.checkVisibility())
      return length > 0 || isBusy
    })
  for (let round = 0, calm = 0; round < 40 && calm < 2; round += 1) {
    await page.waitForTimeout(120)
    calm = (await state()) || (underWay.get(page)?.size ?? 0) > holds ? 0 : calm + 1
  }
}

/** Gives the function that opens a stop of this user, from the tabs. */
export async function visitor(page: Page, sandbox: Sandbox, user?: string) {
  const token = user ? (await tokensOf(user, sandbox)).ACCESS_TOKEN : ''
  const read = readerOf(fetch, sandbox.url, () => token)
  await page.getByRole('tab').first().waitFor()
  await untilQuiet(page)
  return async (stop: Stop) => {
    await page.keyboard.press('Escape') // of a sheet or reminder that the stop before has opened
    await page.evaluate(() => openScreen('MAIN'))
    await openStop(stop, read, async (name, params) => {
      // Functions don't cross into the page: a screen gets one that does nothing.
      const callbacks = Object.keys(params ?? {}).filter(key => typeof params?.[key as never] === 'function')
      const given = { name, text: JSON.stringify(params), callbacks }
      await page.evaluate(({ name, text, callbacks }) => {
        const idle = Object.fromEntries(callbacks.map(key => [key, Function.prototype]))
        openScreen(name, text && { ...JSON.parse(text), ...idle })
      }, given)
      await untilQuiet(page)
    })
  }
}

/** What no screen may show: a text that stands for a missing one, a cut amount, and content beside the window that nothing scrolls to. */
export const blemishesOf = (page: Page) =>
  page.evaluate(() => {
    const found = new Set<string>()
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
    for (let node = texts.nextNode(); node; node = texts.nextNode()) {
      const { parentElement: element, textContent } = node
      if (!textContent?.trim() || !element?.checkVisibility() || element.closest('[aria-hidden=true],[inert]')) continue
      if (/\[missing |\bNaN\b|\bundefined\b|\[object |Invalid Date/.test(textContent))
        found.add(`shows "${textContent}"`)
      const isAmount = /^[^\p{L}]*\d[.,]\d[^\p{L}]*$/u.test(element.textContent ?? '')
      if (isAmount && element.scrollWidth > element.clientWidth + 1) found.add(`"${element.textContent}" is cut`)
      const letters = document.createRange()
      letters.selectNode(node)
      const lines = new Set([...letters.getClientRects()].map(({ top }) => Math.round(top)))
      if (isAmount && !/\s/.test(textContent) && lines.size > 1) found.add(`"${textContent}" is broken in two`)
      const { left, right } = element.getBoundingClientRect()
      let scroller: Element | null = element
      while (scroller && !/auto|scroll/.test(getComputedStyle(scroller).overflowX)) scroller = scroller.parentElement
      const isAcross = (left < innerWidth && right > innerWidth + 1) || (left < -1 && right > 0)
      if (isAcross && !scroller) found.add(`"${textContent}" runs out of the window`)
    }
    if (document.documentElement.scrollWidth > innerWidth) found.add('is wider than the window')
    return [...found]
  })

const axeSource = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8')

/** What keeps a user with a keyboard or a screen reader out. The palette's contrasts are given. */
export async function barriersOf(page: Page) {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axeSource)
  return page.evaluate(async () => {
    const { axe } = window as unknown as { axe: typeof Axe }
    const rules = { 'color-contrast': { enabled: false } }
    const { violations } = await axe.run(document, { rules, iframes: false, resultTypes: ['violations'] })
    return violations
      .filter(({ impact }) => impact === 'critical' || impact === 'serious')
      .map(
        ({ id, nodes }) =>
          `${id} (${nodes.length}): ${nodes[0]?.html.replace(/ (class|style)="[^"]*"/g, '').slice(0, 200)}`,
      )
  })
}
