// The client's record and his accounts, which several may ask for at once: what a later answer has overtaken may lack what
// the client has changed or selected since.

import type { ClientOverview } from '@/core/api/types'
import { clientApi } from '@/core/api/useClient'
import { errorLog } from '@/core/http/errorLog'
import type { Outcome } from '@/core/http/operation'
import { accountStageStore } from '@/core/state'
import { overlappingReadings } from '@/core/util/latest'

type Request = {
  accessToken?: string
  ignoreFailAlert?: boolean
  hiddenAlert?: boolean
  /** Whether the answer still matters when it comes. */
  counts?: () => boolean
}

const overviewReadings = overlappingReadings()
const clientReadings = overlappingReadings()

/** Gives the newest overview that is known, and leaves it to the caller to store it. */
export async function fetchOverview({ counts = () => true, ...request }: Request): Promise<Outcome<ClientOverview>> {
  const isNews = overviewReadings.begin()
  const read = await clientApi.getClientOverview(request)
  if (read.kind !== 'done' || !counts() || isNews()) return read
  return { ...read, data: accountStageStore.getState().accountOverview ?? read.data }
}

/** Keeps the client's record, unless a newer one is there. */
export function fetchClient({ counts = () => true, ...request }: Request & { userId: string }) {
  const isNews = clientReadings.begin()
  return clientApi.getClientInfo({
    ...request,
    successAction(clientInfo) {
      if (!counts()) return
      if (isNews()) accountStageStore.setState({ clientInfo })
      if (clientInfo.id) errorLog.setCrmID(String(clientInfo.id))
    },
  })
}
