// What all calls of the portal share: their root, their queries and their refusals.
import { type Call, must, PortalRefusal } from '../router'

export const S = '/copytrade/socialtrading/api'

/**
 * An absent `top` means no limit, while `skip` is filled in with 0.
 */
type Queries = { top?: number; skip: number; order?: string; filter?: string }

/** Reads a query strictly: only these names, and the forms that the portal understands. */
export function read({ query }: Call, known: string[], orders: string[] = []): Queries {
  for (const name of Object.keys(query)) must(known.includes(name), `the portal knows no query field "${name}" here`)
  const { $top, $skip, $count, $orderby, $filter, scope } = query
  // Passes 1 to 9999 without leading zeros; "0" is refused, and an empty text counts as absent.
  must(!$top || /^[1-9]\d{0,3}$/.test($top), `"$top" is a number from 1: ${$top}`)
  must(!$skip || /^\d+$/.test($skip), `"$skip" is a number: ${$skip}`)
  must(!$count || $count === 'true', `"$count" is true or absent: ${$count}`)
  // A call that hands over no `orders` refuses every `$orderby`.
  must(!$orderby || orders.includes($orderby), `the portal can't order by "${$orderby}" here`)
  must(!scope || /^all$/i.test(scope), `no such scope: ${scope}`)
  return { top: $top ? Number($top) : undefined, skip: Number($skip ?? 0), order: $orderby, filter: $filter }
}
export function paged<Item>(items: Item[], { top, skip }: Queries) {
  // `count` is the length before the cut: 12 items with `top` 5 and `skip` 10 give 2 items and a
  // count of 12.
  return { items: items.slice(skip, top && skip + top), count: items.length }
}
/**
 * The type `never` lets it stand as a value, as after `??` in `found`.
 */
export const refuse = (name: string, status = 400): never => {
  throw new PortalRefusal(name, status)
}
export const found = <Item>(item: Item | undefined, name: string): Item => item ?? refuse(name, 404)
/**
 * "2", "0.5" and "2." pass; "", "-1", ".5", "1e3" and real numbers don't.
 */
export const numeric = (text: unknown) => typeof text === 'string' && /^\d+(\.\d*)?$/.test(text)
