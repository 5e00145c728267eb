import type { Moves } from './backButton'

// The browser's back button closes what was opened last instead of leaving the app. While there is something to close,
// one extra history entry lies above the page's own. It says nothing: same address, no screen, no parameters.

/** What closes sheets and dialogs, the last opened last. */
const dialogs: (() => void)[] = []
let screens: Moves | undefined

const isAbove = () => history.state === 'above'

const nextToClose = () => dialogs.at(-1) ?? (screens?.canGoBack() ? screens.goBack : undefined)

function update() {
  if (globalThis.history && nextToClose() && !isAbove()) history.pushState('above', '')
}

function onPop() {
  if (isAbove()) return // the forward button
  const close = nextToClose()
  if (close) close()
  else history.back() // its own buttons had closed everything: the press means the page
  setTimeout(update) // when what was closed has gone
}

/** The Escape key closes dialogs and sheets, but no screen. */
function onKey(event: KeyboardEvent) {
  const close = dialogs.at(-1)
  if (event.key !== 'Escape' || !close) return
  event.preventDefault()
  close()
}

globalThis.addEventListener?.('popstate', onPop)
globalThis.addEventListener?.('keydown', onKey)

export function followBackButton(moves: Moves) {
  screens = moves
  const endMoves = moves.onMove(update)
  return () => {
    screens = undefined
    endMoves()
  }
}

export function onBackButton(close: () => void) {
  dialogs.push(close)
  update()
  return () => void dialogs.splice(dialogs.lastIndexOf(close), 1)
}
