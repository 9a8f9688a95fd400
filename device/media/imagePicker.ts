import { type ImagePickerOptions, launchImageLibraryAsync } from 'expo-image-picker'

/** The kind goes along, since not every address tells it by its ending. */
export type PickedMedia = {
  uri: string
  isVideo: boolean
  /** A video's length, where the picker knows it. */
  sec?: number
}

async function pick(options: ImagePickerOptions): Promise<PickedOne[]> {
  const { assets } = await launchImageLibraryAsync(options)
  return (assets ?? []).map(({ uri, type, duration, exif }) => ({
    uri,
    isVideo: type === 'video',
    sec: duration ? duration / 1000 : undefined,
    exif,
  }))
}

/** Lets the user pick one photo, which keeps its quality. */
export const pickPhoto = async (): Promise<string | undefined> =>
  (await pick({ mediaTypes: ['images'], quality: 1 }))[0]?.uri

/** Lets the user pick any number of photos and videos, in their order; none when they leave without. */
export const pickMedia = (quality: number): Promise<PickedMedia[]> =>
  pick({ mediaTypes: ['images', 'videos'], allowsMultipleSelection: true, orderedSelection: true, quality })

type PickedOne = PickedMedia & {
  /** What the camera has noted about a photo. */
  exif?: Record<string, unknown> | null
}

/** Lets the user pick one photo or video, which keeps its quality. */
export const pickPhotoOrVideo = async (): Promise<PickedOne | undefined> =>
  (await pick({ mediaTypes: ['images', 'videos'], quality: 1, exif: true }))[0]
