// React Native's twin for browsers ignores `adjustsFontSizeToFit` and the limits of large fonts; this can go when it no
// longer does.
import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, Text, type TextProps } from 'react-native'
import { useFontScale } from './fontScale'

type Sizes = { largest: number; smallest: number; isOneLine: boolean }
const texts = new Map<HTMLElement, Sizes>()
const due = new Set<HTMLElement>()

/** The share of its letters' size at which a text is expected to fit; 1 when it does. */
function roomOf(text: HTMLElement, { isOneLine }: Sizes) {
  if (text.scrollWidth > text.clientWidth) return text.clientWidth / text.scrollWidth
  return !isOneLine && text.scrollHeight > text.clientHeight * 1.25 ? 0.95 : 1
}

/** All texts are measured before any is changed, so that the page is laid out once a round, not once a text. */
function fitDue() {
  let open = [...due].flatMap(text => {
    const sizes = texts.get(text)
    return sizes ? [{ text, sizes, size: sizes.largest }] : []
  })
  due.clear()
  while (open.length) {
    for (const { text, size } of open) text.style.fontSize = `${size}px`
    open = open.flatMap(({ text, sizes, size }) => {
      const next = Math.max(sizes.smallest, Math.floor(size * roomOf(text, sizes) * 4) / 4)
      return next < size ? [{ text, sizes, size: next }] : []
    })
  }
}

function fitSoon(text: HTMLElement) {
  if (!due.size) queueMicrotask(fitDue)
  due.add(text)
}

function watch(text: HTMLElement) {
  // A size that changes inside an observer's call is reported as an error of the page.
  const refit = () => requestAnimationFrame(() => fitSoon(text))
  const observer = new ResizeObserver(refit)
  observer.observe(text)
  if (text.parentElement) observer.observe(text.parentElement)
  document.fonts.addEventListener('loadingdone', refit)
  return () => {
    texts.delete(text)
    observer.disconnect()
    document.fonts.removeEventListener('loadingdone', refit)
  }
}

const elementOf = (node: unknown) =>
  typeof HTMLElement !== 'undefined' && node instanceof HTMLElement ? node : undefined

/** A text whose letters shrink until all of it shows, down to `minimumFontScale`. */
export function FittedText(props: TextProps) {
  const { children, style, numberOfLines, minimumFontScale = 0.3 } = props
  const ref = useRef<Text>(null)
  const scale = useFontScale()
  const most = props.allowFontScaling === false ? 1 : (props.maxFontSizeMultiplier ?? scale)
  const share = Math.min(1, most / scale)
  const { fontSize = 14, lineHeight } = StyleSheet.flatten(style) ?? {}
  const largest = fontSize * share
  // Digits are equally wide: a price that moves isn't measured again.
  const shape = [children].flat().join('').replace(/\d/g, '0')
  // biome-ignore lint/correctness/useExhaustiveDependencies: another shape needs another size
  useLayoutEffect(() => {
    const text = elementOf(ref.current)
    if (!text) return
    texts.set(text, { largest, smallest: largest * minimumFontScale, isOneLine: numberOfLines === 1 })
    fitSoon(text)
  }, [shape, largest, minimumFontScale, numberOfLines])
  useLayoutEffect(() => {
    const text = elementOf(ref.current)
    return text && watch(text)
  }, [])
  // A fraction of a pixel too much, which no measure shows, would cost the last digits their place.
  const whole = numberOfLines === 1 && !props.minimumFontScale && styles.whole
  const line = !!lineHeight && share < 1 && { lineHeight: lineHeight * share }
  return <Text ref={ref} {...props} style={[style, whole, line]} />
}

const styles = StyleSheet.create({ whole: { textOverflow: 'clip' } as object })
