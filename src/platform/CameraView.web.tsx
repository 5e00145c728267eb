import { useEffect, useImperativeHandle, useRef } from 'react'
import { detectCodes } from './barcodes.web'
import type { CameraViewProps } from './CameraView'
import { closeStream, openStream } from './cameraAccess.web'
import { draw, saveJpeg, wholeOf } from './canvas.web'
import { newPhotoName } from './photoRules'

const SCAN_PAUSE_MS = 300

function frameOf(video: HTMLVideoElement | null) {
  if (!video || video.readyState < video.HAVE_CURRENT_DATA) return undefined
  return { video, size: { width: video.videoWidth, height: video.videoHeight } }
}

export function CameraView({ ref, ...handlers }: CameraViewProps) {
  const video = useRef<HTMLVideoElement>(null)
  const latest = useRef(handlers)
  latest.current = handlers
  const isScanning = !!handlers.onCode

  useImperativeHandle(
    ref,
    () => ({
      async capture() {
        const frame = frameOf(video.current)
        if (!frame) throw new Error('The camera took no picture')
        return saveJpeg(draw(frame.video, wholeOf(frame.size)), newPhotoName())
      },
    }),
    [],
  )

  useEffect(() => {
    const opening = openStream()
    opening.then(
      stream => {
        if (video.current) video.current.srcObject = stream
      },
      () => latest.current.onMissing?.(),
    )
    return () => void opening.then(closeStream, () => {})
  }, [])

  useEffect(() => {
    if (!isScanning) return
    let isCurrent = true
    const scan = async () => {
      const frame = frameOf(video.current)
      const [text] = frame ? await detectCodes(frame.video, frame.size, ['qr_code', 'ean_13']).catch(() => []) : []
      if (!isCurrent) return
      timer = setTimeout(scan, SCAN_PAUSE_MS)
      if (text !== undefined) latest.current.onCode?.(text)
    }
    let timer = setTimeout(scan, SCAN_PAUSE_MS)
    return () => {
      isCurrent = false
      clearTimeout(timer)
    }
  }, [isScanning])

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      onLoadedData={handlers.onReady}
      style={{ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' }}
    />
  )
}
