/*
 * Slides a sheet with the choices camera, library and cancel up from the bottom of a shaded layer.
 * The caller owns the visibility: Sheet is mounted just while showAlertPopUp is true, so each
 * opening starts with a new animated value and slides in again. A pressed row first asks the
 * caller to hide the sheet and then runs its action, if it has one.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { flex, margin } from '@/core/palette'
import { textsOf, translator } from '@/i18n'
import { Icon, type IconName } from '@/images'
import { Button, CustomText, glide, Layer, useAppTheme, useTrackingIds } from '@/ui'

const t = textsOf('image')

type Props = {
  showAlertPopUp: boolean
  /**
   * Called with false from here, by the rows and by the layer's back action. Opening is up to the
   * caller.
   */
  setShowAlertPopUp: (isShown: boolean) => void
  onCameraBtnClick?: () => unknown
  onLibraryBtnClick?: () => unknown
}

/** Asks where a photo comes from. It is gone at once, before the system's picker opens. */
export const ImagePickerMethodPopUp = (props: Props) => (props.showAlertPopUp ? <Sheet {...props} /> : null)

function Sheet({ setShowAlertPopUp, onCameraBtnClick, onLibraryBtnClick }: Props) {
  const { isDark, appTheme } = useAppTheme()
  const { height } = useWindowDimensions()
  const { bottom } = useSafeAreaInsets()
  const idOf = useTrackingIds('ImagePickerMethodPopUp')
  // Held in state so that a re-render goes on with the same value. 1 is out of sight and 0 is at
  // rest.
  const [hidden] = useState(() => new Animated.Value(1))
  useEffect(() => glide(hidden, 0, { duration: 600, easing: Easing.elastic(0.8) }), [hidden])
  // Shifting by the window's height hides the panel whatever its own height is. On a window 800
  // high, a value of 0.5 puts it 400 below its place.
  const translateY = hidden.interpolate({ inputRange: [0, 1], outputRange: [0, height] })

  const row = (btnKey: string, title: string, icon?: IconName, onPress?: () => unknown) => (
    <Button
      id={idOf(btnKey)}
      onPress={() => {
        setShowAlertPopUp(false)
        // The result goes back to Button, so the promise of an asynchronous action isn't dropped
        // here. Cancel passes no action and just closes.
        return onPress?.()
      }}
      style={styles.row}
    >
      {icon && <Icon name={icon} isDark={isDark} />}
      <CustomText bold={!icon} tone="core" size="md">
        {title}
      </CustomText>
    </Button>
  )
  return (
    <Layer onBack={() => setShowAlertPopUp(false)}>
      <View style={styles.shade}>
        <Animated.View
          role="dialog"
          aria-label={translator.t('register.manualUploadAddress')}
          style={[styles.panel, { marginBottom: bottom, transform: [{ translateY }] }]}
        >
          <View style={[styles.group, appTheme.cardBgColor]}>
            {row('camera', t('camera'), 'camera', onCameraBtnClick)}
            <View style={[styles.line, appTheme.separator]} />
            {row('library', t('library'), 'picture', onLibraryBtnClick)}
          </View>
          <View style={[styles.group, appTheme.cardBgColor]}>{row('cancel', translator.t('common.cancel'))}</View>
        </Animated.View>
      </View>
    </Layer>
  )
}

/**
 * The shade pushes the panel to the bottom edge and clips what is still shifted below it. Rows
 * have a minimum height, not a fixed one, so large text can stretch them.
 */
const styles = StyleSheet.create({
  shade: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  panel: { gap: margin.xs, padding: 12 },
  group: { borderRadius: 12 },
  row: { ...flex.row, justifyContent: 'center', gap: margin.xs, minHeight: 54 },
  line: { height: 1 },
})
