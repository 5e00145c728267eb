/*
 * Holds the state of the tree screen and makes its requests. `ibData` is the forest on show: it
 * starts as the roots in the home store and is replaced by expanding, collapsing and path
 * searches, and again whenever the store gets new roots. `found` is the separate list of a search,
 * and its mere presence means search mode. A tree, branch or contact request without a reply
 * leaves what is shown as it was.
 */
import { useEffect, useState } from 'react'
import { retryIbTree } from '@/core/account'
import type { IbContactInfo, IbNode } from '@/core/api/records'
import { aeApi } from '@/core/api/useAe'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { isSalesStaff } from '@/core/permissions'
import { accountStageStore, authStore, currentAccount, ibHomeStore, useIbHome } from '@/core/state'
import { numbered } from '@/core/util/latest'
import { closed, searchTree } from './tree'

export type Expansion = {
  /** Whether the row is open now. */
  expand: boolean
  data: IbNode
  /** Gives the row its children and flips it. */
  callbackData: (children: IbNode[]) => void
}

const roots = () => ibHomeStore.getState().aeNode
const companyId = () => authStore.getState().companyId
const mayContactAll = () => isSalesStaff(accountStageStore.getState().userPermission)

/**
 * Asks for all roots at once, as in `1,2,3`. Without roots it sends nothing and returns undefined,
 * just as without a reply. Only the top level is sorted here.
 */
async function wholeTree() {
  const node = roots()
    .map(({ aeCode }) => aeCode)
    .join(',')
  if (!node) return undefined
  const requestBody = { companyId: companyId(), node }
  const reply = await underOverlay(() => beginChain().ask(aeApi.getAeTree, { requestBody }))
  return reply?.data.sort((a, b) => a.aeCode.localeCompare(b.aeCode))
}

export function useIBTreeChartModel() {
  const aeNode = useIbHome(s => s.aeNode)
  const [ibData, setIbData] = useState(aeNode)
  useEffect(() => setIbData(aeNode), [aeNode])
  // A tree that was refused at the start is asked for again, rather than that the screen stays empty without a word.
  useEffect(() => void retryIbTree(), [])
  /** Grows whenever the search box is to be emptied. The box keeps its text itself: a key redraws no rows. */
  const [searchBoxKey, setSearchBoxKey] = useState(0)
  /** None outside search mode. */
  const [found, setFound] = useState<IbNode[]>()
  // The initializer makes one counter for the life of the screen.
  const [searches] = useState(numbered)
  const [targetPath, setTargetPath] = useState<IbNode[]>([])
  const [acInfoPopupData, setAcInfoPopupData] = useState<IbContactInfo>()
  // Read once at mounting; a later change of the permissions doesn't reach an open screen.
  const [execPermRm] = useState(mayContactAll)

  // Both steps are needed: a search still under way could otherwise fill `found` and bring the
  // search mode back.
  function leaveSearch() {
    searches.end()
    setFound(undefined)
  }

  async function handleExpand({ expand, data, callbackData }: Expansion) {
    const show = (children: IbNode[]) => {
      // A sub row matches no root, so its children arrive through `callbackData` alone. The other
      // roots come from the store again, and those without a list leave their rows as they are.
      setIbData(roots().map(root => (root.aeCode === data.aeCode ? { ...data, children } : root)))
      callbackData(children)
    }
    if (expand) return show([])
    const requestBody = { companyId: companyId(), node: data.aeCode }
    const reply = await underOverlay(() => beginChain().ask(aeApi.getAeNodeDependant, { requestBody }))
    if (reply) show(reply.data)
  }

  async function handleExpandAll() {
    const forest = await wholeTree()
    if (forest) setIbData(forest)
  }

  async function handleSearch(searchText: string) {
    if (!searchText) return leaveSearch()
    const isLatest = searches.next()
    // Enters search mode before the reply, and keeps earlier results on show until then.
    setFound(old => old ?? [])
    const requestBody = { companyId: companyId(), searchParam: searchText }
    const reply = await underOverlay(() => beginChain().ask(aeApi.searchAlIbTreeData, { requestBody }))
    // A failed search empties the results, but only if no newer one has begun.
    if (isLatest()) setFound(reply?.data ?? [])
  }

  async function handleIbPathSearch(aeCode: string) {
    const whole = await wholeTree()
    // Without a tree the user stays among the results.
    if (!whole) return
    const { forest, path } = searchTree(whole, aeCode)
    setIbData(forest)
    setTargetPath(path)
    setSearchBoxKey(key => key + 1)
    leaveSearch()
  }

  async function handleInfo(accountCode: string) {
    const requestBody = { accountCode, platformId: currentAccount(accountStageStore.getState()).data?.platformId ?? 0 }
    const reply = await underOverlay(() => beginChain().ask(aeApi.getAeAccountInfo, { requestBody }))
    // A reply without data still opens the pop-up, filled with dashes.
    if (reply) setAcInfoPopupData(reply.data ?? {})
  }

  return {
    ...{ ibData, isSearchMode: !!found, searchResults: found ?? [], execPermRm },
    ...{ searchBoxKey, targetPath, setTargetPath, acInfoPopupData, setAcInfoPopupData },
    ...{ handleExpand, handleExpandAll, handleSearch, handleIbPathSearch, handleInfo },
    // `closed` makes a new empty list for every root on each press, which is what lets the rows
    // notice a second collapse.
    handleCollapseAll: () => setIbData(roots().map(closed)),
  }
}
