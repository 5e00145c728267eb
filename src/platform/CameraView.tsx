import { CameraView as Preview } from 'expo-camera'
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import type { Pixels } from './photoRules'

export type CameraHandle = {
  /** The camera's whole picture, upright, without flash. It fails while the camera isn't ready. */
  capture(): Promise<Pixels & { uri: string }>
}

export type CameraViewProps = {
  ref?: Ref<CameraHandle>
  /** Makes it a scanner of QR codes and EAN-13 barcodes; runs again and again while a code is in sight. */
  onCode?: (text: string) => void
  onReady?: () => void
  /** The camera couldn't be started. */
  onMissing?: () => void
}

/** iOS names its lenses in the phone's language: "Back Triple Camera". */
const combinedLens = /tripl|dreifach|тройн|三|トリプル|트리플|สาม|\bba\b/i
/** That camera begins at its widest lens; so much brings it to the field of the main one. */
const MAIN_LENS_ZOOM = 0.144

/** The back camera's picture, cropped to fill its parent. It runs while it is mounted; see `useCamera`. */
export function CameraView({ ref, onCode, onReady, onMissing }: CameraViewProps) {
  const preview = useRef<Preview>(null)
  // The main lens of an iPhone Pro isn't sharp as near as a passport is held; the combined camera changes lenses. A
  // scanner stays with the lens that it starts with: a change in the midst of it may end the search for codes.
  const [combined, setCombined] = useState<string>()
  const lens = onCode ? undefined : combined
  useImperativeHandle(
    ref,
    () => ({
      async capture() {
        const taken = await preview.current?.takePictureAsync()
        if (!taken) throw new Error('The camera took no picture')
        return { uri: taken.uri, width: taken.width, height: taken.height }
      },
    }),
    [],
  )
  return (
    <Preview
      ref={preview}
      style={StyleSheet.absoluteFill}
      facing="back"
      flash="off"
      selectedLens={lens}
      zoom={lens ? MAIN_LENS_ZOOM : 0}
      onAvailableLensesChanged={({ lenses }) => setCombined(lenses.find(name => combinedLens.test(name)))}
      barcodeScannerSettings={onCode && { barcodeTypes: ['qr', 'ean13'] }}
      onBarcodeScanned={onCode && (({ data }) => onCode(data))}
      onCameraReady={onReady}
      onMountError={onMissing}
    />
  )
}
