import { backEndUrl } from '@/core/http/base'
import { httpRequest } from '@/core/http/httpRequest'
import { isRecord } from '@/core/util/is'
import { numberIn, textIn } from '@/core/util/typed'

export type HotProduct = {
  /** A symbol as one of the trading servers writes it: "XAUUSD.x". */
  key: string
  hotIndex: number
  /** Trend pictures, as paths under the back end's address. */
  green?: string
  red?: string
}

/** The products to promote, in order. A failure is not told and logs nobody out. */
export async function getHotProducts(): Promise<
  { kind: 'done'; data: HotProduct[] } | { kind: 'refused' } | { kind: 'lost' }
> {
  const reply = await httpRequest({ method: 'GET', url: backEndUrl('/app/app-api/content/hot-products') }).catch(
    () => {},
  )
  if (!reply) return { kind: 'lost' }
  const { body } = reply
  if (!isRecord(body) || body.status !== 200 || !isRecord(body.data)) return { kind: 'refused' }
  const data = Object.entries(body.data).map(([key, list]) => {
    const first = Array.isArray(list) && isRecord(list[0]) ? list[0] : {}
    return {
      key,
      hotIndex: numberIn(first['hot-index']) ?? 0,
      green: textIn(first['img-green']),
      red: textIn(first['img-red']),
    }
  })
  return { kind: 'done', data }
}
