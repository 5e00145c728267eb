type Drag = {
  /** Whether a drag that has come this far is the caller's. It is asked once, after a few points. */
  takes(dx: number, dy: number): boolean
  move(dx: number, dy: number): void
  /** Nothing has moved when the browser took the drag away. */
  end(dx: number, dy: number): void
  /** Leaves fingers to the browser. */
  isMouseOnly?: boolean
}

const SLACK = 6
/** Of the elements that lie one in the other, the innermost that wants a drag gets it. */
let holder: Drag | undefined

/** Letting the mouse go after a drag is no press on what lies under it. */
function swallowClick() {
  const swallow = (event: Event) => event.stopPropagation()
  addEventListener('click', swallow, true)
  setTimeout(() => removeEventListener('click', swallow, true), 0)
}

/** Follows fingers and the mouse from an element on, without holding up the browser's own scrolling. Gives its end. */
export function followDrags(element: HTMLElement, drag: Drag) {
  const all = new AbortController()
  const options = { signal: all.signal, passive: true }
  let from: { x: number; y: number } | undefined
  let last: [dx: number, dy: number] = [0, 0]

  const start = (at?: { clientX: number; clientY: number }) => {
    from = at && { x: at.clientX, y: at.clientY }
  }
  const move = (at?: { clientX: number; clientY: number }) => {
    if (!from || !at) return
    last = [at.clientX - from.x, at.clientY - from.y]
    if (holder !== drag) {
      if (Math.hypot(...last) < SLACK) return
      if (holder || !drag.takes(...last)) return start()
      holder = drag
    }
    getSelection()?.removeAllRanges()
    drag.move(...last)
  }
  const end = ({ type }: Event) => {
    start()
    if (holder !== drag) return
    holder = undefined
    if (type === 'mouseup') swallowClick()
    if (type === 'touchcancel') drag.end(0, 0)
    else drag.end(...last)
  }

  element.addEventListener('mousedown', event => event.button === 0 && start(event), options)
  element.addEventListener('mousemove', move, options)
  addEventListener('mousemove', event => holder === drag && move(event), options)
  addEventListener('mouseup', end, { ...options, capture: true })
  element.addEventListener('dragstart', event => event.preventDefault(), { signal: all.signal }) // of pictures
  if (!drag.isMouseOnly) {
    element.addEventListener('touchstart', ({ touches }) => touches.length === 1 && start(touches[0]), options)
    element.addEventListener('touchmove', ({ touches }) => move(touches[0]), options)
    element.addEventListener('touchend', end, options)
    element.addEventListener('touchcancel', end, options)
  }
  return () => {
    all.abort()
    if (holder === drag) holder = undefined
  }
}
