/*
 * Draws the provider's picture as a button with a camera badge on its corner. The component holds
 * no state: the picked photo, the portal's path and the setter that opens the picker belong to the
 * parent, which can hand the same props to the picker.
 */
import { Keyboard, StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import type { PickedFile } from '@/platform/formFiles'
import { Button, useAppTheme, useTrackingIds } from '@/ui'
import { ProviderAvatar } from '../../ProviderAvatar'

export type AvatarProps = {
  /** A photo just picked; it shows in place of the portal's. */
  providerImage?: PickedFile
  /**
   * The path of the stored picture, given to ProviderAvatar next to the uri of a picked one.
   */
  providerImageFromPortal?: string
  setShowImagePicker: (isShown: boolean) => void
}

/** The provider's own picture with a camera badge; it opens the picker. */
export function AvatarButton({
  componentName,
  size,
  ...avatar
}: AvatarProps & { componentName: string; size: number }) {
  const idOf = useTrackingIds(componentName)
  const { appTheme } = useAppTheme()
  // The keyboard is put away first, as the picker's choices lie at the bottom of the screen, where
  // it would cover them.
  const open = () => {
    Keyboard.dismiss()
    avatar.setShowImagePicker(true)
  }
  return (
    <Button
      id={idOf('image_picker')}
      accessibilityLabel={translator.t('copyTrading.imagePicker.title')}
      hitSlop={6}
      onPress={open}
    >
      <ProviderAvatar path={avatar.providerImageFromPortal} uri={avatar.providerImage?.uri} size={size} />
      <View style={[styles.badge, { borderColor: appTheme.cardBgColor.backgroundColor }]}>
        <Icon name="camera" size={12} color={colors.white} />
      </View>
    </Button>
  )
}

/**
 * The negative offsets let the badge stick out over the picture's corner. Its border takes the
 * colour of the card behind, which looks like a gap cut out around the badge.
 */
const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    right: -4,
    bottom: -3,
    padding: 2,
    borderWidth: 2,
    borderRadius: 10,
    backgroundColor: colors.primaryColor,
  },
})
