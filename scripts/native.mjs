import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { patchWebView } from './native/patchWebView.js'
import { ownSettings } from './settings.mjs'
import { Foreseen, step, tool } from './tools.mjs'

// `expo prebuild` would take the template of a newer version by itself.
const template = 'expo-template-bare-minimum@56.0.37'

/** A native project is made from the app's configuration and settings, and made anew when they change. */
export async function makeProject(platform, settings) {
  patchWebView() // packages that were installed without their scripts lack it
  const stamp = `${platform}/.made-from`
  const hash = createHash('sha256').update(template)
  const own = Object.entries(settings).filter(([name]) => name.includes('APP_'))
  hash.update(JSON.stringify([settings.EXPO_PUBLIC_ENV, own.sort()]))
  const parts = readdirSync('scripts/native').map(name => `scripts/native/${name}`)
  const files = ['app.config.js', 'package-lock.json', ...parts, settings.APP_PUSH_SERVICES_FILE]
  for (const file of files.filter(file => file && existsSync(file))) hash.update(readFileSync(file))
  const state = hash.digest('hex')
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === state) return
  step(`Making the project in ${platform}/`)
  const args = ['prebuild', '--platform', platform, '--clean', '--template', template, '--no-install']
  const quietly = { EXPO_NO_DOTENV: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_GIT_STATUS: '1', CI: '1' }
  if (!(await tool('expo', args, { ...settings, ...quietly })))
    throw new Foreseen(`The ${platform} project could not be made; the lines above say why.`)
  writeFileSync(stamp, state)
}

/** Makes the projects from which Android Studio and Xcode build the app for the stores. */
export async function main(given) {
  for (const platform of given.length ? given : ['android', 'ios']) await makeProject(platform, ownSettings())
}
