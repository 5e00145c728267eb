import { existsSync, readFileSync } from 'node:fs'
import { parseEnv } from 'node:util'

const read = file => (existsSync(file) ? parseEnv(readFileSync(file, 'utf8')) : {})
const isSetting = name => name.startsWith('EXPO_PUBLIC_') || name.startsWith('APP_EVENTS_')

/** The settings that suit the sandbox, whatever this machine has of its own. */
export const sandboxSettings = () => read('.env.example')

/** The same, with what `.env` and the environment say instead. */
export const ownSettings = () => ({
  ...sandboxSettings(),
  ...read('.env'),
  ...Object.fromEntries(Object.entries(process.env).filter(([name]) => isSetting(name))),
})

/** The settings for a sandbox elsewhere than at its usual address. */
export function movedTo(settings, { host = 'localhost', port }) {
  const move = text => text.replace(/\blocalhost:460([01])\b/g, (_, next) => `${host}:${Number(port) + Number(next)}`)
  return Object.fromEntries(Object.entries(settings).map(([name, value]) => [name, move(value)]))
}
