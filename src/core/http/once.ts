import { holder } from '@/core/state/holder'
import { toast } from '@/core/toast'
import type { Chain } from './chain'
import type { Outcome } from './operation'

type Making<Made> = {
  chain: Chain
  /**
   * Names what must not exist twice, such as `wallet ${address}`. Two presses with one key are about the same thing;
   * leave out whatever can be changed afterwards.
   */
  key: string
  /** Makes it: `quiet => chain.tell(createWallet, { ...fields, ...quiet })`. */
  send: (quiet: { quietCodes: readonly string[] }) => Promise<Outcome<Made>>
  /**
   * Looks for it; a success without data says that it isn't there. A failure tells the user by itself. `unfinished` is
   * what an earlier press has made, where the steps after it are still to be done.
   */
  find: (unfinished?: Made) => Promise<Outcome<Made | undefined>>
  /** The refusals which say that it exists already. */
  existsCodes?: readonly string[]
  /**
   * In a flow of several steps, those after it; gives whether all are done. Until then the next press looks for the same
   * one and takes them again. A press that comes while they are out takes them afterwards, with its own values.
   */
  finish?: (made: Made) => Promise<boolean>
}

type Result<Made> = { data: Made } | undefined
type Kept = { holds: () => boolean; running?: Promise<Result<unknown>>; isInDoubt?: boolean; unfinished?: unknown }
/** It outlives the form, which the user may leave and open again. */
const keptStore = holder(() => ({ kept: new Map<string, Kept>() }))

function keptFor(key: string, { holds }: Chain) {
  const { kept } = keptStore.getState()
  const found = kept.get(key)
  if (found?.holds()) return found
  const added: Kept = { holds }
  kept.set(key, added)
  return added
}

/**
 * Makes something of which there must be one. After an answer that was lost, or a refusal which says that it exists, the
 * back end is asked for it, and the flow goes on from what is there. When that can't be read either, nothing is sent
 * again. A press that comes while another is out, perhaps from a form that was opened again, gets what that one makes.
 */
export async function once<Made>(making: Making<Made>): Promise<Result<Made>> {
  const { chain, key, finish } = making
  const kept = keptFor(key, chain)
  while (kept.running) {
    const made = (await kept.running) as Result<Made>
    if (!chain.holds() || (made && !finish)) return made
    if (made) keepUnfinished(kept, made.data)
  }
  const running = make(making, kept)
  kept.running = running
  try {
    return await running
  } finally {
    kept.running = undefined
  }
}

function keepUnfinished(kept: Kept, unfinished: unknown) {
  kept.isInDoubt = true
  kept.unfinished = unfinished
}

async function make<Made>(making: Making<Made>, kept: Kept): Promise<Result<Made>> {
  const made = await getOrSend(making, kept)
  if (!made || !making.finish) return made
  keepUnfinished(kept, made.data)
  if (!(await making.finish(made.data))) return undefined
  kept.isInDoubt = false
  kept.unfinished = undefined
  return made
}

async function getOrSend<Made>({ send, find, existsCodes = [] }: Making<Made>, kept: Kept): Promise<Result<Made>> {
  const look = async () => {
    const found = await find(kept.unfinished as Made | undefined)
    kept.isInDoubt = found.kind !== 'done'
    return found.kind === 'done' && found.data !== undefined ? { data: found.data } : undefined
  }
  if (kept.isInDoubt) {
    const found = await look()
    if (found || kept.isInDoubt) return found
  }
  const sent = await send({ quietCodes: existsCodes })
  if (sent.kind === 'done') return { data: sent.data }
  kept.isInDoubt = sent.kind === 'lost'
  if (sent.kind !== 'refused' || !existsCodes.includes(sent.code)) return undefined
  const found = await look()
  // It is somebody else's, or one that can't be gone on with.
  if (!found && !kept.isInDoubt) toast(sent.message)
  return found
}
