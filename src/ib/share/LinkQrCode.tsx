/*
 * Shows a link as a QR code in a dialog and can save it as a picture. The renderer leaves its
 * drawing object in a ref; the save button hands that to `save`, which asks for permission, has
 * the PNG drawn and then stores it. Closing happens in two steps: `close` only clears `isOpen`,
 * and `onDismiss` follows through the dialog's `onClosed`.
 */
import { useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import QRCode from 'react-native-qrcode-svg'
import { colors, margin } from '@/core/palette'
import { toast } from '@/core/toast'
import { textsOf, translator } from '@/i18n'
import { openAppSettings } from '@/platform/permissions'
import { requestPublicStoragePermission, savePicture } from '@/platform/photoLibrary'
import { Dialog, useOneRun } from '@/ui'

const t = textsOf('ibAndClientLinkShare')

const CARD_WIDTH = 340
const PICTURE = { width: 600, height: 600 }
const LONGEST_DRAWING_MS = 5000

type Drawing = { toDataURL: (done: (base64: string) => void, size: typeof PICTURE) => void }

/** The drawn code as PNG. The renderer never answers when it fails. */
const pictureOf = (drawing: Drawing) =>
  new Promise<string>((done, fail) => {
    // Whichever comes first settles the promise. An answer stops the timer; one that comes after
    // the 5 seconds meets a promise that has already failed, and changes nothing.
    const timer = setTimeout(() => fail(new Error('The code was not drawn')), LONGEST_DRAWING_MS)
    drawing.toDataURL(base64 => {
      clearTimeout(timer)
      done(base64)
    }, PICTURE)
  })

async function save(drawing: Drawing) {
  try {
    // Without the permission nothing is drawn or saved, and no toast appears: the user lands in
    // the settings instead.
    if (!(await requestPublicStoragePermission())) return openAppSettings()
    await savePicture(await pictureOf(drawing), `ib_invitation_code_${Date.now()}.png`)
    toast(t('saveSuccess'))
  } catch (error) {
    console.warn(`save the QR code: ${error}`)
    toast(translator.t('alert.unexpectedError'))
  }
}

/** The invitation link for a client who sits opposite and scans it, or to be printed. */
export function LinkQrCode({ title, link, onDismiss }: { title: string; link: string; onDismiss: () => void }) {
  const { width } = useWindowDimensions()
  const { run } = useOneRun()
  // Null until the renderer has handed over its object; a press on the save button does nothing
  // then.
  const drawing = useRef<Drawing>(null)
  const [isOpen, setOpen] = useState(true)
  const close = () => setOpen(false)
  // Three quarters of the card's width: 340 × 0.75 = 255 on a wide screen. On a narrow one the
  // window less a margin on both sides counts instead of 340.
  const size = Math.floor(Math.min(CARD_WIDTH, width - 2 * margin.sm) * 0.75)
  return (
    <Dialog
      open={isOpen}
      title={title}
      maxWidth={CARD_WIDTH}
      onBack={close}
      onClosed={onDismiss}
      buttons={[
        { title: translator.t('common.cancel'), onPress: close },
        { title: t('saveToAlbum'), isMain: true, onPress: () => run(() => drawing.current && save(drawing.current)) },
      ]}
    >
      <View accessible role="img" aria-label={translator.t('message.myQRcode')} style={styles.code}>
        {/* White around it, on a dark card too: scanners look for the edge. */}
        <QRCode
          value={link}
          size={size}
          quietZone={size / 12}
          getRef={(code: Drawing | null) => {
            drawing.current = code
          }}
        />
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  code: { alignSelf: 'center', borderRadius: 8, overflow: 'hidden', backgroundColor: colors.white },
})
