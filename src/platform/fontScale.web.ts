let scale: number | undefined

/** How much larger than usual the user wants texts to be: browsers on phones enlarge them, but tell it nowhere. */
function measure() {
  if (typeof document === 'undefined' || !document.body) return 1
  const probe = document.createElement('div')
  probe.style.cssText = 'position: absolute; visibility: hidden; font-size: 50px; line-height: 50px'
  probe.textContent = '0'
  document.body.append(probe)
  const height = probe.offsetHeight
  probe.remove()
  return height / 50 || 1
}

export function useFontScale() {
  scale ??= measure()
  return scale
}
