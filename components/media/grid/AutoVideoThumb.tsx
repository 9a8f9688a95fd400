import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { VideoThumb } from '@/components/media/thumbs/VideoThumb'
import { MutedVideo } from '@/device/media/videoPlayer'
import { advanceAutoplayGroup } from './autoplay'
import { useAutoplay, useShownOncePlaying } from './useAutoplay'

const TURN_MS = 8000

/** With `turnsIn` it plays once, and passes the turn on in that group. */
function LiveVideo({ uri, turnsIn }: { uri: string; turnsIn: string | undefined }) {
  const { liveStyle, show } = useShownOncePlaying()
  useEffect(() => {
    if (!turnsIn) return
    // Again and again: the next one may come into sight only later.
    const timer = setInterval(() => advanceAutoplayGroup(turnsIn), TURN_MS)
    return () => clearInterval(timer)
  }, [turnsIn])
  return (
    <View aria-hidden style={[styles.live, liveStyle]}>
      <MutedVideo uri={uri} onPlaying={show} onEnd={turnsIn ? () => advanceAutoplayGroup(turnsIn) : undefined} />
    </View>
  )
}

type Props = {
  uri: string
  size: number
  badgeSize: number
  group?: string
  order?: number
  /** Takes turns with the others of its group instead of repeating. */
  sequential?: boolean
}

/** A square still of a video, which plays without sound whenever it is the one on screen that may. */
export function AutoVideoThumb({ uri, size, badgeSize, group, order = 0, sequential = false }: Props) {
  const ref = useRef<View>(null)
  const isLive = useAutoplay(ref, group, order)
  return (
    <View ref={ref} collapsable={false}>
      <VideoThumb uri={uri} tile size={size} badgeSize={badgeSize} />
      {isLive && <LiveVideo uri={uri} turnsIn={sequential ? group : undefined} />}
    </View>
  )
}

const styles = StyleSheet.create({
  live: { ...StyleSheet.absoluteFill, borderRadius: 12, overflow: 'hidden', pointerEvents: 'none' },
})
