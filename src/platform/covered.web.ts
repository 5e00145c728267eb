const elementOf = (node: unknown) =>
  typeof HTMLElement !== 'undefined' && node instanceof HTMLElement ? node : undefined

export const notePress = (_view: unknown) => {}

/** While a dialog covers the app, the keyboard can't reach what lies under it; afterwards it is back where it was. */
export function keepFocusOut(covered: unknown) {
  const plane = elementOf(covered)
  if (!plane) return () => {}
  const before = document.activeElement
  plane.inert = true
  return () => {
    plane.inert = false
    if (before instanceof HTMLElement && plane.contains(before)) before.focus({ preventScroll: true })
  }
}

/** A browser takes the focus from what is covered, and gives it back. */
export const leaveFields = () => {}

/** A dialog that opens is told, and the next Tab leads into it. */
export function takeFocus(layer: unknown) {
  const plane = elementOf(layer)
  if (!plane || plane.contains(document.activeElement)) return
  const dialog = plane.querySelector<HTMLElement>('[role=dialog], [role=alertdialog]')
  if (!dialog) return
  dialog.tabIndex = -1
  dialog.style.outline = 'none'
  dialog.focus({ preventScroll: true })
}

/** Browsers take the focus from a button that is off. It gets it back, unless the user has gone elsewhere. */
export function keepPlace(node: unknown) {
  const button = elementOf(node)
  if (!button || document.activeElement !== button) return () => {}
  return () => {
    if (document.activeElement === document.body) button.focus({ preventScroll: true })
  }
}
