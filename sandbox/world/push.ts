// The push service, for the stand-in that test builds have in a browser.
import { must, order } from '../router'

/** For one member, or for every device with one of the `tags`. */
type Notice = { type: string; id?: string; memberId?: number; tags?: string[] }

const HOLD_MS = 25_000
const sent: Notice[] = []
const waiting = new Set<() => void>()

export function sendPush(notice: Notice) {
  sent.push(notice)
  for (const wake of [...waiting]) wake()
}

const nextPush = () =>
  new Promise<void>(done => {
    const wake = () => {
      clearTimeout(timer)
      waiting.delete(wake)
      done()
    }
    const timer = setTimeout(wake, HOLD_MS)
    waiting.add(wake)
  })

/** What has been sent `after` so many notices; the answer waits for one. Without `after` it only tells the `count`. */
order('GET /sandbox/push/:memberId', '?after=3: waits for the next notice', async ({ params, query }) => {
  const after = query.after ? Number(query.after) : sent.length
  if (query.after && after === sent.length) await nextPush()
  const isMeant = ({ memberId }: Notice) => memberId === undefined || String(memberId) === params.memberId
  return { notices: sent.slice(after).filter(isMeant), count: sent.length }
})

/** `{ type: 'PROMOTION' }` goes to the devices that want promotions; `{ type, id, memberId }` to one member. */
order('POST /sandbox/push', "{ type: 'PROMOTION' } to all, { type, id, memberId } to one", ({ body }) => {
  const notice = body as Notice
  must(notice.type, 'a notice has a `type`')
  const tags = notice.memberId ? undefined : ['EN', 'SC', 'TC'].map(language => `${notice.type}_${language}`)
  sendPush({ tags, ...notice })
  return {}
})
