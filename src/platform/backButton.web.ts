import type { Moves } from './backButton'

/**
 * Lets the browser's back button close the screen in front instead of leaving the app. While there is something to go
 * back to, one extra history entry lies above the page's own. It says nothing: same address, no screen, no parameters.
 */
export function followBackButton({ canGoBack, goBack, onMove }: Moves) {
  const { history, addEventListener, removeEventListener } = globalThis
  if (!history) return () => {}
  const isAbove = () => history.state === 'above'
  const update = () => {
    if (canGoBack() && !isAbove()) history.pushState('above', '')
  }
  const onPop = () => {
    if (isAbove()) return // the forward button
    if (canGoBack()) goBack()
    update()
  }
  addEventListener('popstate', onPop)
  const endMoves = onMove(update)
  return () => {
    removeEventListener('popstate', onPop)
    endMoves()
  }
}
