import { findBrowser } from './browser.mjs'
import { sandboxSettings } from './settings.mjs'
import { bundle, Foreseen, run, step } from './tools.mjs'
import { webBuild } from './web.mjs'

/** Measures the app against floors taken in the same run; `bench/` says what. */
export async function main() {
  const CHROMIUM = await findBrowser()
  const WEB_BUILD = await webBuild(sandboxSettings())
  step('Building the bare app to compare with')
  const BARE_BUILD = 'dist/bare'
  if (!(await bundle('web', BARE_BUILD, {}, 'bench/bare'))) throw new Foreseen('The bare app could not be built.')
  step('Measuring; other programs disturb it')
  const args = ['--import', 'tsx', 'bench/main.ts']
  if (!(await run(process.execPath, args, { CHROMIUM, WEB_BUILD, BARE_BUILD })))
    throw new Foreseen('A measurement failed; the lines above say why.')
}
