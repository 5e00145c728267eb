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

/** A picker that fails has picked nothing. */
export const orNoPhotos = (picked: Promise<Photo[]>) =>
  picked.catch((error: unknown): Photo[] => {
    console.log(`ImagePicker Error: ${error instanceof Error ? error.message : error}`)
    return []
  })
