import type { Page } from 'playwright-core'
import { type Damage, damages } from '../sandbox/damages'
import type { Fault, Logged } from '../sandbox/router'
import { tokensOf } from './app'
import { browserTest, type Sandbox } from './harness'
import { tour } from './tour'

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

/** Bad answers may have ended the log-in. */
async function logInAgain(page: Page, sandbox: Sandbox, user: string) {
  const tokens = await tokensOf(user, sandbox)
  await page.evaluate(given => Object.assign(localStorage, given), tokens)
}

for (const user of [undefined, 'alice@korvel.test'])
  browserTest(
    `${user ? 'a client' : 'a guest'} gets along with damaged answers to every call of the start`,
    { user, timeout: 120_000, wrongCalls: /./ }, // nonsense that came in goes out again
    async ({ page, sandbox }) => {
      await tour(page)
      const log = (await sandbox.read('/sandbox/log')) as Logged[]
      const calls = [...new Set(log.map(({ method, path }) => `${method} ${path}`))].filter(
        call => !needed.includes(call),
      )
      // The guest's calls are among the client's.
      for (const [i, kind] of kinds.filter((_, n) => user || n % 3 === 0).entries()) {
        // Each kind meets every other call: after a bad answer some calls aren't made at all.
        const isHit = (_: string, n: number) => (n + i) % 2 === 0
        await Promise.all([
          ...calls.filter(isHit).map(call => sandbox.fault({ call, times: 50, ...kind })),
          ...blocks
            .filter(isHit)
            .map(on => kind.damage && sandbox.order('/sandbox/gateway/fault', { on, times: 50, ...kind })),
        ])
        if (user) await logInAgain(page, sandbox, user)
        await tour(page)
        await sandbox.endFaults()
      }
    },
  )
