import type { IbNode } from '@/core/api/types'
import { aeApi } from '@/core/api/useAe'
import { authStore, ibHomeStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { numbered } from '@/core/util/latest'

const loads = numbered()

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
  const roots = await readNodes(aeApi.getAeList)
  if (!roots?.length || !holds()) return
  const { companyId } = authStore.getState()
  const all = await readNodes(record => aeApi.searchAlIbTreeData({ requestBody: { companyId }, ...record }))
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
