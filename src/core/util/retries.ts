import { AppState } from 'react-native'
import { onReturn } from './onReturn'

const RETRY_MS = 10_000

/**
 * The retries of one caller for what got no response: every ten seconds while the app is in front, and at once when it
 * returns there or the network is back. At most one is pending, and none while a request is out: call `begin` before the
 * first request, and `later` when one has failed.
 */
export function retries(everyMs = RETRY_MS) {
  let pending: (() => void) | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  let hasReturned = false
  let endReturn: (() => void) | undefined

  /** Cancels the pending retry. A request that is still out gets none, either. */
  function end() {
    endReturn?.()
    endReturn = undefined
    clearTimeout(timer)
    pending = undefined
  }
  function begin() {
    end()
    hasReturned = false
    endReturn = onReturn(() => {
      hasReturned = true
      run()
    })
  }
  function run() {
    if (!pending) return
    const retry = pending
    begin()
    retry()
  }
  function later(retry: () => void) {
    if (!endReturn) return // ended meanwhile
    pending = retry
    clearTimeout(timer)
    // A request from before the return may have failed for want of the line that is there by now.
    if (hasReturned) timer = setTimeout(run)
    else timer = setTimeout(() => AppState.currentState === 'active' && run(), everyMs)
  }
  return { begin, later, end }
}
