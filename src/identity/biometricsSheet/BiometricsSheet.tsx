/*
 * Draws a dialog at the bottom of a dark shade and manages how it comes and goes. `isLeaving`
 * drives both the opacity and the timer. Cancelling calls `onCancel` at once, fades for 300 ms and
 * then calls `onCancelled`. The sheet does not remove itself: the parent has to stop rendering it,
 * or it stays there with no opacity. The link skips the fade and calls its handler directly.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { margin } from '@/core/palette'
import { translator } from '@/i18n'
import { Button, CustomText, glide, Layer, type TrackingId, useAppTheme } from '@/ui'

/**
 * Shared by the animation and the timer, so that `onCancelled` does not cut the fade short.
 */
const FADE_MS = 300

type Props = {
  title: string
  /**
   * Runs on the press, before the fade, which makes it the place to stop work under way.
   */
  onCancel?: () => void
  /** Runs once the sheet has faded out. */
  onCancelled: () => void
  cancelId: TrackingId
  /** The other way, under everything else. */
  link: { id: TrackingId; title: string; onPress: () => void }
  children: ReactNode
}

/** The frame of the biometric pop-ups. It fades in as soon as it is there, and out when it is cancelled. */
export function BiometricsSheet({ title, onCancel, onCancelled, cancelId, link, children }: Props) {
  const { appTheme } = useAppTheme()
  const { bottom } = useSafeAreaInsets()
  const [isLeaving, setLeaving] = useState(false)
  // The initialiser runs once, so renders share one animated value and the fade does not start
  // over.
  const [shown] = useState(() => new Animated.Value(0))
  // Holds the newest handler. As an effect dependency, a function made anew on each render would
  // restart the 300 ms.
  const cancelled = useRef(onCancelled)
  cancelled.current = onCancelled
  useEffect(() => {
    glide(shown, isLeaving ? 0 : 1, { duration: FADE_MS })
    if (!isLeaving) return
    const timer = setTimeout(() => cancelled.current(), FADE_MS)
    // If the parent removes the sheet during the fade, the timer goes too and `onCancelled` is not
    // called.
    return () => clearTimeout(timer)
  }, [isLeaving, shown])
  // A second call during the fade repeats `onCancel`, but setting true again does not rerun the
  // effect, so the timer keeps its time.
  const cancel = () => {
    onCancel?.()
    setLeaving(true)
  }
  // While it fades, the sheet takes no touches, so the link cannot be pressed on the way out.
  return (
    <Layer level="prompt" onBack={cancel}>
      <Animated.View style={[styles.shade, { opacity: shown }]} pointerEvents={isLeaving ? 'none' : 'auto'}>
        <View role="dialog" aria-label={title} style={[styles.sheet, appTheme.cardBgColor, { paddingBottom: bottom }]}>
          <Button id={cancelId} onPress={cancel} style={styles.cancel} hitSlop={8}>
            <CustomText tone="light" size="sm">
              {translator.t('common.cancel')}
            </CustomText>
          </Button>
          <View style={styles.content}>
            <CustomText bold accessibilityRole="header" tone="core" size="xl" style={styles.centred}>
              {title}
            </CustomText>
            {children}
            <Button id={link.id} onPress={link.onPress} style={styles.link}>
              <CustomText tone="link" size="sm" style={styles.centred}>
                {link.title}
              </CustomText>
            </Button>
          </View>
        </View>
      </Animated.View>
    </Layer>
  )
}

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  sheet: { borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  cancel: { alignSelf: 'flex-end', padding: margin.sm },
  centred: { textAlign: 'center' },
  link: { padding: margin.sm },
  content: { alignItems: 'center', paddingHorizontal: margin.sm, paddingBottom: margin.sm },
})
