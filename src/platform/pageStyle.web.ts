const rules = `
:focus-visible:not(input, textarea) { outline: 2px solid #4EAAFF; outline-offset: 2px }
* { -webkit-tap-highlight-color: transparent }
html { overscroll-behavior: none }
`

/** Gives the browser the theme for its scroll bars and form fields, and keyboard users a ring they can see on both. */
export function stylePage(isDark: boolean) {
  if (typeof document === 'undefined') return
  document.documentElement.style.colorScheme = isDark ? 'dark' : 'light'
  if (document.getElementById('page-style')) return
  const sheet = document.createElement('style')
  sheet.id = 'page-style'
  sheet.textContent = rules
  document.head.append(sheet)
}
