import { mkdirSync } from 'node:fs'
import { after, test } from 'node:test'
import type { Page } from 'playwright-core'
import { type AppOptions, closeBrowser, openApp, type Sandbox } from './app'

export type { Sandbox }

type Options = AppOptions & {
  /** Milliseconds for the whole test: several times what it takes, as a machine may be busy with others. */
  timeout?: number
  /** What the sandbox may complain about. */
  wrongCalls?: RegExp
}

after(() => {
  // A test that was ended for its time may still wait for something, and would keep all the others from their report.
  setTimeout(() => process.exit(), 10_000).unref()
  return closeBrowser()
})

/**
 * A test with the app in a browser. It fails, too, when the page throws, or when the app sends something that the real
 * peers would not understand. A picture of the page at that moment is then in `test-output/`.
 */
export function browserTest(
  name: string,
  { timeout = 240_000, wrongCalls, ...options }: Options,
  body: (given: { page: Page; sandbox: Sandbox }) => Promise<void>,
) {
  test(name, { timeout }, async () => {
    const { page, sandbox, close } = await openApp(options)
    const complaints = async () => {
      const lines = (await sandbox.read('/sandbox/wrong-calls')) as string[]
      return lines.filter(line => !wrongCalls?.test(line))
    }
    const thrown: Error[] = []
    page.on('pageerror', error => thrown.push(error))
    try {
      await page.goto(sandbox.url)
      await body({ page, sandbox })
      if (thrown.length) throw new Error('The page threw')
      if ((await complaints()).length) throw new Error("The broker doesn't understand the app")
    } catch (error) {
      mkdirSync('test-output', { recursive: true })
      const picture = `test-output/${name.replace(/\W+/g, '-')}.png`
      // A page that hangs or has gone gives none.
      const seen = await page.screenshot({ path: picture, timeout: 20_000 }).then(
        () => `see ${picture}`,
        problem => `no picture, ${String(problem).split('\n')[0]}`,
      )
      // A call that the broker doesn't know often shows as a time-out alone.
      const wrong = await complaints().catch(() => [])
      const reasons = [
        ...thrown.map(({ stack }) => `the page threw ${stack}`),
        ...wrong.map(line => `wrong call: ${line}`),
      ]
      console.error([`${name}: ${seen}`, ...reasons].join('\n'))
      throw error
    } finally {
      await close()
    }
  })
}
