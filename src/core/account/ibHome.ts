import type { IbNode } from '@/core/api/types'
import { aeApi } from '@/core/api/useAe'
import { accountStageStore, authStore, currentAccount, ibHomeStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { numbered } from '@/core/util/latest'

const loads = numbered()
/** The last load has ended without the list or the tree. */
let hasFailed = false

async function readNodes(read: (record: { successAction: (nodes: IbNode[]) => void }) => Promise<void>) {
  let nodes: IbNode[] | undefined
  await read({
    successAction: found => {
      nodes = found
    },
  })
  return nodes
}

/** Loads the top of an introducing broker's tree and shows its first node. A failure leaves everything as it was. */
export async function initCurrentSelectedIbAccount() {
  const isLatest = loads.next()
  const holds = thisLogin()
  hasFailed = false
  const roots = await readNodes(aeApi.getAeList)
  if (isLatest()) hasFailed = !roots
  if (!roots?.length || !holds()) return
  const { companyId } = authStore.getState()
  const all = await readNodes(record => aeApi.searchAlIbTreeData({ requestBody: { companyId }, ...record }))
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

/** Loads the tree again when its failure has left an introducing broker without a node. */
export async function retryIbTree() {
  const { isIB } = currentAccount(accountStageStore.getState())
  if (hasFailed && isIB && !ibHomeStore.getState().currentSelectedIb) await initCurrentSelectedIbAccount()
}
