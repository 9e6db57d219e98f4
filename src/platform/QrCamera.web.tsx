/*
 * Reads a QR code from the browser's camera, with a text field below as another way in. One effect
 * opens the stream, loads the decoder and then looks at a picture every so often until a code is
 * found or the component unmounts. A failure on the way swaps the video for `notAuthorizedView`.
 */
import { useEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { PastedCode } from './PastedCode.web'
import { QrMarker } from './QrMarker'

const PAUSE = 150
/** Enough for a code that fills a third of the picture; a full picture takes ten times longer. */
const PICTURE_WIDTH = 480

/** Gives the video's current picture, made small. */
const grab = (video: HTMLVideoElement, canvas: HTMLCanvasElement): ImageData | undefined => {
  // The width is 0 until the video knows its size; the caller then simply tries again after the
  // pause.
  if (!video.videoWidth) return undefined
  canvas.width = Math.min(PICTURE_WIDTH, video.videoWidth)
  // Keeps the proportions: 1280 × 720 becomes 480 × 270.
  canvas.height = Math.round((canvas.width * video.videoHeight) / video.videoWidth)
  const context = canvas.getContext('2d', { willReadFrequently: true })
  context?.drawImage(video, 0, 0, canvas.width, canvas.height)
  return context?.getImageData(0, 0, canvas.width, canvas.height)
}

export const QrCamera: typeof import('./QrCamera').QrCamera = ({ onRead, notAuthorizedView, style }) => {
  const [refused, setRefused] = useState(false)
  const video = useRef<HTMLVideoElement>(null)
  // Lets the effect below run once and still call the newest `onRead`, without opening the camera
  // again.
  const read = useRef(onRead)
  useEffect(() => {
    read.current = onRead
  }, [onRead])

  useEffect(() => {
    let stopped = false
    let stream: MediaStream | undefined
    let timer: ReturnType<typeof setTimeout> | undefined
    const stop = () => {
      stopped = true
      clearTimeout(timer)
      stream?.getTracks().forEach(track => track.stop())
    }

    const start = async () => {
      // Browsers offer the camera only on https and localhost.
      if (!navigator.mediaDevices) throw new Error('No camera here')
      stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
      // The user may answer the permission prompt after the unmount, when the cleanup had no
      // stream to stop yet.
      if (stopped) return stop()
      if (!video.current) return
      video.current.srcObject = stream
      await video.current.play()
      const { default: decode } = await import('jsqr')
      const canvas = document.createElement('canvas')
      const look = () => {
        if (stopped) return
        const picture = video.current && grab(video.current, canvas)
        const text = picture && decode(picture.data, picture.width, picture.height)?.data
        if (!text) {
          timer = setTimeout(look, PAUSE)
          return
        }
        stop()
        read.current(text)
      }
      look()
    }

    start().catch(() => {
      if (stopped) return
      stop()
      setRefused(true)
    })
    return stop
  }, [])

  return (
    <View style={style}>
      {refused ? (
        notAuthorizedView
      ) : (
        <View style={{ flex: 1 }}>
          <video
            ref={video}
            muted
            playsInline
            style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
          />
          <QrMarker />
        </View>
      )}
      <PastedCode onRead={onRead} />
    </View>
  )
}
