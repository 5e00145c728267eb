/** Calls back when another window of the app has written one of these keys. A phone has one window. */
export const onStoredElsewhere = (_keys: readonly string[], _handle: () => void) => () => {}
