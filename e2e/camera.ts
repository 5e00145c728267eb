// Chromium's fake camera plays a file of ours, and the photo library is the browser's file chooser.
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'

const size = { width: 640, height: 480 }
let film: string | undefined

/** One grey frame, a byte a pixel, as a YUV4MPEG2 film. */
function writeFilm(brightness: Buffer) {
  if (!film) {
    const folder = mkdtempSync(join(tmpdir(), 'camera-'))
    process.on('exit', () => rmSync(folder, { recursive: true, force: true }))
    film = join(folder, 'film.y4m')
  }
  const head = Buffer.from(`YUV4MPEG2 W${size.width} H${size.height} F10:1 Ip A1:1 C420jpeg\nFRAME\n`)
  writeFileSync(film, Buffer.concat([head, brightness, Buffer.alloc(brightness.length / 2, 128)]))
  return film
}

/** Chromium's arguments for a camera of 640 by 480 pixels that every page may use. It sees a chequered table. */
export function fakeCamera() {
  const { width, height } = size
  const shade = (_: unknown, at: number) =>
    (Math.floor((at % width) / 80) + Math.floor(at / width / 80)) % 2 ? 110 : 150
  return [
    '--use-fake-ui-for-media-stream',
    '--use-fake-device-for-media-stream',
    `--use-file-for-fake-video-capture=${writeFilm(Buffer.from(Array.from({ length: width * height }, shade)))}`,
  ]
}

/** Holds a PNG picture, such as a screenshot, before the camera: from the next time that the camera starts. */
export async function showToCamera(page: Page, png: Buffer) {
  const brightness = await page.evaluate(
    async ({ base64, width, height }) => {
      const picture = Object.assign(new Image(), { src: `data:image/png;base64,${base64}` })
      await picture.decode()
      const context = new OffscreenCanvas(width, height).getContext('2d') as OffscreenCanvasRenderingContext2D
      const scale = 0.8 * Math.min(width / picture.width, height / picture.height)
      const [wide, high] = [picture.width * scale, picture.height * scale]
      context.fillStyle = 'white'
      context.fillRect(0, 0, width, height)
      context.drawImage(picture, (width - wide) / 2, (height - high) / 2, wide, high)
      const greens = context.getImageData(0, 0, width, height).data.filter((_, at) => at % 4 === 1)
      return btoa(Array.from(greens, byte => String.fromCharCode(byte)).join(''))
    },
    { base64: png.toString('base64'), ...size },
  )
  writeFilm(Buffer.from(brightness, 'base64'))
}

/** Does what opens the photo library or the camera app, and picks these PNG pictures: `{ 'bill.png': screenshot }`. */
export async function pickPictures(page: Page, open: () => Promise<unknown>, pictures: Record<string, Buffer>) {
  // A button takes one press a second, and the browser needs a moment until it hands its file choosers over.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), page.waitForTimeout(1000).then(open)])
  await chooser.setFiles(Object.entries(pictures).map(([name, buffer]) => ({ name, mimeType: 'image/png', buffer })))
}
