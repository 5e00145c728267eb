import assert from 'node:assert/strict'
import { type Damage, damages } from '../../sandbox/damages'
import type { Fault, Logged } from '../../sandbox/router'
import { browserTest } from '../harness'
import { LOG_OUT_MS } from '../logIn'
import { tour } from '../tour'

type Kind = Omit<Fault, 'call' | 'times'>
const kinds: Kind[] = [
  ...(Object.keys(damages) as Damage[]).map(damage => ({ kind: 'damage' as const, damage })),
  ...[1, 2, 3, 4].map(seed => ({ kind: 'damage' as const, damage: 'here and there' as const, seed })),
  { kind: 'reply' }, // an empty body
  { kind: 'garble' },
  { kind: 'page' },
  { kind: 'refuse', status: 500 },
]
/** Without them there is nothing to start; see badStart.test.ts. */
const needed = ['GET /app/app-api/app/domain', 'GET /app/app-api/']
const blocks = ['D01', 'D02a', 'D02b', 'D02c', 'D02d', 'D02e', 'D03']

/** A well-formed overview without any account, a user who is refused with a return code, and a token that is none. */
const rightlyLogsOut = (call: string, { kind, damage }: Kind) =>
  ({
    'GET /api/cs/client/overview': damage === 'an empty record' || damage === 'null fields',
    'GET /api/acs/info': kind === 'refuse',
    'POST /api/acs/login': damage === 'text fields',
  })[call]
/** Goes by the call itself: its place in the log depends on how busy the machine is. `HALF=1` takes the other ones. */
const halfOf = (call: string) =>
  [...call].reduce((sum, letter) => sum + letter.charCodeAt(0), Number(process.env.HALF ?? 0))

for (const user of [undefined, 'alice@korvel.test'])
  browserTest(
    `${user ? 'a client' : 'a guest'} gets along with damaged answers to every call of the start`,
    { user, timeout: 900_000, wrongCalls: /./ }, // nonsense that came in goes out again
    async ({ page, sandbox }) => {
      await tour(page)
      const log = (await sandbox.read('/sandbox/log')) as Logged[]
      const calls = [...new Set(log.map(({ method, path }) => `${method} ${path}`))].filter(
        call => !needed.includes(call),
      )
      // The guest's calls are among the client's.
      for (const [i, kind] of kinds.filter((_, n) => user || n % 3 === 0).entries()) {
        // Each kind meets every other call: after a bad answer some calls aren't made at all.
        const isHit = (call: string) => (halfOf(call) + i) % 2 === 0
        await Promise.all([
          ...calls
            .filter(call => isHit(call) && !rightlyLogsOut(call, kind))
            .map(call => sandbox.fault({ call, times: 50, ...kind })),
          ...blocks
            .filter(isHit)
            .map(on => kind.damage && sandbox.order('/sandbox/gateway/fault', { on, times: 50, ...kind })),
        ])
        await tour(page)
        if (user) {
          await page.waitForTimeout(LOG_OUT_MS)
          const sent = (await sandbox.read('/sandbox/log')) as Logged[]
          const isLoggedOut = sent.some(({ path }) => path === '/api/acs/logout')
          assert.ok(!isLoggedOut, `the client stays logged in after ${JSON.stringify(kind)}`)
        }
        await sandbox.endFaults()
      }
    },
  )
