/** Browsers bring a focused field into sight by themselves. */
export function revealField(_scroller: unknown, _field: unknown) {}
