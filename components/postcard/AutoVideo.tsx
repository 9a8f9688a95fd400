import { useEffect, useEffectEvent, useRef } from 'react'
import { AppState, StyleSheet, View } from 'react-native'
import { useAutoplay, useShownOncePlaying } from '@/components/media/grid/useAutoplay'
import { useRangeLoop } from '@/device/media/rangeLoop'
import { CroppedVideo } from '@/device/media/videoPlayer'
import { useSoundOn } from '@/stores/app/soundOn'
import { useVideoRange } from '@/stores/letters/videoRange'
import { bumpFilterNudge } from './FilterFrame'
import { VideoPoster } from './VideoPoster'

const NUDGES_MS = [30, 250, 700, 1200]
const RESUME_AFTER_MS = 150
/** A player that stops more often than this has a reason, and is left alone. */
const MOST_STOPS = 6
const STOPS_WITHIN_MS = 3000

type Props = { uri: string; onLoad?: () => void }

function LoopingVideo({ uri, onLoad }: Props) {
  const player = useRangeLoop(uri, useVideoRange(uri), !useSoundOn(uri))
  const { liveStyle, show } = useShownOncePlaying()
  const onPlaying = useEffectEvent(show)

  useEffect(() => {
    const timers = NUDGES_MS.map(ms => setTimeout(bumpFilterNudge, ms))
    return () => timers.forEach(clearTimeout)
  }, [])
  useEffect(() => {
    let stops = { since: Date.now(), count: 0 }
    let resuming: ReturnType<typeof setTimeout> | undefined
    // A phone pauses a player when another sound begins or ends.
    const subscription = player.addListener('playingChange', ({ isPlaying }) => {
      if (isPlaying) return onPlaying()
      if (Date.now() - stops.since > STOPS_WITHIN_MS) stops = { since: Date.now(), count: 0 }
      if (++stops.count > MOST_STOPS) return
      clearTimeout(resuming)
      resuming = setTimeout(() => AppState.currentState === 'active' && player.play(), RESUME_AFTER_MS)
    })
    player.play()
    return () => {
      subscription.remove()
      clearTimeout(resuming)
    }
  }, [player])

  return (
    <View aria-hidden style={[styles.live, liveStyle]}>
      {/* It may be ahead of its still. */}
      <CroppedVideo player={player} onFirstFrame={onLoad} />
    </View>
  )
}

/** A still that turns into its video whenever it is the one on screen that may play. */
export function AutoVideo({ uri, onLoad }: Props) {
  const ref = useRef<View>(null)
  const isLive = useAutoplay(ref)
  return (
    <View ref={ref} collapsable={false} style={StyleSheet.absoluteFill}>
      <VideoPoster uri={uri} onLoad={onLoad} />
      {isLive && <LoopingVideo key={uri} uri={uri} onLoad={onLoad} />}
    </View>
  )
}

const styles = StyleSheet.create({ live: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } })
