import type { Area, Photo, Pixels } from './photoRules'

export async function loadPicture(uri: string) {
  const picture = new Image()
  picture.src = uri
  await picture.decode()
  return picture
}

/** Draws an area of a picture at the given size, on white: neither a JPEG nor a code reader knows transparency. */
export function draw(source: CanvasImageSource, from: Area, { width, height }: Pixels = from) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d', { willReadFrequently: true })
  if (!context) throw new Error('The browser gives no canvas')
  context.fillStyle = 'white'
  context.fillRect(0, 0, width, height)
  context.imageSmoothingQuality = 'high'
  context.drawImage(source, from.x, from.y, from.width, from.height, 0, 0, width, height)
  return context
}

export const wholeOf = ({ width, height }: Pixels): Area => ({ x: 0, y: 0, width, height })

export async function saveJpeg({ canvas }: CanvasRenderingContext2D, name: string, quality = 0.9): Promise<Photo> {
  const type = 'image/jpeg'
  const content = await new Promise<Blob | null>(done => canvas.toBlob(done, type, quality))
  if (!content) throw new Error('The picture could not be written')
  const { width, height } = canvas
  return { uri: URL.createObjectURL(content), name, type, width, height, size: content.size }
}
