import { readFrom } from './screenReader'

const elementOf = (node: unknown) =>
  typeof HTMLElement !== 'undefined' && node instanceof HTMLElement ? node : undefined

export const notePress = (_view: unknown) => {}
export const leadBack = () => () => {}

/** What the browser has taken the focus from, since it went off or was covered. */
let left: HTMLElement | undefined

const isOut = (element: Element) => element.matches(':disabled') || !!element.closest('[inert]')
/** Whether the user has gone nowhere else meanwhile. */
const isFree = () =>
  !document.activeElement || document.activeElement === document.body || isOut(document.activeElement)

/** At once, or as soon as it can take the focus. */
function giveBack(element: HTMLElement) {
  element.focus({ preventScroll: true })
  if (document.activeElement !== element) left = element
}

// A button that is off while it loads has the focus again afterwards.
if (typeof document !== 'undefined') {
  const forget = () => {
    left = undefined
  }
  addEventListener('focusin', forget, true)
  addEventListener('pointerdown', forget, true)
  addEventListener('focusout', ({ target }) => {
    if (target instanceof HTMLElement && isOut(target)) left = target
  })
  new MutationObserver(() => {
    if (left && !isOut(left) && isFree()) giveBack(left)
  }).observe(document, { subtree: true, attributeFilter: ['disabled', 'inert'] })
}

/** While something covers this part of the app, the keyboard can't reach it; afterwards it is back where it was. */
export function keepFocusOut(covered: unknown) {
  const plane = elementOf(covered)
  if (!plane) return () => {}
  const before = [document.activeElement, left].find(each => each && plane.contains(each))
  plane.inert = true
  return () => {
    plane.inert = false
    // What covered it is gone by then, or as good as gone.
    queueMicrotask(() => isFree() && before instanceof HTMLElement && before.isConnected && giveBack(before))
  }
}

/** A browser takes the focus from what is covered, and gives it back. */
export const leaveFields = () => {}

/** A dialog that opens is told, and the next Tab leads into it. */
export function takeFocus(layer: unknown) {
  const plane = elementOf(layer)
  if (!plane || plane.contains(document.activeElement)) return
  readFrom(plane.querySelector('[role=dialog], [role=alertdialog]') as never)
}
