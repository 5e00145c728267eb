// What the phone's and the browser's photo services have in common.
import type { PickedFile } from './formFiles'

export type Pixels = { width: number; height: number }
export type Area = Pixels & { x: number; y: number }
/** `size` is in bytes. */
export type Photo = PickedFile & Pixels & { size?: number }

export type PhotoOptions = {
  /** A picture with a longer side is scaled down to it, and becomes a JPEG. */
  maxSide?: number
  /** Of the JPEG compression, from 0 to 1. */
  quality?: number
  /** Names a photo that the library hands over without a name. */
  nameOfNameless?: () => string
}

/** The size to scale down to, or nothing where the picture fits. */
export function fitWithin({ width, height }: Pixels, maxSide = Number.POSITIVE_INFINITY): Pixels | undefined {
  const scale = maxSide / Math.max(width, height)
  if (scale >= 1) return undefined
  return { width: Math.max(1, Math.round(width * scale)), height: Math.max(1, Math.round(height * scale)) }
}

export const newPhotoName = () => `photo_${Date.now()}.jpg`
export const asJpeg = (name: string) => (/\.jpe?g$/i.test(name) ? name : `${name.replace(/\.\w+$/, '')}.jpg`)

const tellError = (error: unknown) =>
  console.log(`ImagePicker Error: ${error instanceof Error ? error.message : error}`)

/** A picker that fails has picked nothing, and a photo that can't be read doesn't cost the others. */
export async function readable(picked: Promise<Promise<Photo>[]>) {
  const photos = await picked.catch((error: unknown): Promise<Photo>[] => {
    tellError(error)
    return []
  })
  const read = await Promise.all(photos.map(photo => photo.catch(tellError)))
  return read.filter(photo => !!photo)
}
