import type { ScreenName } from '../../src/core/routes'
import type { Read, Stop } from './stop'

/** The routes that stand inside another one. */
const parents: Partial<Record<ScreenName, ScreenName[]>> = {
  MAIN: ['HOME_BTM_TAB', 'TRADE_BTM_TAB', 'POSITION_BTM_TAB', 'COPY_TRADING', 'PROFILE_BTM_TAB', 'IB_HOME_BTM_TAB'],
  AUTH: [
    'LOGIN_BY_OTP',
    'PASSWORD_SETUP',
    'FORGOT_PASSWORD',
    'RESET_PASSWORD',
    'RESET_PASSWORD_SUCCESS',
    'REGISTER_MOBILE_OR_EMAIL',
    'OTP',
    'REGISTER_SUCCESS',
  ],
}

/** The route of the root stack that shows a stop. */
export const rootOf = (stop: Stop) =>
  (Object.keys(parents) as ScreenName[]).find(name => parents[name]?.includes(stop.name)) ?? stop.name

/** Opens a stop, and first what it stands on. `open` makes one move of the root stack and waits for its screen. */
export async function openStop(stop: Stop, read: Read, open: (name: ScreenName, params?: object) => Promise<void>) {
  if (stop.after) await openStop(stop.after, read, open)
  const params = typeof stop.params === 'function' ? await stop.params(read) : stop.params
  const root = rootOf(stop)
  await open(root, root === stop.name ? params : { screen: stop.name, params })
}

/** The stops of each user, so that nobody logs in twice. */
export function byUser(stops: Stop[]) {
  const users = [...new Set(stops.map(({ user }) => user))]
  return users.map(user => [user ?? 'a guest', stops.filter(stop => stop.user === user)] as const)
}

export const readerOf =
  (send: typeof fetch, url: string, tokenOf: () => string): Read =>
  async path => {
    const response = await send(url + path, { headers: tokenOf() ? { authorization: `Bearer ${tokenOf()}` } : {} })
    if (!response.ok) throw new Error(`GET ${path}: ${response.status} ${await response.text()}`)
    const body = await response.json()
    return body && 'rtnCode' in body ? body.data : body
  }
