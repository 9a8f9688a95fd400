import { create } from 'zustand'
import type { VideoRange } from '@/domain/postcard/videoRange'

// Only a video that is not yet sent has one: the service cuts it when it stores the letter.
const useRanges = create<Record<string, VideoRange | null>>()(() => ({}))

/** Makes every player of the video loop that stretch; with none, the whole of it. */
export const setVideoRange = (uri: string, range: VideoRange | null | undefined) =>
  useRanges.setState({ [uri]: range ?? null })

export const useVideoRange = (uri: string): VideoRange | null => useRanges(ranges => ranges[uri] ?? null)
