import { thisLogin } from '@/core/state/login'
import type { Outcome } from './operation'

type Request<Fields, Payload> = (record: Fields) => Promise<Outcome<Payload>>
type FieldsOf<Fields> = Omit<Fields, 'successAction' | 'finalAction'>

export type Chain = ReturnType<typeof beginChain>

/**
 * Requests that follow one another belong to the log-in under which the first began. Begin the chain before the first
 * `await` and send each of them through `ask`: `const saved = await ask(updateClient, { address })`.
 */
export function beginChain() {
  const holds = thisLogin()
  /** The whole outcome, for what tells a refusal from a lost answer. Once the log-in has ended nothing is sent or done. */
  async function tell<Fields, Payload>(
    request: Request<Fields, Payload>,
    record: NoInfer<FieldsOf<Fields>>,
  ): Promise<Outcome<Payload>> {
    if (!holds()) return { kind: 'unsent' }
    const outcome = await request(record as Fields)
    return holds() ? outcome : { kind: 'lost' }
  }
  return {
    /** Whether nobody has logged out or in since; for the steps that are no requests. */
    holds,
    tell,
    /** Gives `{ data }` after a success, and nothing after a failure, which the operation has told in its own way. */
    async ask<Fields, Payload>(
      request: Request<Fields, Payload>,
      record: NoInfer<FieldsOf<Fields>>,
    ): Promise<{ data: Payload } | undefined> {
      const outcome = await tell(request, record)
      return outcome.kind === 'done' ? { data: outcome.data } : undefined
    },
  }
}
