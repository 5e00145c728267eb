import { thisLogin } from '@/core/state/login'

type Succeeding<Payload> = { successAction?: (data: Payload) => void }
type PayloadOf<Fields> = Fields extends Succeeding<infer Payload> ? Payload : never

export type Chain = ReturnType<typeof beginChain>

/**
 * Requests that follow one another belong to the log-in under which the first began. Begin the chain before the first
 * `await` and send each of them through `ask`: `const saved = await ask(updateClient, { address })`.
 */
export function beginChain() {
  const holds = thisLogin()
  return {
    /** Whether nobody has logged out or in since; for the steps that are no requests. */
    holds,
    /**
     * Gives `{ data }` after a success, and nothing after a failure, which the operation has told in its own way.
     * Once the log-in has ended, nothing is sent and no answer is a success.
     */
    async ask<Fields extends Succeeding<never>>(
      operation: (record: Fields) => Promise<void>,
      record: NoInfer<Omit<Fields, 'successAction'>>,
    ): Promise<{ data: PayloadOf<Fields> } | undefined> {
      if (!holds()) return undefined
      let answer: { data: PayloadOf<Fields> } | undefined
      const successAction = (data: PayloadOf<Fields>) => {
        answer = { data }
      }
      await operation({ ...record, successAction } as unknown as Fields)
      return holds() ? answer : undefined
    },
  }
}
