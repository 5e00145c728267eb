const rules = `
:focus-visible:not(input, textarea) { outline: 2px solid #4EAAFF; outline-offset: 2px }
* { -webkit-tap-highlight-color: transparent }
html { overscroll-behavior: none }
`

/** React Native's twin for browsers takes the space bar for buttons only, and scrolls the page at all of these. */
const pressedBySpace = ['checkbox', 'radio', 'switch', 'tab']

function onKey(event: KeyboardEvent) {
  const { key, repeat, target } = event
  if (key !== ' ' || !(target instanceof HTMLElement)) return
  if (!pressedBySpace.includes(target.getAttribute('role') ?? '')) return
  event.preventDefault()
  if (!repeat) target.click()
}

/** Gives the browser the theme for its scroll bars and form fields, and keyboard users what they are used to. */
export function stylePage(isDark: boolean) {
  if (typeof document === 'undefined') return
  document.documentElement.style.colorScheme = isDark ? 'dark' : 'light'
  if (document.getElementById('page-style')) return
  const sheet = document.createElement('style')
  sheet.id = 'page-style'
  sheet.textContent = rules
  document.head.append(sheet)
  addEventListener('keydown', onKey)
}

/** On a large screen the app is a column in the middle, until something wants all the room there is. */
export const widenPage = (isWide: boolean) =>
  void globalThis.document?.getElementById('root')?.classList.toggle('wide', isWide)
