/*
 * Shows the browser's camera in a video element and takes pictures and recordings from it by way
 * of a canvas. The effect opens a stream for the facing and mode, and keeps its promise in a ref
 * that the shutter's methods await. Zoom is a CSS scale on the screen and the same factor in the
 * canvas, so a file is cropped like the view. When the camera changes or the view goes, the
 * recording stops first and then the stream.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { addressOf } from '@/device/storage/files.web'
import type * as phone from './camera'

const FRAMES_PER_SEC = 30
/** A browser's camera has no lens to move: its picture is cropped, as far as this. */
const LONGEST_ZOOM = 10

export const HAS_TORCH: typeof phone.HAS_TORCH = false

function end(stream: MediaStream) {
  for (const track of stream.getTracks()) track.stop()
}

// A machine without a camera answers like one that refuses it.
export const askForCamera: typeof phone.askForCamera = async () => {
  try {
    // Only the permission is wanted, so the camera is switched off again at once.
    end(await navigator.mediaDevices.getUserMedia({ video: true }))
    return true
  } catch {
    return false
  }
}

const canvasFor = ({ videoWidth: width, videoHeight: height }: HTMLVideoElement) =>
  Object.assign(document.createElement('canvas'), { width, height })

function drawMiddle(video: HTMLVideoElement, canvas: HTMLCanvasElement, factor: number) {
  // Draws larger than the canvas and centred, so that the edges fall outside. At factor 2 a canvas
  // of 1280 × 960 gets a picture of 2560 × 1920 at −640, −480.
  const [width, height] = [canvas.width * factor, canvas.height * factor]
  canvas.getContext('2d')?.drawImage(video, (canvas.width - width) / 2, (canvas.height - height) / 2, width, height)
}

function recorderOf(tracks: MediaStreamTrack[]) {
  const ending = MediaRecorder.isTypeSupported('video/mp4') ? 'mp4' : 'webm'
  const recorder = new MediaRecorder(new MediaStream(tracks), { mimeType: `video/${ending}` })
  const file = new Promise<string | undefined>(resolve => {
    // As start() is given no time slice, the data comes in one piece after the recorder has
    // stopped, and that settles the promise.
    recorder.ondataavailable = ({ data }) => resolve(data.size ? addressOf(data, `video.${ending}`) : undefined)
  })
  recorder.start()
  // Stopping an inactive recorder throws, and the time limit, the user and the cleanup may each
  // call this.
  return { file, stop: () => recorder.state !== 'inactive' && recorder.stop() }
}

export const LiveCamera: typeof phone.LiveCamera = ({ ref, facing, mode, zoom, onReady }) => {
  const view = useRef<HTMLVideoElement>(null)
  const stream = useRef<Promise<MediaStream | null>>(null)
  const stopRecording = useRef<() => void>(undefined)
  // Up to a zoom of 0.1 the picture stays whole; 0.5 enlarges it five times.
  const factor = Math.max(1, zoom * LONGEST_ZOOM)
  // A recording's draw function outlives the render that made it, and reads the current zoom from
  // here.
  const latestFactor = useRef(factor)
  useEffect(() => {
    latestFactor.current = factor
  }, [factor])

  const tellReady = useEffectEvent(onReady)
  useEffect(() => {
    const video = view.current
    const wanted = { facingMode: facing === 'front' ? 'user' : 'environment', width: 1280, height: 960 }
    const opened = navigator.mediaDevices.getUserMedia({ video: wanted, audio: mode === 'video' })
    let isOver = false
    stream.current = opened
      .then(async source => {
        if (isOver || !video) return null
        video.srcObject = source
        await video.play()
        tellReady()
        return source
      })
      .catch(() => null)
    return () => {
      isOver = true
      stopRecording.current?.()
      // Waits for the stream even if the permission is still being asked for, as a camera granted
      // too late must be switched off too.
      opened.then(end, () => {})
    }
  }, [facing, mode])

  useImperativeHandle(ref, () => ({
    takePicture: async quality => {
      if (!(await stream.current) || !view.current) return undefined
      const canvas = canvasFor(view.current)
      drawMiddle(view.current, canvas, factor)
      const file = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality))
      return file ? { uri: addressOf(file, 'photo.jpg'), width: canvas.width, height: canvas.height } : undefined
    },
    record: async longestSec => {
      const source = await stream.current
      const video = view.current
      if (!source || !video) return undefined
      const canvas = canvasFor(video)
      const draw = () => drawMiddle(video, canvas, latestFactor.current)
      // Gives the canvas a picture before its capture starts, rather than leaving it blank until
      // the first interval.
      draw()
      const { file, stop } = recorderOf([...canvas.captureStream().getTracks(), ...source.getAudioTracks()])
      stopRecording.current = stop
      const drawing = setInterval(draw, 1000 / FRAMES_PER_SEC)
      const limit = setTimeout(stop, longestSec * 1000)
      return file.finally(() => {
        clearInterval(drawing)
        clearTimeout(limit)
      })
    },
    stop: () => stopRecording.current?.(),
  }))

  // The front camera shows a mirror, as a phone's does.
  const transform = `scale(${facing === 'front' ? -factor : factor}, ${factor})`
  return (
    <video
      ref={view}
      muted
      playsInline
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover', transform }}
    />
  )
}
