import type * as phone from './video'

export const videoSeconds: typeof phone.videoSeconds = uri =>
  new Promise((resolve, reject) => {
    const video = document.createElement('video')
    video.preload = 'metadata'
    video.onloadedmetadata = () => resolve(video.duration)
    video.onerror = () => reject(new Error(video.error?.message || 'unreadable video'))
    video.src = uri
  })

// A browser can't compress videos, so they go as they are.
export const compressVideo: typeof phone.compressVideo = async uri => uri
