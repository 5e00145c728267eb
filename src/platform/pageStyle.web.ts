import { Keyboard } from 'react-native'

const rules = `
:focus-visible:not(input, textarea) { outline: 2px solid #4EAAFF; outline-offset: 2px }
* { -webkit-tap-highlight-color: transparent }
html { overscroll-behavior: none }
`

/** React Native's twin for browsers takes the space bar for buttons only, and scrolls the page at all of these. */
const pressedBySpace = ['checkbox', 'radio', 'switch', 'tab']

/** It also leaves the Enter key on links to the browser, which presses only those with an address. */
const isPress = (key: string, role: string | null) =>
  key === ' ' ? pressedBySpace.includes(role ?? '') : key === 'Enter' && role === 'link'

function onKey(event: KeyboardEvent) {
  const { key, repeat, target } = event
  if (!(target instanceof HTMLElement) || target.hasAttribute('href')) return
  if (!isPress(key, target.getAttribute('role'))) return
  event.preventDefault()
  if (!repeat) target.click()
}

/** The least height of a keyboard on the screen. */
const KEYBOARD_HEIGHT = 100

const { dismiss } = Keyboard
/** Only a keyboard on the screen is in the way. At another one, the user goes on typing where he was. */
function leaveField() {
  const { height = innerHeight, scale = 1 } = visualViewport ?? {}
  if (innerHeight - height * scale > KEYBOARD_HEIGHT) dismiss()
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
  // Before React Native's twin, which keeps the keys of buttons and links to itself.
  addEventListener('keydown', onKey, true)
  Keyboard.dismiss = leaveField
}

const languages = {
  zh_cn: 'zh-Hans',
  zh_tc: 'zh-Hant',
  en: 'en',
  th: 'th',
  vn: 'vi',
  sp: 'es',
  fr: 'fr',
  jp: 'ja',
}

/** Screen readers choose their voice by it. */
export function setPageLanguage(locale: keyof typeof languages | '') {
  if (locale && typeof document !== 'undefined') document.documentElement.lang = languages[locale]
}

/** On a large screen the app is a column in the middle, until something wants all the room there is. */
export const widenPage = (isWide: boolean) =>
  void globalThis.document?.getElementById('root')?.classList.toggle('wide', isWide)
