import type { AccessibilityRole } from 'react-native'

export const buttonRole = (role: AccessibilityRole = 'button') => role
export const wheelRole: AccessibilityRole = 'spinbutton'

const SHOWN_MS = 2000
/** Browsers tell only what changes in a region that they know already. */
const KNOWN_MS = 100

function liveRegion() {
  const known = document.getElementById('announcements')
  if (known) return known
  const region = document.createElement('div')
  region.id = 'announcements'
  region.setAttribute('role', 'status')
  region.style.cssText = 'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)'
  document.body.append(region)
  return region
}

export function announce(text: string) {
  if (typeof document === 'undefined') return
  const region = liveRegion()
  const line = document.createElement('div')
  line.textContent = text
  setTimeout(() => region.append(line), KNOWN_MS)
  setTimeout(() => line.remove(), KNOWN_MS + SHOWN_MS)
}

/** Browsers tell alerts by themselves. */
export const announceAlert = (_text: string) => {}

/** The dialog around, or the view itself if it is one: browsers tell it when it takes the focus. */
export function readFrom(view: unknown) {
  const dialog =
    typeof HTMLElement !== 'undefined' && view instanceof HTMLElement
      ? view.closest<HTMLElement>('[role=dialog], [role=alertdialog]')
      : undefined
  if (dialog) {
    dialog.tabIndex = -1
    dialog.style.outline = 'none'
    dialog.focus({ preventScroll: true })
  }
  return () => {}
}

/** To the field that keeps a form from being sent: it takes the focus, and is told with what is wrong. */
export function leadTo(place: unknown) {
  if (typeof HTMLElement === 'undefined' || !(place instanceof HTMLElement)) return
  const controls = [...place.querySelectorAll<HTMLElement>('input, textarea, button, [tabindex]')]
  const first =
    place.querySelector<HTMLElement>('[aria-invalid=true]') ?? controls.find(({ tabIndex }) => tabIndex >= 0)
  first?.focus({ preventScroll: true })
}
