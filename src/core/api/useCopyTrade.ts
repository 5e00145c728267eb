import { accounts } from './copyTrade/accounts'
import { changes } from './copyTrade/changes'
import { queries } from './copyTrade/queries'

export type * from './copyTrade/types'
export { avatarAddress } from './copyTrade/wire'

/** Every call to the copy-trading portal, for code outside of components too. */
export const copyTrade = { ...accounts, ...queries, ...changes }
