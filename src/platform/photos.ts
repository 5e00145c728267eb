import { File } from 'expo-file-system'
import { ImageManipulator, type ImageManipulatorContext, SaveFormat } from 'expo-image-manipulator'
import {
  CameraType,
  type ImagePickerAsset,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker'
import type { PickedFile } from './formFiles'
import { type Area, asJpeg, fitWithin, newPhotoName, type Photo, type PhotoOptions, readable } from './photoRules'

export type { Photo }

async function save(edit: ImageManipulatorContext, name: string, quality = 0.9): Promise<Photo> {
  const { uri, width, height } = await (await edit.renderAsync()).saveAsync({
    format: SaveFormat.JPEG,
    compress: quality,
  })
  return { uri, name, type: 'image/jpeg', width, height, size: new File(uri).size }
}

async function photoOf(
  asset: ImagePickerAsset,
  { maxSide, quality, nameOfNameless = newPhotoName }: PhotoOptions,
): Promise<Photo> {
  const { uri, width, height } = asset
  const name = asset.fileName || nameOfNameless()
  const smaller = fitWithin(asset, maxSide)
  if (smaller) return save(ImageManipulator.manipulate(uri).resize(smaller), asJpeg(name), quality)
  return { uri, name, type: asset.mimeType ?? 'image/jpeg', width, height, size: asset.fileSize }
}

const photosOf = (asked: Promise<ImagePickerResult>, options: PhotoOptions) =>
  readable(asked.then(({ assets }) => (assets ?? []).map(asset => photoOf(asset, options))))

/** Opens the photo library, which needs no permission. The list is empty when the user cancels or the picker fails. */
export const pickPhotos = ({ isMultiple = false, ...options }: PhotoOptions & { isMultiple?: boolean } = {}) =>
  photosOf(
    launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsMultipleSelection: isMultiple,
      selectionLimit: isMultiple ? 0 : 1,
      quality: options.quality,
      // An iPhone's own HEIC can't be shown by Android phones and browsers.
      preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    }),
    options,
  )

/** One photo with the system's camera app, or none. Ask `requestCameraPermission` first. */
export async function takePhoto(options: PhotoOptions = {}): Promise<Photo | undefined> {
  const asked = launchCameraAsync({ mediaTypes: ['images'], cameraType: CameraType.back, quality: options.quality })
  return (await photosOf(asked, options))[0]
}

/** Cuts a rectangle, in pixels, out of a picture and writes it as JPEG. */
export async function cropPhoto({ uri }: { uri: string }, area: Area, { maxSide, quality }: PhotoOptions = {}) {
  const { x, y, width, height } = area
  const cut = ImageManipulator.manipulate(uri).crop({ originX: x, originY: y, width, height })
  const smaller = fitWithin(area, maxSide)
  return save(smaller ? cut.resize(smaller) : cut, newPhotoName(), quality)
}

export const base64Of = async ({ uri }: PickedFile) => new File(uri).base64()
