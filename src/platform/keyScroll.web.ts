const stops = '[tabindex="0"], a[href], :is(button, input, textarea):enabled'

/** Makes a scroller a stop of the keyboard while there is none in it: the arrow keys need one. */
export function letKeysScroll(scroller: unknown) {
  if (typeof HTMLElement === 'undefined' || !(scroller instanceof HTMLElement)) return
  if (scroller.querySelector(stops)) scroller.removeAttribute('tabindex')
  else scroller.tabIndex = 0
}
