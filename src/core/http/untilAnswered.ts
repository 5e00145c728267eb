import { retries } from '@/core/util/retries'
import { isAnswered, type Outcome } from './operation'

type Answer<Data> = Pick<Outcome<unknown>, 'kind'> & { data?: Data }

/**
 * Asks until an answer comes, so that the user needn't press a button for it; `retries` says when. `ask` learns whether
 * the user has been told of a failure before, and by `isOver` whether its answer still counts; `take` gets what it brings.
 * Gives what ends it, after which nothing is taken:
 * `useEffect(() => untilAnswered(hiddenAlert => contents.getBanners({ hiddenAlert }), setBanners), [])`.
 */
export function untilAnswered<Data>(
  ask: (isRepeat: boolean, isOver: () => boolean) => Promise<Answer<Data>>,
  take?: (data: Data) => void,
  retryMs?: number,
) {
  const { begin, later, end } = retries(retryMs)
  let isOver = false
  const stop = () => {
    isOver = true
    end()
  }
  async function run(isRepeat: boolean) {
    const answer = await ask(isRepeat, () => isOver)
    if (isOver) return
    if (!isAnswered(answer)) return later(() => run(true))
    stop()
    if (answer.kind === 'done') take?.(answer.data as Data)
  }
  begin()
  run(false)
  return stop
}
