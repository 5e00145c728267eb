/** While a dialog covers the app, the keyboard can't reach what lies under it; afterwards it is back where it was. */
export function keepFocusOut(covered: unknown) {
  if (typeof HTMLElement === 'undefined' || !(covered instanceof HTMLElement)) return () => {}
  const before = document.activeElement
  covered.inert = true
  return () => {
    covered.inert = false
    if (before instanceof HTMLElement && covered.contains(before)) before.focus({ preventScroll: true })
  }
}
