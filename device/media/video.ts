import { getThumbnailAsync } from 'expo-video-thumbnails'
import { getVideoMetaData, Video } from 'react-native-compressor'

export const videoSeconds = async (uri: string): Promise<number> => (await getVideoMetaData(uri)).duration

/** Gives the address of a smaller copy. */
export const compressVideo = (uri: string, bitsPerSecond: number, longestSide: number): Promise<string> =>
  Video.compress(uri, { compressionMethod: 'manual', bitrate: bitsPerSecond, maxSize: longestSide })

// The package is deprecated, but still comes with each new SDK. In its place, expo-video would need a player for every
// picture, which loads the video once more and takes a decoder of its own; it gives no file, and fails for videos whose
// path holds a space or Korean.
/** Gives the address of a picture of the video at that moment. */
export const videoFrame = async (uri: string, atMs: number, quality: number): Promise<string> =>
  (await getThumbnailAsync(uri, { time: atMs, quality })).uri
