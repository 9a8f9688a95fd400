import type { Attachment } from '@/domain/records/letters/media'
import { isVideoUri, thumbCandidate } from '@/services/media/mediaPaths'

/** A photo or video of a grid. */
export type GridPhoto = {
  uri: string
  /** The whole picture, when `uri` is its thumbnail. */
  fallbackUri?: string
  /** Its width by its height, where that is known. */
  ratio?: number
  /** For a video whose address doesn't say so. */
  isVideo?: boolean
}

export const wholeUriOf = ({ uri, fallbackUri }: GridPhoto) => fallbackUri ?? uri

export const isGridVideo = ({ uri, isVideo }: GridPhoto) => isVideo || isVideoUri(uri)

/** For letters that hold only the addresses of their photos. */
export const gridPhotosAt = (urls: readonly string[]): GridPhoto[] =>
  urls.map(url => ({ uri: thumbCandidate(url) ?? url, fallbackUri: url }))

type Attached = Pick<Attachment, 'type' | 'url' | 'thumbUrl' | 'width' | 'height'>

/** The photos and videos among a letter's attachments. */
export const gridPhotosOf = (attachments: readonly Attached[] | null | undefined): GridPhoto[] =>
  (attachments ?? []).flatMap<GridPhoto>(({ type, url, thumbUrl, width, height }) => {
    if (type === 'video') return { uri: url, isVideo: true }
    if (type !== 'photo') return []
    return { uri: thumbUrl || url, fallbackUri: url, ratio: width && height ? width / height : undefined }
  })
