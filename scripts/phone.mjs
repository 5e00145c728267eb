import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { homedir } from 'node:os'
import { mustBeFree, showLogIns, startSandbox } from './sandbox.mjs'
import { movedTo, ownSettings } from './settings.mjs'
import { Foreseen, localAddress, tool } from './tools.mjs'

// `expo prebuild` would take the template of a newer version by itself.
const template = 'expo-template-bare-minimum@56.0.37'

function checkTools(platform) {
  if (platform === 'ios') {
    if (process.platform !== 'darwin') throw new Foreseen('Building for iOS takes a Mac with Xcode.')
    return
  }
  const { ANDROID_HOME = '', ANDROID_SDK_ROOT = '' } = process.env
  const usual = ['Android/Sdk', 'Library/Android/sdk', 'AppData/Local/Android/Sdk'].map(path => `${homedir()}/${path}`)
  if (![ANDROID_HOME, ANDROID_SDK_ROOT, ...usual].some(path => path && existsSync(path)))
    throw new Foreseen(
      'Building for Android takes Android Studio; there is no SDK at ANDROID_HOME, nor at its usual place.',
    )
}

/** The native project is made from the app's settings, and made anew when they change. */
async function prepare(platform, env) {
  const stamp = `${platform}/.made-from`
  const hash = createHash('sha256').update(template)
  for (const file of ['app.config.js', 'package-lock.json']) hash.update(readFileSync(file))
  const state = hash.digest('hex')
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === state) return
  if (
    !(await tool('expo', ['prebuild', '--platform', platform, '--clean', '--template', template, '--no-install'], env))
  )
    throw new Foreseen(`The ${platform} project could not be made; the lines above say why.`)
  writeFileSync(stamp, state)
}

/** Opens the app on a phone or simulator, against a sandbox in the local network. Further options go to `expo run`. */
export async function main([platform, ...given]) {
  checkTools(platform)
  const host = localAddress()
  if (!host) throw new Foreseen('This machine is in no network in which a phone could find it.')
  const port = 4600
  await mustBeFree(port, '0.0.0.0')
  const env = { ...movedTo(ownSettings(), { host, port }), EXPO_NO_DOTENV: '1', EXPO_NO_TELEMETRY: '1' }
  await prepare(platform, { ...env, CI: '1' })
  const { url, closed } = await startSandbox({ port, host: '0.0.0.0' })
  await showLogIns(url)
  console.log(`\nThe phone must be in the network of ${host}. Ctrl+C stops the sandbox.`)
  if (!(await tool('expo', [`run:${platform}`, ...given], env)))
    throw new Foreseen('The app could not be built or opened; the lines above say why.')
  await closed
}
