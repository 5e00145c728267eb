import { draw, loadPicture, saveJpeg, wholeOf } from './canvas.web'
import type { PickedFile } from './formFiles'
import { type Area, asJpeg, fitWithin, newPhotoName, type Photo, type PhotoOptions, readable } from './photoRules'

function chooseFiles(settings: { multiple?: boolean; capture?: string }) {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*', hidden: true })
  input.multiple = !!settings.multiple
  if (settings.capture) input.setAttribute('capture', settings.capture)
  document.body.append(input) // Safari reports no choice of an input outside the page
  return new Promise<File[]>(done => {
    input.onchange = () => done([...(input.files ?? [])])
    input.oncancel = () => done([])
    input.click()
  }).finally(() => input.remove())
}

async function photoOf(file: File, { maxSide, quality }: PhotoOptions): Promise<Photo> {
  const uri = URL.createObjectURL(file)
  const picture = await loadPicture(uri)
  const { width, height } = picture
  const smaller = fitWithin(picture, maxSide)
  const isCompressed = quality !== undefined && file.type === 'image/jpeg'
  if (!smaller && !isCompressed) return { uri, name: file.name, type: file.type, width, height, size: file.size }
  const drawn = draw(picture, wholeOf(picture), smaller)
  URL.revokeObjectURL(uri)
  return saveJpeg(drawn, asJpeg(file.name), quality)
}

const photosOf = (chosen: Promise<File[]>, options: PhotoOptions) =>
  readable(chosen.then(files => files.map(file => photoOf(file, options))))

export const pickPhotos = ({ isMultiple, ...options }: PhotoOptions & { isMultiple?: boolean } = {}) =>
  photosOf(chooseFiles({ multiple: isMultiple }), options)

/** A phone's browser opens its camera; a desktop's asks for a file. */
export const takePhoto = async (options: PhotoOptions = {}): Promise<Photo | undefined> =>
  (await photosOf(chooseFiles({ capture: 'environment' }), options))[0]

export const cropPhoto = async ({ uri }: { uri: string }, area: Area, { maxSide, quality }: PhotoOptions = {}) =>
  saveJpeg(draw(await loadPicture(uri), area, fitWithin(area, maxSide)), newPhotoName(), quality)

export async function base64Of({ uri }: PickedFile) {
  const content = await (await fetch(uri)).blob()
  const reader = new FileReader()
  return new Promise<string>((done, fail) => {
    reader.onload = () => done(String(reader.result).replace(/^.*?,/, ''))
    reader.onerror = () => fail(reader.error)
    reader.readAsDataURL(content)
  })
}
