import { clientApi } from '@/core/api/useClient'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { accountStageStore } from '@/core/state'

/** Fetches the client's overview and stores it. Says whether that worked; a failure has been told as a toast. */
export async function reloadOverview({ ask } = beginChain()) {
  const overview = await ask(clientApi.getClientOverview, {})
  if (overview) accountStageStore.getState().setAccountOverview(overview.data)
  return !!overview
}

/** For screens that show the overview: reloads it under the loading overlay, and calls `open` only when that worked. */
export const withFreshOverview = (open: () => void) =>
  underOverlay(async () => {
    if (await reloadOverview()) open()
  })
