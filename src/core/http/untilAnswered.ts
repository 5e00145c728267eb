import { retries } from '@/core/util/retries'
import { isAnswered, type Outcome } from './operation'

/**
 * Asks until an answer comes, so that the user needn't press a button for it; `retries` says when. `ask` learns whether
 * the user has been told of a failure before. Gives what ends it:
 * `useEffect(() => untilAnswered(hiddenAlert => contents.getBanners({ hiddenAlert })), [])`.
 */
export function untilAnswered(ask: (isRepeat: boolean) => Promise<Pick<Outcome<unknown>, 'kind'>>) {
  const { begin, later, end } = retries()
  async function run(isRepeat: boolean) {
    if (isAnswered(await ask(isRepeat))) end()
    else later(() => run(true))
  }
  begin()
  run(false)
  return end
}
