import { type GridPhoto, isGridVideo, wholeUriOf } from '@/components/media/grid/gridPhotos'
import type { PostcardSpec } from '@/domain/records/letters/postcard'
import type { PostcardPicture } from './PostcardMedia'

export type ShownPostcard = PostcardSpec & { picture: PostcardPicture }

/** A letter is drawn as a postcard once it has both its place and its picture. */
export function shownPostcard(spec: PostcardSpec | null | undefined, [front]: GridPhoto[]): ShownPostcard | null {
  if (!spec?.place || !front) return null
  return { ...spec, picture: { uri: wholeUriOf(front), video: isGridVideo(front), filter: spec.filter } }
}
