import { useRef, useState } from 'react'

/**
 * The same function at every draw; it runs the handler that was drawn last. `Button` lets one press a second through to a
 * function, so this keeps a form that redraws with each quote from sending twice.
 */
export function useSteady<Result>(handler: () => Result) {
  const latest = useRef(handler)
  latest.current = handler
  const [steady] = useState(() => () => latest.current())
  return steady
}
