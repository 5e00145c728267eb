/*
 * Asks for the issuing country and the kind of document, then takes the photos and uploads them in
 * one request. A press on a kind sets `capture`, which opens the camera and holds the front while
 * the back is still to come. Each photo passes through `onPhotoTaken`, which either waits for the
 * other side or starts the upload. The parent judges the reply and may keep the step, and it also
 * deals with an answer that got lost.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { IdDocumentReply } from '@/core/api/openingRecords'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { underOverlay } from '@/core/overlay'
import { colors, flex } from '@/core/palette'
import { textsOf } from '@/i18n'
import { Icon } from '@/images'
import type { Photo } from '@/platform/photos'
import { ArrowRight, Button, CustomText, Spinner, useAppTheme, useOneRun, useTrackingIds } from '@/ui'
import { Step } from '../../stepParts'
import { BaseIdDocumentView } from '../camera/BaseIdDocumentView'
import { MANUAL_VERIFY_FILE_TYPE as FILE } from '../tables'
import type { Id, Nationality } from '../wizard'
import { CountrySelector } from './CountrySelector'

const t = textsOf('register')

/** `sides` are the titles of the photos to take, front first. */
const kinds = [
  {
    btnKey: 'id_card',
    icon: 'idCard',
    name: 'documentIDCard',
    hint: 'documentFrontAndBack',
    sides: ['documentCaptureIdCardFront', 'documentCaptureIdCardBack'],
    fileTypes: { fileType1: FILE.ID_CARD_FRONT, fileType2: FILE.ID_CARD_BACK },
  },
  {
    btnKey: 'passport',
    icon: 'passport',
    name: 'documentPassport',
    hint: 'documentPassportHint',
    sides: ['documentCapturePassport'],
    fileTypes: { fileType1: FILE.PASSPORT, fileType2: FILE.PASSPORT },
  },
  {
    btnKey: 'driver_license',
    icon: 'idCard',
    name: 'documentDriverLicense',
    hint: 'documentDriverLicenseHint',
    sides: ['documentCaptureDriverLicenseFront', 'documentCaptureDriverLicenseBack'],
    fileTypes: { fileType1: FILE.DRIVING_LICENSE, fileType2: FILE.DRIVING_LICENSE_BACK },
  },
] as const
/**
 * `as const` above keeps the text keys and file types exact, and makes `sides` a tuple of one or
 * two whose length tells whether a back is needed.
 */
type Kind = (typeof kinds)[number]

type Props = {
  accRegId: Id
  nationalityList: Nationality[]
  /** The country that issued the document. */
  nationality: string
  setNationality: (country: string) => void
  /** False keeps the step where it is. */
  onUploaded: (reply: IdDocumentReply) => boolean
  /** The photos have left, and there is no answer. */
  onLost: () => Promise<unknown>
  /**
   * Called only after `onUploaded` has returned true.
   */
  onPressNext: () => void
}

/** The country and the kind of the identity document; then its photos, which are uploaded together. */
export function VerifyType({ accRegId, nationalityList, nationality, setNationality, ...props }: Props) {
  const { onUploaded, onLost, onPressNext } = props
  const { isDark, appTheme } = useAppTheme()
  const idOf = useTrackingIds('VerifyType')
  const { run, isRunning } = useOneRun()
  // Undefined while the camera is closed. Without `front` the first photo is awaited, with it the
  // second.
  const [capture, setCapture] = useState<{ kind: Kind; front?: Photo }>()
  // The country must be in the list, so an empty list, or a preset country that the list lacks,
  // keeps the kinds disabled.
  const isReady = !isRunning && nationalityList.some(({ value }) => value === nationality)
  // The title for the camera, which is open only while there is one. An ID card gives
  // `documentCaptureIdCardFront` first and, once `front` is held, `documentCaptureIdCardBack`; a
  // passport never gets past index 0.
  const side = capture?.kind.sides[capture.front ? 1 : 0]

  const uploadDocsAndContinue = ({ fileTypes }: Kind, file1: Photo, file2?: Photo) =>
    run(({ tell }) =>
      underOverlay(async () => {
        // Both file types are sent even with a single photo: a passport names `PASSPORT` twice and
        // leaves `file2` undefined.
        const requestBody = { countryIsoCode: nationality, ...fileTypes, file1, file2 }
        // `tell` gives an outcome with a kind, which is needed here: after a lost answer the
        // photos may have arrived, so that case must not be treated like a refusal.
        const sent = await tell(accountRegisterApi.uploadIdDocument, { accRegId, requestBody })
        // The order matters: `onUploaded` takes the reply first, and its false holds the applicant
        // here although the upload is done.
        if (sent.kind === 'done' && onUploaded(sent.data)) onPressNext()
        if (sent.kind === 'lost') await onLost()
      }),
    )

  // A driver's license comes here twice: the first photo is held as `front`, the second is
  // uploaded with it. A passport has one side, so its first photo is uploaded at once.
  function onPhotoTaken(photo: Photo) {
    if (!capture) return
    const { kind, front } = capture
    // The camera stays open, and the new `capture` changes its title to that of the back.
    if (kind.sides.length > 1 && !front) return setCapture({ kind, front: photo })
    // Closes the camera before the upload; `kind` and `front` were taken out above and outlive the
    // reset. The photos are not kept in state, so after a failed upload the applicant chooses a
    // kind and takes them again.
    setCapture(undefined)
    // The front must be the first file, to match `fileType1`. With a front held, `photo` is the
    // back.
    return front ? uploadDocsAndContinue(kind, front, photo) : uploadDocsAndContinue(kind, photo)
  }

  return (
    <Step title={t('documentInfomation')}>
      <CountrySelector
        id="nationality"
        caption={t('documentCountry')}
        nationalityList={nationalityList}
        value={nationality}
        onChange={setNationality}
      />
      <View style={styles.section}>
        <CustomText bold tone="core" size="md">
          {t('documentType')}
        </CustomText>
        <CustomText tone="light" size="xs">
          {t('documentHint')}
        </CustomText>
      </View>
      {isRunning && <Spinner /> /* the overlay may end before a long upload */}
      <View style={[styles.kinds, !isReady && styles.off]}>
        {kinds.map(kind => (
          <Button
            key={kind.btnKey}
            id={idOf(kind.btnKey)}
            disabled={!isReady}
            onPress={() => setCapture({ kind })}
            style={[styles.kind, appTheme.cardBgColor2]}
          >
            <Icon name={kind.icon} size={32} color={colors.primaryColor} />
            <View style={styles.texts}>
              <CustomText bold tone="core" size="md">
                {t(kind.name)}
              </CustomText>
              <CustomText tone="light" size="xs">
                {t(kind.hint)}
              </CustomText>
            </View>
            <ArrowRight isDark={isDark} />
          </Button>
        ))}
      </View>
      {side && <BaseIdDocumentView title={t(side)} onClose={() => setCapture(undefined)} onPhotoTaken={onPhotoTaken} />}
    </Step>
  )
}

const styles = StyleSheet.create({
  section: { gap: 2, marginTop: 8 },
  kinds: { gap: 12 },
  off: { opacity: 0.4 },
  kind: { ...flex.row, gap: 14, padding: 14, borderRadius: 8 },
  texts: { flex: 1 },
})
