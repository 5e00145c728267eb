const blockedUntil = new Map<string, number>()

/**
 * Lets one call for each key through in `duration` milliseconds. The others reject or, without `showReject`, never
 * settle, so that what follows an `await` doesn't run.
 */
export function keyDebounce({ key = '', duration = 1000, showReject = true } = {}): Promise<void> {
  const now = Date.now()
  if (now > (blockedUntil.get(key) ?? Number.NEGATIVE_INFINITY)) {
    blockedUntil.set(key, now + duration)
    return Promise.resolve()
  }
  if (showReject) return Promise.reject(new Error(`debounce-by-key: '${key}' was debounced`))
  return new Promise(() => {})
}

/** Runs only the last of a burst of calls, once `wait` milliseconds have passed without another. */
export function debounce<Values extends unknown[]>(run: (...values: Values) => void, wait = 20) {
  let timer: ReturnType<typeof setTimeout> | undefined
  return (...values: Values) => {
    clearTimeout(timer)
    timer = setTimeout(() => run(...values), wait)
  }
}
