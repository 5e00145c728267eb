import { existsSync, readFileSync } from 'node:fs'
import { parseEnv } from 'node:util'
import { checkSettings } from './native/checkSettings.js'
import { Foreseen } from './tools.mjs'

const read = file => (existsSync(file) ? parseEnv(readFileSync(file, 'utf8')) : {})

/** The settings that suit the sandbox, whatever this machine has of its own. */
export const sandboxSettings = () => read('.env.example')

/** What `.env` and the environment say. Only a "dev" build fills the gaps with the sandbox's values. */
export function ownSettings() {
  const sandbox = sandboxSettings()
  const given = Object.entries(process.env).filter(([name]) => name in sandbox)
  const own = { ...read('.env'), ...Object.fromEntries(given) }
  const settings = (own.EXPO_PUBLIC_ENV ?? 'dev') === 'dev' ? { ...sandbox, ...own } : own
  try {
    checkSettings(settings)
  } catch (error) {
    throw new Foreseen(error.message) // the bundler would say it too, twice and with a stack
  }
  return settings
}

/** A "uat" or "prod" build talks to a real back end. */
export const needsSandbox = settings => settings.EXPO_PUBLIC_ENV === 'dev'

/** The settings for a sandbox elsewhere than at its usual address. */
export function movedTo(settings, { host = 'localhost', port }) {
  const move = text => text.replace(/\blocalhost:460([01])\b/g, (_, next) => `${host}:${Number(port) + Number(next)}`)
  return Object.fromEntries(Object.entries(settings).map(([name, value]) => [name, move(value)]))
}
