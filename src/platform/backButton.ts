export type Moves = {
  canGoBack: () => boolean
  goBack: () => void
  /** Calls back after each move between screens; gives what ends this. */
  onMove: (handle: () => void) => () => void
}

/** A phone's own back button and gesture reach the navigation by themselves. */
export const followBackButton =
  (_moves: Moves): (() => void) =>
  () => {}
