/*
 * Lets the user replace the provider picture by taking a photo or choosing one from the library.
 * The outer component mounts the inner one only while the parent's flag is set, so each opening
 * starts with a new fade-in. Both ways to a photo end in one function, which closes the picker and
 * hands the photo to the parent. Cancelling fades the layer out before it clears the flag.
 */
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppNavigation } from '@/core/routes'
import { requestCameraPermission } from '@/core/util/accountOpening'
import { textsOf, translator } from '@/i18n'
import { Icon } from '@/images'
import type { PickedFile } from '@/platform/formFiles'
import { openAppSettings } from '@/platform/permissions'
import { pickPhotos, takePhoto } from '@/platform/photos'
import { Button, CustomText, glide, Layer, useAppTheme, useTrackingIds } from '@/ui'
import { ProviderAvatar } from '../../ProviderAvatar'
import type { AvatarProps } from './AvatarButton'

const t = textsOf('copyTrading.imagePicker')
/**
 * Shared by the fade in and the fade out, so both take equally long.
 */
const fading = { duration: 300 }
/**
 * The same size limit applies to a new photo and to one from the library.
 */
const photoOptions = { maxSide: 1050 }

/**
 * The parent owns the flag and the photo; the picker only reports through the two setters.
 */
type Props = AvatarProps & { showImagePicker: boolean; setProviderImage: (photo: PickedFile) => unknown }

/** Shows the picture large, over the ways to a new one. It stays open until a photo is chosen or the user cancels. */
export const BecomeProviderImagePicker = (props: Props) => (props.showImagePicker ? <OpenPicker {...props} /> : null)

function OpenPicker({ providerImage, providerImageFromPortal, setProviderImage, setShowImagePicker }: Props) {
  const { goBack } = useAppNavigation()
  const { isDark, appTheme } = useAppTheme()
  const { bottom } = useSafeAreaInsets()
  const { width, height } = useWindowDimensions()
  // The initialiser runs once, so the same animated value survives every render. Creating it
  // directly in the body would put the layer back to transparent on each one.
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => glide(opacity, 1, fading), [opacity])

  const idOf = useTrackingIds('BecomeProviderImagePicker')
  // The flag is cleared in the callback, when the fade has run. Clearing it at once would unmount
  // the layer and cut the animation off.
  const cancel = () => glide(opacity, 0, fading, () => setShowImagePicker(false))
  // Backing out of the camera or the library brings no photo, and the picker then stays open for
  // another try. With a photo it closes without a fade, and what the parent's setter returns is
  // passed on, so a promise from it can be awaited.
  const take = (photo?: PickedFile) => {
    if (!photo?.uri) return
    setShowImagePicker(false)
    return setProviderImage(photo)
  }
  // Without the camera permission the app's settings are opened, where it can be granted. The
  // picker is still there when the user returns.
  const capture = async () =>
    (await requestCameraPermission()) ? take(await takePhoto(photoOptions)) : openAppSettings()
  // The library answers with a list, of which the first photo is used. An empty list gives
  // undefined, which take ignores.
  const choose = async () => take((await pickPhotos(photoOptions))[0])
  // Each btnKey is both the React key and the tracking id of its row, so the two must differ. The
  // constant types keep the icon names literal for Icon.
  const options = [
    { btnKey: 'camera', icon: 'camera', title: t('capture'), onPress: capture },
    { btnKey: 'library', icon: 'picture', title: t('library'), onPress: choose },
  ] as const

  // The preview takes the smallest of three limits so that it leaves room for the sheet. On a
  // window of 390 by 844 these are 240, 234 and about 295, so it is 234 wide; in landscape the
  // height usually decides.
  return (
    <Layer onBack={goBack}>
      <Animated.View role="dialog" aria-label={t('title')} style={[styles.shade, { opacity }]}>
        <View style={styles.preview}>
          <ProviderAvatar
            path={providerImageFromPortal}
            uri={providerImage?.uri}
            size={Math.min(240, width * 0.6, height * 0.35)}
          />
        </View>
        <View style={[styles.sheet, appTheme.cardBgColor, { paddingBottom: bottom + 12 }]}>
          <View style={styles.row}>
            <CustomText bold tone="core" size="md" style={styles.fills}>
              {t('title')}
            </CustomText>
            <Button id={idOf('cancel')} hitSlop={12} onPress={cancel}>
              <CustomText tone="light" size="sm">
                {translator.t('common.cancel')}
              </CustomText>
            </Button>
          </View>
          <View style={[styles.line, appTheme.separator]} />
          {options.map(({ btnKey, icon, title, onPress }) => (
            <Button key={btnKey} id={idOf(btnKey)} onPress={onPress} style={styles.row}>
              <Icon name={icon} size={22} color={isDark ? 'white' : '#3A3A3A'} />
              <CustomText tone="core" size="md" style={styles.fills}>
                {title}
              </CustomText>
            </Button>
          ))}
        </View>
      </Animated.View>
    </Layer>
  )
}

/**
 * The shade covers the whole layer. The preview takes all the height the sheet leaves, which keeps
 * the sheet at the bottom, and the sheet adds the safe-area inset to its own padding.
 */
const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  preview: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  sheet: { borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 54, paddingHorizontal: 16 },
  fills: { flex: 1 },
  line: { height: 1 },
})
