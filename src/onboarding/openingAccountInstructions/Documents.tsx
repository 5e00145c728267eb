/*
 * Lays the documents out in one strip, each as wide as the window, and slides the strip to the
 * selected one. All of them stay mounted, so a change of tab only moves them and loads nothing
 * again. What the last one reports, a load or a failure, also ends the loading overlay, which
 * follows the focus of the screen.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { config } from '@/core/config'
import { overlayJob } from '@/core/overlay'
import { flex, margin } from '@/core/palette'
import { useApp } from '@/core/state'
import { translator } from '@/i18n'
import { FailurePicture } from '@/images'
import { keepFocusOut } from '@/platform/covered'
import { PdfView, type PdfViewProps } from '@/platform/PdfView'
import { CustomText, glide, useAppTheme } from '@/ui'

const SLIDE_MS = 600
/** A viewer reports a document a while before it has drawn it. */
const DRAWING_MS = 2000

/** The documents of the interface language side by side, slid to the selected one. */
export function Documents({ titles, selected }: { titles: string[]; selected: number }) {
  const locale = useApp(s => s.locale)
  const urls = config.OPENING_DOCUMENTS[locale === 'zh_cn' || locale === 'zh_tc' ? locale : 'en']
  const lastReports = useOverlayUntilLoaded()
  // It is 0 until the first layout, and the strip doesn't move for that long.
  const [width, setWidth] = useState(0)
  const [place] = useState(() => new Animated.Value(selected))
  useEffect(() => glide(place, selected, { duration: SLIDE_MS }), [place, selected])
  // Values above 1 go on along the same line, since an interpolation extends by default: place 2
  // at a width of 400 gives -800, the third document.
  const translateX = place.interpolate({ inputRange: [0, 1], outputRange: [0, -width] })
  return (
    <View style={styles.window} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <Animated.View style={[styles.strip, { width: `${titles.length * 100}%`, transform: [{ translateX }] }]}>
        {titles.map((title, i) => (
          <Document
            key={i}
            url={urls[i] ?? ''}
            title={title}
            isAside={i !== selected}
            {...(i === titles.length - 1 && lastReports)}
          />
        ))}
      </Animated.View>
    </View>
  )
}

function Document({ isAside, onError, ...pdf }: PdfViewProps & { isAside: boolean }) {
  const { isDark } = useAppTheme()
  const view = useRef<View>(null)
  // Without an address it has failed from the start, and no viewer is mounted.
  const [hasFailed, setFailed] = useState(!pdf.url)
  useEffect(() => (isAside ? keepFocusOut(view.current) : undefined), [isAside])
  // An effect covers both ways to fail, the missing address and the viewer's error. Only the last
  // document is given an `onError`.
  useEffect(() => {
    if (hasFailed) onError?.()
  }, [hasFailed, onError])
  return (
    <View ref={view} aria-hidden={isAside} style={[styles.document, hasFailed && flex.center]}>
      {hasFailed ? (
        <>
          <FailurePicture isDark={isDark} size={72} />
          <CustomText tone="light" size="sm" style={styles.failure}>
            {translator.t('common.somethingWentWrong')}
          </CustomText>
        </>
      ) : (
        <PdfView {...pdf} onError={() => setFailed(true)} />
      )}
    </View>
  )
}

/** Keeps the loading overlay on, while the screen is in front, until a document reports that it is there or isn't. */
function useOverlayUntilLoaded() {
  const [isWaiting, setWaiting] = useState(true)
  const drawing = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(drawing.current), [])
  useFocusEffect(
    useCallback(() => {
      // Once a load is reported the timer's handle stays set, so a return to the screen while the
      // document is still being drawn doesn't bring the overlay back.
      if (!isWaiting || drawing.current) return
      const setLoading = overlayJob()
      setLoading(true)
      return () => setLoading(false)
    }, [isWaiting]),
  )
  return {
    onLoad() {
      // A second report doesn't start the time anew, as the first handle is kept.
      drawing.current ??= setTimeout(() => setWaiting(false), DRAWING_MS)
    },
    onError: () => setWaiting(false),
  }
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  strip: { flex: 1, flexDirection: 'row' },
  document: { flex: 1 },
  failure: { margin: margin.sm, textAlign: 'center' },
})
