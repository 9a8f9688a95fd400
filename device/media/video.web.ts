import { addressOf } from '@/device/storage/files.web'
import type * as phone from './video'

/** The video once its length and size are known. */
const open = (uri: string) =>
  new Promise<HTMLVideoElement>((resolve, reject) => {
    const video = document.createElement('video')
    video.preload = 'metadata'
    // Otherwise no frame of a video from another address may be read.
    video.crossOrigin = 'anonymous'
    video.onloadedmetadata = () => {
      if (Number.isFinite(video.duration)) return resolve(video)
      // One that a browser has recorded doesn't tell its length until its end was looked for.
      video.onseeked = () => resolve(video)
      video.currentTime = Number.MAX_SAFE_INTEGER
    }
    video.onerror = () => reject(new Error(video.error?.message || 'unreadable video'))
    video.src = uri
  })

export const videoSeconds: typeof phone.videoSeconds = async uri => (await open(uri)).duration

// A browser can't compress videos, so they go as they are.
export const compressVideo: typeof phone.compressVideo = async uri => uri

export const videoFrame: typeof phone.videoFrame = async (uri, atMs, quality) => {
  const video = await open(uri)
  await new Promise((resolve, reject) => {
    video.onseeked = resolve
    video.onerror = reject
    video.currentTime = atMs / 1000
  })
  const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight)
  canvas.getContext('2d')?.drawImage(video, 0, 0)
  return addressOf(await canvas.convertToBlob({ type: 'image/jpeg', quality }), 'frame.jpg')
}
