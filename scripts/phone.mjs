import { existsSync } from 'node:fs'
import { homedir } from 'node:os'
import { makeProject } from './native.mjs'
import { mustBeFree, showLogIns, startSandbox } from './sandbox.mjs'
import { movedTo, needsSandbox, ownSettings } from './settings.mjs'
import { Foreseen, localAddress, tool } from './tools.mjs'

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

/** Opens the app on a phone or simulator, against a sandbox in the local network. Further options go to `expo run`. */
export async function main([platform, ...given]) {
  checkTools(platform)
  const host = localAddress()
  if (!host) throw new Foreseen('This machine is in no network in which a phone could find it.')
  const port = 4600
  const env = { ...movedTo(ownSettings(), { host, port }), EXPO_NO_DOTENV: '1', EXPO_NO_TELEMETRY: '1' }
  if (needsSandbox(env)) await mustBeFree(port, '0.0.0.0')
  await makeProject(platform, env)
  const sandbox = needsSandbox(env) ? await startSandbox({ port, host: '0.0.0.0' }) : undefined
  if (sandbox) await showLogIns(sandbox.url)
  console.log(`\nThe phone must be in the network of ${host}. Ctrl+C stops it all.`)
  if (!(await tool('expo', [`run:${platform}`, ...given], env, { mayAsk: true })))
    throw new Foreseen('The app could not be built or opened; the lines above say why.')
  await sandbox?.closed
}
