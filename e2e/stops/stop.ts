import type { RouteParams, ScreenName } from '../../src/core/routes'

/** Asks the sandbox for a path as the stop's user; gives the envelope's `data`, or the reply where it has none. */
export type Read = <Data>(path: string) => Promise<Data>

/** A function makes the parameters of the sandbox's records. */
type Params<Of> = Of | ((read: Read) => Promise<Of>)

/** A screen to open: `user` is an e-mail address, and a guest without it. A tab is opened by its own name. */
export type Stop = {
  [Name in ScreenName]: {
    name: Name
    user?: string
    /** What must be opened first, since it loads what this screen shows. */
    after?: Stop
  } & (undefined extends RouteParams[Name]
    ? { params?: Params<RouteParams[Name]> }
    : { params: Params<RouteParams[Name]> })
}[ScreenName]

export const alice = 'alice@korvel.test'
