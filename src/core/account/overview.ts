import { clientApi } from '@/core/api/useClient'
import { beginChain } from '@/core/http/chain'
import { accountStageStore, systemContextStore } from '@/core/state'

/** Fetches the client's overview and stores it. Says whether that worked; a failure has been told as a toast. */
export async function reloadOverview({ ask } = beginChain()) {
  const overview = await ask(clientApi.getClientOverview, {})
  if (overview) accountStageStore.getState().setAccountOverview(overview.data)
  return !!overview
}

/** Keeps the app's loading overlay on until the job has ended, however it ends. */
export async function underOverlay<Result>(job: () => Promise<Result>) {
  const { setGlobalLoading } = systemContextStore.getState()
  setGlobalLoading(true)
  try {
    return await job()
  } finally {
    setGlobalLoading(false)
  }
}

/** For screens that show the overview: reloads it under the loading overlay, and calls `open` only when that worked. */
export const withFreshOverview = (open: () => void) =>
  underOverlay(async () => {
    if (await reloadOverview()) open()
  })
