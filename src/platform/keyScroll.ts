/** Phones scroll by touch, and their screen readers by themselves. */
export function letKeysScroll(_scroller: unknown) {}
