/** The back camera where there is one; a desktop's only camera stands in for it. */
export const openStream = () =>
  navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment', width: { ideal: 1920 } } })

export function closeStream(stream: MediaStream) {
  for (const track of stream.getTracks()) track.stop()
}

/** Pages over plain http have no media devices at all. */
export const hasBackCamera = async () =>
  !!(await globalThis.navigator?.mediaDevices?.enumerateDevices())?.some(({ kind }) => kind === 'videoinput')

/** Some browsers grant the camera for one visit, and don't say so when asked. */
let wasGranted = false

export async function isCameraAllowed() {
  const asked = await globalThis.navigator?.permissions?.query({ name: 'camera' }).catch(() => undefined)
  return asked?.state === 'granted' || (wasGranted && asked?.state !== 'denied')
}

/** A browser asks its user when a page opens the camera. */
export async function askForCamera() {
  closeStream(await openStream())
  wasGranted = true
  return true
}
