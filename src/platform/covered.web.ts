const handlers: (() => void)[] = []

function onKey(event: KeyboardEvent) {
  const goBack = handlers.at(-1)
  if (event.key !== 'Escape' || !goBack) return
  event.preventDefault()
  goBack()
}

/** The Escape key is the browser's back button for whatever was opened last. */
export function onBackButton(goBack: () => void) {
  if (!handlers.length) globalThis.addEventListener?.('keydown', onKey)
  handlers.push(goBack)
  return () => {
    handlers.splice(handlers.lastIndexOf(goBack), 1)
    if (!handlers.length) globalThis.removeEventListener?.('keydown', onKey)
  }
}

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
