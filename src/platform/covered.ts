/** Screen readers are kept out of what a dialog covers by the views themselves. */
export const keepFocusOut =
  (_covered: unknown): (() => void) =>
  () => {}
