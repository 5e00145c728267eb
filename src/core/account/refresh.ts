import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { mapAccountRegisterToStage } from '@/core/applications'
import { beginChain, type Chain } from '@/core/http/chain'
import type { Outcome } from '@/core/http/operation'
import { untilAnswered } from '@/core/http/untilAnswered'
import { underOverlay } from '@/core/overlay'
import { accountStageStore, authStore } from '@/core/state'
import { fetchClient, fetchOverview } from './client'
import { updateSelectedAccountCode } from './selection'

type Read<Payload> = (isRepeat: boolean) => Promise<Outcome<Payload>>

/**
 * Reads one thing in the background, where nobody has a button to retry: without an answer it is asked for again. `run`
 * ends with the first try. The newest run replaces those before it.
 */
function backgroundRead() {
  let endLast = () => {}
  return {
    end: () => endLast(),
    run<Payload>({ holds }: Chain, read: Read<Payload>, take: (data: Payload) => unknown = () => {}) {
      endLast()
      return new Promise<void>(resolve => {
        endLast = untilAnswered(async (isRepeat, isOver) => {
          const answer = await read(isRepeat)
          if (answer.kind === 'done' && !isOver()) await take(answer.data)
          resolve()
          return holds() ? answer : { kind: 'done' }
        })
      })
    },
  }
}
const stageRead = backgroundRead()
const accountsRead = backgroundRead()
const clientRead = backgroundRead()
export const endBackgroundReads = () => {
  for (const { end } of [stageRead, accountsRead, clientRead]) end()
}

/** Reads a registration into the account stage, without a message when that fails. */
export const refreshStage = (id: number | string, chain = beginChain()) =>
  stageRead.run(
    chain,
    () => chain.tell(accountRegisterApi.getAccountRegister, { id }),
    registration => accountStageStore.setState({ accountStage: mapAccountRegisterToStage(registration) }),
  )

/** Fetches the client's overview and stores it. A failure has been told as a toast, unless `hiddenAlert` is set. */
export async function readOverview({ tell }: Chain, options: { hiddenAlert?: boolean } = {}) {
  const overview = await tell(fetchOverview, options)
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
export const refreshAccounts = (chain = beginChain()) =>
  accountsRead.run(chain, () => readOverview(chain, { hiddenAlert: true }), updateSelectedAccountCode)

/** Reads the record of the client who is logged in anew, in the background. */
export function refreshOwnClient() {
  const userId = accountStageStore.getState().clientInfo?.id
  if (!userId || !authStore.getState().accessToken) return
  const chain = beginChain()
  clientRead.run(chain, hiddenAlert =>
    chain.tell(fetchClient, { userId: String(userId), ignoreFailAlert: true, hiddenAlert }),
  )
}

/** Reads the client's record anew, and says whether that worked. */
export const refreshClient = async ({ ask }: Chain, client: { userId: string }) => !!(await ask(fetchClient, client))
