import { useEffect, useRef, useState } from 'react'
import { Animated, Easing, StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native'
import { colors, flex } from '@/core/palette'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { type CameraHandle, CameraView } from '@/platform/CameraView'
import { openAppSettings } from '@/platform/permissions'
import type { Pixels } from '@/platform/photoRules'
import { cropPhoto, type Photo, pickPhotos } from '@/platform/photos'
import { useCamera } from '@/platform/useCamera'
import { Button, CustomText, glide, Layer, useOneRun } from '@/ui'
import { photoOptions } from '../tables'
import { DocumentScrim } from './DocumentScrim'
import { cardFrame, cropArea } from './frame'

const { t } = translator

type Props = { title: string; onClose: () => void; onPhotoTaken: (photo: Photo) => unknown }

/** The camera over the whole screen, with a frame for the document. It is open for as long as it is mounted. */
export function BaseIdDocumentView({ title, onClose, onPhotoTaken }: Props) {
  const window = useWindowDimensions()
  // The layer lies under the system's bars too; in a wide browser it is only the app's column.
  const [screen, setScreen] = useState<Pixels>(window)
  const { state, onMissing } = useCamera(true, openAppSettings)
  const camera = useRef<CameraHandle>(null)
  const [isReady, setReady] = useState(false)
  const { run, isRunning } = useOneRun()
  const [hidden] = useState(() => new Animated.Value(1))
  useEffect(() => glide(hidden, 0, { duration: 300 }), [hidden])

  // A photo is for the side that is asked for when it comes, and for nobody once the view has closed.
  const taker = useRef<Props['onPhotoTaken']>(undefined)
  useEffect(() => {
    taker.current = onPhotoTaken
    return () => {
      taker.current = undefined
    }
  })
  const hand = (photo?: Photo) => photo && taker.current?.(photo)
  async function capture() {
    const taken = await camera.current?.capture()
    return taken && cropPhoto(taken, cropArea(screen, taken), photoOptions)
  }
  const shoot = () => run(() => capture().then(hand, () => {}))
  const pick = async () => hand((await pickPhotos(photoOptions))[0])

  const canShoot = state === 'ready' && isReady && !isRunning
  const translateY = hidden.interpolate({ inputRange: [0, 1], outputRange: [0, window.height] })
  return (
    <Layer onBack={onClose}>
      <Animated.View
        role="dialog"
        aria-label={title}
        onLayout={({ nativeEvent: { layout } }) => setScreen({ width: layout.width, height: layout.height })}
        style={[styles.ground, { transform: [{ translateY }] }]}
      >
        <StatusBar barStyle="light-content" />
        {state === 'ready' && <CameraView ref={camera} onReady={() => setReady(true)} onMissing={onMissing} />}
        {(state === 'refused' || state === 'missing') && (
          <CustomText tone="white" size="sm" style={styles.message}>
            {t(state === 'refused' ? 'message.error.noCameraPermission' : 'message.error.noCamera')}
          </CustomText>
        )}
        <DocumentScrim screen={screen} />
        <Title key={title} text={title} frameTop={cardFrame(screen).y} />
        <Button accessibilityLabel={t('common.cancel')} hitSlop={12} onPress={onClose} style={styles.close}>
          <Icon name="cross" size={28} color={colors.white} />
        </Button>
        <View style={styles.bar}>
          <Button onPress={pick} style={styles.slot}>
            <Icon name="picture" size={32} color={colors.white} />
            <CustomText tone="white" style={styles.slotText}>
              {t('register.documentFromGallery')}
            </CustomText>
          </Button>
          <Button
            accessibilityLabel={t('image.camera')}
            aria-busy={isRunning}
            disabled={!canShoot}
            onPress={shoot}
            style={[styles.shutter, !canShoot && styles.off]}
          >
            <View style={styles.disc} />
          </Button>
          <View style={styles.slot} />
        </View>
      </Animated.View>
    </Layer>
  )
}

/** Slides in above the frame; a long one grows upwards. */
function Title({ text, frameTop }: { text: string; frameTop: number }) {
  const [shown] = useState(() => new Animated.Value(0))
  useEffect(() => glide(shown, 1, { duration: 320, delay: 80, easing: Easing.out(Easing.cubic) }), [shown])
  const translateX = shown.interpolate({ inputRange: [0, 1], outputRange: [40, 0] })
  return (
    <Animated.View
      pointerEvents="none"
      style={[styles.band, { height: frameTop - 4, opacity: shown, transform: [{ translateX }] }]}
    >
      <CustomText accessibilityRole="header" tone="white" size="md" style={styles.title}>
        {text}
      </CustomText>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, ...flex.center, overflow: 'hidden', backgroundColor: colors.black },
  message: { paddingHorizontal: 40, textAlign: 'center' },
  band: { position: 'absolute', top: 0, left: 20, right: 20, justifyContent: 'flex-end' },
  title: { minHeight: 44, textAlign: 'center' },
  close: { position: 'absolute', top: 50, left: 20 },
  bar: { ...flex.row, ...flex.between, position: 'absolute', bottom: 40, left: 40, right: 40 },
  slot: { width: 60, alignItems: 'center', gap: 2 },
  slotText: { width: 84, fontSize: 11, lineHeight: 14, textAlign: 'center' },
  shutter: { width: 72, height: 72, padding: 4, borderWidth: 3, borderColor: colors.white, borderRadius: 36 },
  disc: { flex: 1, borderRadius: 29, backgroundColor: colors.primaryColor },
  off: { opacity: 0.4 },
})
