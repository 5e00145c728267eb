import type { Area, Pixels } from '@/platform/photoRules'

/** Of a bank or identity card. */
const CARD_RATIO = 1.586
export const FRAME_RADIUS = 18

/** Where the document is held, in points of the screen. */
export function cardFrame(screen: Pixels): Area {
  const width = 0.9 * screen.width
  const height = width / CARD_RATIO
  return { x: (screen.width - width) / 2, y: (screen.height - height) / 2, width, height }
}

/** The pixels that are kept of a photo. They are more than the frame showed, so that no corner of the card is lost. */
export function cropArea(screen: Pixels, photo: Pixels): Area {
  const frame = cardFrame(screen)
  const scale = Math.max(photo.width / screen.width, photo.height / screen.height)
  const x = Math.max(0, Math.round(frame.x * scale - (screen.width * scale - photo.width) / 2))
  const y = Math.max(0, Math.round(frame.y * scale - (screen.height * scale - photo.height) / 2))
  return {
    x,
    y,
    width: Math.min(photo.width - x, Math.round(frame.width * scale)),
    height: Math.min(photo.height - y, Math.round(frame.height * scale)),
  }
}
