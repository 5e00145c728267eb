import { userApi } from '@/core/api/useUser'
import type { Chain } from '@/core/http/chain'
import { accountStageStore } from '@/core/state'

/** Reads the user again and stores it; nothing after a failure, which has been told. */
export async function reloadUser({ ask }: Chain) {
  const user = (await ask(userApi.getAuthenticatedUser, {}))?.data
  if (user) accountStageStore.getState().setAuthenticatedUser(user)
  return user
}
