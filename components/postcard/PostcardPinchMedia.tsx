import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { PinchZoom } from '@/components/media/PinchZoom'
import { isPostcardVideo, PostcardMedia, type PostcardPicture } from './PostcardMedia'

type Props = PostcardPicture & {
  radius?: number
  onActiveChange?: (isActive: boolean) => void
  /** The picture as it lies at rest; without them, a `PostcardMedia` that plays by itself. */
  children?: ReactNode
}

/** Fills what holds it with a picture that can be pinched. What grows is a still in the same filter. */
export function PostcardPinchMedia({ uri, video, filter, children, ...pinch }: Props) {
  const picture = { uri, video, filter }
  return (
    <PinchZoom
      {...pinch}
      keepOriginal={isPostcardVideo(uri, video)}
      renderOverlay={() => <PostcardMedia {...picture} mode="poster" badge={0} />}
      style={StyleSheet.absoluteFill}
    >
      {children ?? <PostcardMedia {...picture} />}
    </PinchZoom>
  )
}
