import type { RouteParams, ScreenName } from '../../src/core/routes'

/** Asks the sandbox for a path as the stop's user; gives the envelope's `data`, or the reply where it has none. */
export type Read = <Data>(path: string) => Promise<Data>

/** A screen to open: `user` is an e-mail address, and a guest without it. A tab is opened by its own name. */
export type Stop = {
  [Name in ScreenName]: {
    name: Name
    user?: string
    /** A function makes them of the sandbox's records. */
    params?: RouteParams[Name] | ((read: Read) => Promise<RouteParams[Name]>)
    /** What must be opened first, since it loads what this screen shows. */
    after?: Stop
  }
}[ScreenName]

export const alice = 'alice@korvel.test'
