/*
 * Takes a photo of a proof of address and the kind of document it shows, and uploads the two
 * together. The photo belongs to the parent: a press on the frame asks for the picker, and the
 * picture comes back as `addressImage`, while the chosen kind is held here. The next button needs
 * a kind and a photo whose file was found, and the reply to the upload is handed to `onPressNext`.
 */
import { useEffect, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import type { AddressInfo } from '@/core/api/openingRecords'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { colors, flex, margin } from '@/core/palette'
import { textsOf } from '@/i18n'
import { Icon } from '@/images'
import { fileExists } from '@/platform/formFiles'
import type { Photo } from '@/platform/photos'
import { Button, CustomCheckBox, CustomText, useAppTheme, useOneRun, useTrackingIds } from '@/ui'
import { NextButton, SkipLink, Step } from '../../stepParts'
import { ADDRESS_DOCUMENT_TYPE } from '../tables'
import type { Id } from '../wizard'

const t = textsOf('register')
/**
 * Each pair is the value that is sent as `fileType` and the text key of its label. `as const`
 * keeps both exact, as the state and `t` expect.
 */
const types = [
  [ADDRESS_DOCUMENT_TYPE.BANK_STATEMENT, 'documentBankStatement'],
  [ADDRESS_DOCUMENT_TYPE.UTILITY_BILL, 'documentUtilityBill'],
] as const

type Props = {
  accRegId: Id
  addressImage?: Photo
  setShowImagePickerMethodPopUp: (target: 'address') => void
  onPressNext: (reply: { addressInfo?: AddressInfo }) => void
  /**
   * Without it no skip link is drawn, and the step can be passed only by an upload.
   */
  onSkip?: () => void
}

/** One photo of a document that shows the applicant's address. */
export function DocumentAddress({ accRegId, addressImage, setShowImagePickerMethodPopUp, onPressNext, onSkip }: Props) {
  const { appTheme } = useAppTheme()
  const idOf = useTrackingIds('DocumentAddress')
  const { run, isRunning } = useOneRun()
  // Undefined until a radio button is pressed, so that no kind is assumed for the applicant.
  const [fileType, setFileType] = useState<keyof typeof ADDRESS_DOCUMENT_TYPE>()
  // A uri alone does not prove that its file is still there, and the upload needs the file.
  const isThere = useFileExists(addressImage?.uri)

  const upload = () =>
    run(async ({ ask }) => {
      // Narrows both types for the request; the next button is disabled without them anyway.
      if (!fileType || !addressImage) return
      const requestBody = { fileType, file: addressImage }
      const reply = await ask(accountRegisterApi.uploadAddressDocument, { accRegId, requestBody })
      // Without a reply the step stays, and the chosen kind is kept for another press.
      if (reply) onPressNext(reply.data)
    })

  return (
    <Step title={t('manualUploadAddress')} hint={t('documentUploadAddress')}>
      <View role="radiogroup" aria-label={t('manualUploadAddress')} style={styles.types}>
        {types.map(([type, name]) => (
          <CustomCheckBox
            key={type}
            id={type}
            isRadioBtn
            title={t(name)}
            value={type === fileType}
            onValueChange={() => setFileType(type)}
            containerStyle={[styles.type, type === fileType && styles.chosen]}
          />
        ))}
      </View>
      <Button
        id={idOf('document_address')}
        accessibilityLabel={t('documentClickAddress')}
        disabled={isRunning}
        onPress={() => setShowImagePickerMethodPopUp('address')}
        style={[styles.frame, appTheme.cardBgColor2, !addressImage && styles.empty]}
      >
        {addressImage ? (
          <Image source={{ uri: addressImage.uri }} resizeMode="cover" style={StyleSheet.absoluteFill} />
        ) : (
          <>
            <Icon name="camera" size={44} color={colors.primaryColor} />
            <CustomText tone="core" size="sm" style={styles.invitation}>
              {t('documentClickAddress')}
            </CustomText>
          </>
        )}
      </Button>
      <NextButton id={idOf('next')} disabled={!fileType || !isThere} isLoading={isRunning} onPress={upload} />
      {onSkip && <SkipLink id={idOf('skip')} onPress={onSkip} />}
    </Step>
  )
}

/**
 * Keeps the uri that was found, not a flag. When the photo changes from A to B, the next render
 * compares A with B and gives false at once; a boolean would still say true from A until the check
 * of B ended.
 */
function useFileExists(uri?: string) {
  const [found, setFound] = useState<string>()
  useEffect(() => {
    // Each run of the effect has its own flag. The cleanup lowers it on a new uri or on unmount,
    // so a late answer about an earlier photo can't replace that about the current one.
    let isCurrent = true
    if (uri) fileExists(uri).then(exists => isCurrent && setFound(exists ? uri : undefined))
    return () => {
      isCurrent = false
    }
  }, [uri])
  // Without a uri and without a find both sides would be undefined and thus equal, hence the first
  // test.
  return !!uri && found === uri
}

const styles = StyleSheet.create({
  types: { gap: 12 },
  type: { padding: 14, borderWidth: 1, borderColor: colors.borderColor, borderRadius: 8 },
  chosen: { borderColor: colors.primaryColor },
  frame: {
    ...flex.center,
    alignSelf: 'center',
    width: '90%',
    aspectRatio: 275 / 172,
    borderRadius: 12,
    overflow: 'hidden',
  },
  empty: { gap: margin.xs, borderWidth: 1, borderStyle: 'dashed', borderColor: colors.lightText },
  invitation: { paddingHorizontal: margin.sm, textAlign: 'center' },
})
