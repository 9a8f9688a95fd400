import { useVideoPlayer, VideoView } from 'expo-video'
import { useEffect } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

type Props = { uri: string; isPlaying: boolean; style?: StyleProp<ViewStyle> }

/** A video that repeats, shown whole, with the platform's own controls. */
export function VideoPlayer({ uri, isPlaying, style }: Props) {
  const player = useVideoPlayer(uri, made => {
    made.loop = true
  })
  useEffect(() => {
    if (isPlaying) player.play()
    else player.pause()
  }, [player, isPlaying])
  return <VideoView player={player} nativeControls contentFit="contain" style={style} />
}
