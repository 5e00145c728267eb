import { findBrowser } from './browser.mjs'
import { sandboxSettings } from './settings.mjs'
import { run } from './tools.mjs'
import { webBuild } from './web.mjs'

/** Takes the picture that the README shows. */
export async function main() {
  const env = { CHROMIUM: await findBrowser(), WEB_BUILD: await webBuild(sandboxSettings()) }
  process.exitCode = (await run(process.execPath, ['--import', 'tsx', 'e2e/picture.ts'], env)) ? 0 : 1
}
