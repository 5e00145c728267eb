import type { IbNode } from '@/core/api/records'

export const IBTreeMinHeight = 41
export const IBTreeMainUserGap = 15
export const IBTreeSubUserGap = 8

/** An empty list of children closes a row; a node without any list leaves its row as it is. */
export const closed = (node: IbNode): IbNode => ({ ...node, children: [] })

/** The first node of that code, depth first, and the nodes from its root down to itself. */
export function findNodeWithPath(nodes: IbNode[], aeCode: string): { node: IbNode; path: IbNode[] } | undefined {
  for (const node of nodes) {
    if (node.aeCode === aeCode) return { node, path: [node] }
    const below = findNodeWithPath(node.children ?? [], aeCode)
    if (below) return { ...below, path: [node, ...below.path] }
  }
}

/** A copy of the forest that is open only along the path to one node and below that node. */
export function searchTree(forest: IbNode[], aeCode: string) {
  const path = findNodeWithPath(forest, aeCode)?.path ?? []
  const pruned = (nodes: IbNode[], depth: number): IbNode[] =>
    nodes.map(node => {
      if (node !== path[depth]) return closed(node)
      return depth === path.length - 1 ? node : { ...node, children: pruned(node.children ?? [], depth + 1) }
    })
  return { forest: pruned(forest, 0), path }
}

/** Where the last node of a path stands in a forest that `searchTree` has pruned for it. */
export function offsetOf(forest: IbNode[], path: IbNode[]) {
  return path.reduce((offset, { aeCode }, depth) => {
    const siblings = depth ? (path[depth - 1]?.children ?? []) : forest
    const place = siblings.findIndex(node => node.aeCode === aeCode)
    return (
      offset +
      (depth ? (place + 1) * (IBTreeMinHeight + IBTreeSubUserGap) : place * (IBTreeMinHeight + IBTreeMainUserGap))
    )
  }, 0)
}

// biome-ignore format: five levels a line
const bandColors = [
  '#4063AA', '#FAB937', '#F07F88', '#6B4394', '#2E8B7D',
  '#D85C2E', '#3F8ED8', '#8F9C2C', '#C64C9C', '#4F7A46',
  '#D2A233', '#4D58B8', '#C84A56', '#2F9FB2', '#7A5C2A',
] as const
export const bandColorOf = (level: number) => bandColors[level - 1] ?? bandColors[0]
