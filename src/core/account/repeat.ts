// A load or renewal that the back end hasn't answered runs again: when the network or the app is back, and every ten
// seconds while the app is in front. One step at most is waiting, and only while none is running.

const EVERY_MS = 10_000

let waiting: (() => void) | undefined
let timer: ReturnType<typeof setTimeout> | undefined
let isInFront = true

const arm = () => {
  clearTimeout(timer)
  if (waiting && isInFront) timer = setTimeout(runAgain, EVERY_MS)
}

export function tryLater(step: () => void) {
  waiting = step
  arm()
}

export function stopWaiting() {
  waiting = undefined
  clearTimeout(timer)
}

export function runAgain() {
  const step = waiting
  stopWaiting()
  step?.()
}

/** In the background nothing is asked for. */
export function setInFront(isIt: boolean) {
  isInFront = isIt
  arm()
}
