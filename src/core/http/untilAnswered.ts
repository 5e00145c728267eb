import type { Outcome } from './operation'

const RETRY_MS = 10_000

/**
 * Asks again every ten seconds for as long as no answer comes, where the screen has no button to retry. `ask` learns
 * whether the user has been told of a failure before. Gives what ends it:
 * `useEffect(() => untilAnswered(hiddenAlert => contents.getBanners({ hiddenAlert })), [])`.
 */
export function untilAnswered(ask: (isRepeat: boolean) => Promise<Pick<Outcome<unknown>, 'kind'>>) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let isOver = false
  async function run(isRepeat: boolean) {
    const { kind } = await ask(isRepeat)
    if (!isOver && (kind === 'lost' || kind === 'unsent')) timer = setTimeout(run, RETRY_MS, true)
  }
  run(false)
  return () => {
    isOver = true
    clearTimeout(timer)
  }
}
