/**
 * Lets the browser's back button close the screen in front instead of leaving the app. While there is something to go
 * back to, one extra history entry lies above the page's own. It says nothing: same address, no screen, no parameters.
 */
export function followBackButton(canGoBack: () => boolean, goBack: () => void) {
  const isExtra = () => history.state === 'above'
  const update = () => {
    if (canGoBack() && !isExtra()) history.pushState('above', '')
  }
  const onPop = () => {
    if (isExtra()) return // the forward button
    if (canGoBack()) goBack()
    update()
  }
  addEventListener('popstate', onPop)
  return { update, end: () => removeEventListener('popstate', onPop) }
}
