// Retries a load or token renewal that got no response: when the network is back, when the app returns to the
// foreground, and every ten seconds while it is there. At most one retry is scheduled, and only while none is running.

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

/** In the background there are no retries. */
export function setInFront(isIt: boolean) {
  isInFront = isIt
  arm()
}
