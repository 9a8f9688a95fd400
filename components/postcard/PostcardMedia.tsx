import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { isVideoUri } from '@/services/media/mediaPaths'
import { AutoVideo } from './AutoVideo'
import { FilterFrame } from './FilterFrame'
import { FullPlayer } from './FullPlayer'
import { PlayBadge, VideoPoster } from './VideoPoster'

/** `video` says so of a file whose name doesn't. */
export const isPostcardVideo = (uri: string | null | undefined, video = false): boolean =>
  !!uri && (video || isVideoUri(uri))

export type PostcardPicture = { uri: string; video?: boolean; filter?: string }

type Props = PostcardPicture & {
  /** A video plays by itself when it is its turn, plays with sound and a button, or stands still. */
  mode?: 'auto' | 'player' | 'poster'
  /** The size of the sign that a video can be played; 0 for none. */
  badge?: number
  /** Of a player. */
  paused?: boolean
  /** Nothing more is waited for, also when the picture didn't come. */
  onLoad?: () => void
  /** Without it, it fills what holds it. */
  style?: StyleProp<ViewStyle>
}

function Picture({ uri, video, mode = 'auto', badge = 52, paused = false, onLoad }: Props) {
  if (!isPostcardVideo(uri, video)) {
    return <RetryImage uri={uri} onLoad={onLoad} onGiveUp={onLoad} style={StyleSheet.absoluteFill} />
  }
  if (mode === 'auto') return <AutoVideo uri={uri} onLoad={onLoad} />
  if (mode === 'player') return <FullPlayer uri={uri} badge={badge} paused={paused} onLoad={onLoad} />
  return (
    <>
      <VideoPoster uri={uri} onLoad={onLoad} />
      {badge > 0 && <PlayBadge size={badge} />}
    </>
  )
}

/** A photo or video, cropped to its box, with all of its filter: the colours and the layers. */
export function PostcardMedia({ filter, style = StyleSheet.absoluteFill, ...picture }: Props) {
  return (
    <FilterFrame filter={filter} style={style}>
      <Picture {...picture} />
    </FilterFrame>
  )
}
