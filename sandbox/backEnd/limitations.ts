// What an introducing broker may not do at present.

import { backEnd, must, order } from '../router'
import { caller } from '../world/world'
import { brokers } from './brokers'

type Limit = 'BLOCK_IB_REG' | 'BLOCK_CLIENT_REG'
const limits: { targetId: string; action: Limit }[] = [{ targetId: '600320', action: 'BLOCK_IB_REG' }]
order('POST /sandbox/limit', '{ targetId, action }: keeps a broker from registering others', ({ body }) =>
  limits.push(body as (typeof limits)[number]),
)
backEnd('GET /api/cs/client/limitation/action', call => {
  caller(call, 'CS')
  const { targetId, targetType, action } = call.query
  must(targetType === 'IB_ACCOUNT' && /^BLOCK_(IB|CLIENT)_REG$/.test(action ?? ''), 'no such limitation')
  // An unknown broker is an error, unlike a known one without a limit, for whom the search below
  // gives undefined.
  must(
    brokers.some(({ aeCode }) => aeCode === targetId),
    `no broker "${targetId}"`,
  )
  // The first match is enough, so a limit ordered twice changes nothing. At the start, 600320 has
  // an entry for BLOCK_IB_REG but none for BLOCK_CLIENT_REG.
  return limits.find(limit => limit.targetId === targetId && limit.action === action)
})
