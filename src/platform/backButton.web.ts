import type { Moves } from './backButton'

// The browser's back button closes what was opened last instead of leaving the app. While there is something to close,
// one extra history entry lies above the page's own. It says nothing: same address, no screen, no parameters.

/** What closes sheets and dialogs, the last opened last. */
const dialogs: (() => void)[] = []
/** What screens do in place of going back. */
const ownWays: (() => void)[] = []
let screens: Moves | undefined

const isAbove = () => history.state === 'above'

const nextToClose = () => dialogs.at(-1) ?? ownWays.at(-1) ?? (screens?.canGoBack() ? screens.goBack : undefined)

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

function join(list: (() => void)[], handle: () => void) {
  list.push(handle)
  update()
  return () => void list.splice(list.lastIndexOf(handle), 1)
}
export const onBackButton = (close: () => void) => join(dialogs, close)
export const onScreenBack = (handle: () => void) => join(ownWays, handle)
