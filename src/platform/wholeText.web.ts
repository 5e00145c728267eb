import { type MouseEvent, useLayoutEffect, useRef } from 'react'

/**
 * React Native's twin for browsers selects the text only a moment after the focus: a digit that is typed at once lands
 * beside the old ones. This selects it at the press.
 */
export function useWholeText(text?: string) {
  const untouched = useRef<HTMLInputElement>(undefined)
  const touch = () => {
    untouched.current = undefined
  }

  // Leaving another field may change the number in this one, and that drops the selection.
  // biome-ignore lint/correctness/useExhaustiveDependencies: for each new text
  useLayoutEffect(() => {
    const field = untouched.current
    if (field && field === document.activeElement) field.select()
  }, [text])

  const props = {
    onMouseDown: (event: MouseEvent<HTMLInputElement>) => {
      if (document.activeElement === event.currentTarget) return touch()
      event.preventDefault() // the browser would put the cursor where the press was
      event.currentTarget.focus()
    },
  }
  const onFocus = (field: unknown) => {
    if (!(field instanceof HTMLInputElement)) return
    untouched.current = field
    field.addEventListener('beforeinput', touch, { once: true })
    field.select()
  }
  return { props, onFocus }
}
