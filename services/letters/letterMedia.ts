/*
 * Makes the media addresses of letters, link previews and narrations absolute. Each function
 * returns a copy and leaves its input as it was.
 */
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import type { LetterExtras, NarrationStatus } from '@/domain/records/letters/media'
import { toAbsolute } from '@/services/media/mediaPaths'

/**
 * A falsy result, such as an empty string, becomes null, so `image` is either a usable address or
 * null.
 */
export const hydrateLinkPreview = (preview: LinkPreview): LinkPreview => ({
  ...preview,
  image: toAbsolute(preview.image) || null,
})

/** Makes the addresses absolute that every letter carries, written or received. */
export const hydrateExtras = <T extends LetterExtras>(letter: T): T => ({
  ...letter,
  narrationVideoUrl: toAbsolute(letter.narrationVideoUrl),
  narrationPosterUrl: toAbsolute(letter.narrationPosterUrl),
  linkPreview: letter.linkPreview && hydrateLinkPreview(letter.linkPreview),
})

export const hydrateNarration = <T extends NarrationStatus>(narration: T): T => ({
  ...narration,
  videoUrl: toAbsolute(narration.videoUrl),
})
