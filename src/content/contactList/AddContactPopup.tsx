/*
 * Shows a sheet with either the user's own code or a scanner, and a prompt for a name when a code
 * lacks one. The hook useAddContact holds the mode, the loading state and the name, and this
 * component wires them to the camera, the gallery button and the prompt. Whether the sheet is open
 * belongs to the parent, which is told of a closing through its setter.
 */
import { useIsFocused } from '@react-navigation/native'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import QRCode from 'react-native-qrcode-svg'
import { colors, flex, margin } from '@/core/palette'
import { textsOf, translator } from '@/i18n'
import { Icon } from '@/images'
import { CameraView } from '@/platform/CameraView'
import { useCamera } from '@/platform/useCamera'
import { Button, CustomText, Spinner } from '@/ui'
import { DragSheet } from './DragSheet'
import { InputNamePopup } from './InputNamePopup'
import { useAddContact } from './useAddContact'

const t = textsOf('message')

type Props = {
  displayAddContactPopup: boolean
  setDisplayAddContactPopup: (isShown: boolean) => void
  onContactAdded: () => unknown
}

/** Shows the user's own code, or reads another's. It stays mounted, so a name prompt outlives its closing. */
export function AddContactPopup({ displayAddContactPopup: isOpen, setDisplayAddContactPopup, onContactAdded }: Props) {
  // The hook sits outside the sheet, so its state doesn't depend on what the sheet renders.
  const model = useAddContact({ onClose: () => setDisplayAddContactPopup(false), onContactAdded })
  const camera = useCamera(isOpen)
  const isFocused = useIsFocused()
  const window = useWindowDimensions()
  // The smaller share wins, so the square fits either way up: 400 by 800 gives 280, and 800 by 400
  // gives 200.
  const side = Math.min(window.width * 0.7, window.height * 0.5)
  const title = t(model.mode === 'myQRCode' ? 'myQRcode' : 'scanQRCode')

  // The white card leaves a light margin of 24 around the code, which readers need to find its
  // edges, also on a dark ground. For a screen reader the picture is a single image named by the
  // title.
  const ownCode = (
    <View accessible role="img" aria-label={title} style={styles.card}>
      <QRCode value={model.ownCode} size={side} />
    </View>
  )
  // The camera is mounted only while it can be used: it goes when the sheet closes, when another
  // screen has the focus and while a name is asked for, so no further code is read behind the
  // prompt. The view can also report a missing camera later on, which brings up the message in the
  // finder. The gallery button lies outside these conditions and works without a camera.
  const scanner = (
    <>
      <View style={[styles.finder, { width: side + 40, height: side + 40 }]}>
        {camera.state === 'ready' && isOpen && isFocused && !model.isAskingName && (
          <CameraView onCode={model.onCode} onMissing={camera.onMissing} />
        )}
        {(camera.state === 'missing' || camera.state === 'refused') && (
          <CustomText tone="white" size="sm" style={styles.problem}>
            {t(camera.state === 'missing' ? 'error.noCamera' : 'error.noCameraPermission')}
          </CustomText>
        )}
      </View>
      <Button onPress={model.handleOpenGallery} style={styles.gallery}>
        <Icon name="picture" size={22} color={colors.white} />
        <CustomText bold tone="white" size="sm">
          {t('action.openGallery')}
        </CustomText>
      </Button>
    </>
  )
  // While loading, the cancel button is gone together with the content, though the sheet still has
  // its own onClose. The prompt is a sibling of the sheet, and its visibility needs both an open
  // popup and a question. Cancelling it is left to the model, whereas going back closes the whole
  // popup.
  return (
    <>
      <DragSheet open={isOpen} label={title} onClose={model.close}>
        {model.isLoading ? (
          <View style={styles.body}>
            <Spinner color={colors.white} />
          </View>
        ) : (
          <>
            <Button onPress={model.close} style={styles.cancel}>
              <CustomText tone="white" size="md">
                {translator.t('common.cancel')}
              </CustomText>
            </Button>
            <View style={styles.body}>
              <CustomText bold tone="white" size="lg">
                {title}
              </CustomText>
              {model.mode === 'myQRCode' ? ownCode : scanner}
            </View>
          </>
        )}
      </DragSheet>
      <InputNamePopup
        showInputName={isOpen && model.isAskingName}
        name={model.name}
        setName={model.setName}
        onConfirm={model.confirmName}
        onCancel={model.cancelName}
        onBack={model.close}
      />
    </>
  )
}

/**
 * Hiding the overflow clips the camera picture to the finder's round corners.
 */
const styles = StyleSheet.create({
  cancel: { alignSelf: 'flex-start', padding: margin.sm },
  body: { ...flex.center, flex: 1, gap: 24, paddingBottom: 54 },
  card: { padding: 24, borderRadius: 16, backgroundColor: colors.white },
  finder: { ...flex.center, borderRadius: 16, borderWidth: 2, borderColor: colors.white, overflow: 'hidden' },
  problem: { padding: 24, textAlign: 'center' },
  gallery: {
    ...flex.row,
    gap: margin.xs,
    paddingHorizontal: 24,
    paddingVertical: 11,
    borderRadius: 22,
    backgroundColor: colors.primaryColor,
  },
})
