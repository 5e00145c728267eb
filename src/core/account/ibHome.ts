import { aeApi } from '@/core/api/useAe'
import { beginChain } from '@/core/http/chain'
import { accountStageStore, authStore, currentAccount, ibHomeStore } from '@/core/state'
import { numbered } from '@/core/util/latest'

const loads = numbered()
/** The last load has failed: the list or the tree is missing. */
let hasFailed = false

/** Loads the top of an introducing broker's tree and shows its first node. A failure leaves everything as it was. */
export async function initCurrentSelectedIbAccount() {
  const isLatest = loads.next()
  const { ask, holds } = beginChain()
  hasFailed = false
  const roots = (await ask(aeApi.getAeList, {}))?.data
  if (isLatest()) hasFailed = !roots
  if (!roots?.length || !holds()) return
  const { companyId } = authStore.getState()
  const all = (await ask(aeApi.searchAlIbTreeData, { requestBody: { companyId } }))?.data
  if (isLatest()) hasFailed = !all
  if (!all || !isLatest() || !holds()) return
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
export async function retryIbTree() {
  const { isIB } = currentAccount(accountStageStore.getState())
  if (hasFailed && isIB && !ibHomeStore.getState().currentSelectedIb) await initCurrentSelectedIbAccount()
}
