import { type ImagePickerOptions, launchImageLibraryAsync } from 'expo-image-picker'

/** The kind goes along, since not every address tells it by its ending. */
export type PickedMedia = { uri: string; isVideo: boolean }

async function pick(options: ImagePickerOptions): Promise<PickedMedia[]> {
  const { assets } = await launchImageLibraryAsync(options)
  return (assets ?? []).map(({ uri, type }) => ({ uri, isVideo: type === 'video' }))
}

/** Lets the user pick one photo, which keeps its quality. */
export const pickPhoto = async (): Promise<string | undefined> =>
  (await pick({ mediaTypes: ['images'], quality: 1 }))[0]?.uri

/** Lets the user pick any number of photos and videos, in their order; none when they leave without. */
export const pickMedia = (quality: number): Promise<PickedMedia[]> =>
  pick({ mediaTypes: ['images', 'videos'], allowsMultipleSelection: true, quality })
