import type { IbNode } from '@/core/api/records'
import { aeApi } from '@/core/api/useAe'
import { beginChain } from '@/core/http/chain'
import { isAnswered, type Outcome } from '@/core/http/operation'
import { accountStageStore, authStore, currentAccount, ibHomeStore } from '@/core/state'
import { numbered } from '@/core/util/latest'
import { retries } from '@/core/util/retries'

const loads = numbered()
export const ibTreeRetries = retries()

/**
 * Loads the top of an introducing broker's tree and shows its first node. A failure leaves everything as it was; without
 * an answer it is asked for again, as the dashboard has no figures until then.
 */
export async function initCurrentSelectedIbAccount(hiddenAlert = false) {
  const isLatest = loads.next()
  const { tell, holds } = beginChain()
  ibTreeRetries.begin()
  ibHomeStore.setState({ isTreeLoading: true, isTreeMissing: true })
  const end = (answer: Outcome<IbNode[]>) => {
    if (!isLatest() || !holds()) return
    ibHomeStore.setState({ isTreeLoading: false, isTreeMissing: answer.kind !== 'done' })
    if (!isAnswered(answer)) ibTreeRetries.later(() => holds() && retryIbTree(true))
  }
  const list = await tell(aeApi.getAeList, { hiddenAlert })
  const roots = list.kind === 'done' ? list.data : []
  if (!roots.length || !holds()) return end(list)
  const { companyId } = authStore.getState()
  const tree = await tell(aeApi.searchAlIbTreeData, { requestBody: { companyId }, hiddenAlert })
  end(tree)
  if (tree.kind !== 'done' || !isLatest() || !holds()) return
  const all = tree.data
  const aeNode = roots.map(({ aeCode, accountGroups }) => {
    const found = all.find(node => node.aeCode === aeCode)
    const hasSub = all.some(({ parentCode }) => parentCode === aeCode)
    return found ? { ...found, hasSub, accountGroups } : { aeCode, accountGroups }
  })
  const [first] = aeNode
  if (!first) return
  ibHomeStore.setState({
    aeNode,
    currentSelectedIb: first,
    newSelectedIb: { aeNodeData: first, forceUpdateIb: true },
  })
}

/** Retries the tree when its load has failed and the introducing broker still has no node. */
export async function retryIbTree(hiddenAlert = false) {
  const { isIB } = currentAccount(accountStageStore.getState())
  const { currentSelectedIb, isTreeLoading, isTreeMissing } = ibHomeStore.getState()
  if (isIB && isTreeMissing && !isTreeLoading && !currentSelectedIb) await initCurrentSelectedIbAccount(hiddenAlert)
}
