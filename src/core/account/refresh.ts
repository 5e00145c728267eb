import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { clientApi } from '@/core/api/useClient'
import { mapAccountRegisterToStage } from '@/core/applications'
import { beginChain, type Chain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { accountStageStore } from '@/core/state'
import { numbered } from '@/core/util/latest'
import { updateSelectedAccountCode } from './selection'

const stageReads = numbered()
const accountReads = numbered()

/** Reads a registration into the account stage, without a message when that fails. */
export async function refreshStage(id: number | string, { ask } = beginChain()) {
  const isLatest = stageReads.next()
  const read = await ask(accountRegisterApi.getAccountRegister, { id })
  if (read && isLatest()) accountStageStore.setState({ accountStage: mapAccountRegisterToStage(read.data) })
}

/** Fetches the client's overview and stores it. A failure has been told as a toast, unless `hiddenAlert` is set. */
export async function readOverview({ tell }: Chain, options: { hiddenAlert?: boolean } = {}) {
  const overview = await tell(clientApi.getClientOverview, options)
  if (overview.kind === 'done') accountStageStore.setState({ accountOverview: overview.data })
  return overview
}

/** The same for those who only ask whether it worked. */
export const refreshOverview = async (chain = beginChain()) => (await readOverview(chain)).kind === 'done'

/** For screens that show the overview: refreshes it under the loading overlay, and calls `open` if that worked. */
export const withFreshOverview = (open: () => void) =>
  underOverlay(async () => {
    if (await refreshOverview()) open()
  })

/** Refreshes the overview in the background, without a message on failure, and selects one of its accounts. */
export async function refreshAccounts({ ask } = beginChain()) {
  const isLatest = accountReads.next()
  const read = await ask(clientApi.getClientOverview, { hiddenAlert: true })
  if (!read || !isLatest()) return
  accountStageStore.setState({ accountOverview: read.data })
  await updateSelectedAccountCode(read.data)
}

/** Reads the client's record anew. Says whether that worked; `ignoreFailAlert` keeps a failure from being told. */
export async function refreshClient({ ask }: Chain, client: { userId: string; ignoreFailAlert?: boolean }) {
  const read = await ask(clientApi.getClientInfo, client)
  if (read) accountStageStore.setState({ clientInfo: read.data })
  return !!read
}
