import { clientApi } from '@/core/api/useClient'
import type { Chain } from '@/core/http/chain'
import { accountStageStore } from '@/core/state'

/** After a change of the client's record: the app holds the new one. False when it couldn't be had. */
export async function reloadClient({ ask }: Chain, userId: string) {
  const client = await ask(clientApi.getClientInfo, { userId })
  if (client) accountStageStore.getState().setClientInfo(client.data)
  return !!client
}
