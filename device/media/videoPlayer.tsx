import { type VideoPlayer as Player, useVideoPlayer, VideoView } from 'expo-video'
import { useEffect, useEffectEvent } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { catchFailedPlays, mayStartSound } from './sound'
import { watchStalls } from './stallWatch'

catchFailedPlays()

type Props = {
  uri: string
  isPlaying: boolean
  repeats?: boolean
  /** With it the video is read further ahead, and watched for standing still. It must not change. */
  onStall?: (isStalled: boolean) => void
  style?: StyleProp<ViewStyle>
}

const FAR_AHEAD = { preferredForwardBufferDuration: 30, minBufferForPlayback: 3, waitsToMinimizeStalling: true }

/** A video shown whole, with the platform's own controls. */
export function VideoPlayer({ uri, isPlaying, repeats = true, onStall, style }: Props) {
  const player = useVideoPlayer(uri, made => {
    made.loop = repeats
    if (onStall) made.bufferOptions = FAR_AHEAD
  })
  useEffect(() => (onStall && isPlaying ? watchStalls(player, onStall) : undefined), [player, isPlaying, onStall])
  useEffect(() => {
    if (isPlaying && mayStartSound()) player.play()
    else player.pause()
  }, [player, isPlaying])
  return <VideoView player={player} nativeControls contentFit="contain" style={style} />
}

type MutedProps = {
  uri: string
  onPlaying: () => void
  /** With it the video plays once; without, it repeats. */
  onEnd?: () => void
}

/** A video that starts at once, without sound or controls, cropped to fill what holds it. */
export function MutedVideo({ uri, onPlaying, onEnd }: MutedProps) {
  const player = useVideoPlayer(uri, made => {
    made.muted = true
    made.loop = !onEnd
    made.audioMixingMode = 'mixWithOthers'
  })
  const tellPlaying = useEffectEvent(onPlaying)
  const tellEnd = useEffectEvent(() => onEnd?.())
  useEffect(() => {
    const subscriptions = [
      player.addListener('playingChange', ({ isPlaying }) => isPlaying && tellPlaying()),
      player.addListener('playToEnd', () => tellEnd()),
    ]
    player.play()
    return () => {
      for (const subscription of subscriptions) subscription.remove()
    }
  }, [player])
  return <CroppedVideo player={player} />
}

/** What a player shows, without controls, cropped to fill what holds it. */
export function CroppedVideo({ player, onFirstFrame }: { player: Player; onFirstFrame?: () => void }) {
  return (
    // Android's other kind of surface can be neither rounded nor made transparent.
    <VideoView
      player={player}
      nativeControls={false}
      playsInline
      onFirstFrameRender={onFirstFrame}
      contentFit="cover"
      surfaceType="textureView"
      style={styles.fill}
    />
  )
}

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%' } })
