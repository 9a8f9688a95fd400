import { useVideoPlayer, type VideoPlayer } from 'expo-video'
import { useEffect, useLayoutEffect } from 'react'

const LOOK_SEC = 0.1
/** Half the time between two looks: no more than that is shown of what follows the range. */
const EARLY_SEC = 0.05
/** A seek may land a little before its aim. */
const SLACK_SEC = 0.3

const set = (player: VideoPlayer, settings: Partial<VideoPlayer>) => void Object.assign(player, settings)

/**
 * A player that repeats a stretch of a video, or all of it; the caller starts it. Do that in an effect:
 * in a browser, what a player is told before its view is there is lost.
 */
export function useRangeLoop(uri: string, range: { start: number; len: number } | null, muted: boolean): VideoPlayer {
  const player = useVideoPlayer(uri, made => set(made, { muted, audioMixingMode: 'mixWithOthers' }))
  const { start, len } = range ?? {}
  const isWhole = !range

  useEffect(() => set(player, { muted }), [player, muted])
  // A browser's clock would run for ever. It is stopped here, since a phone's player is gone before other effects end.
  useLayoutEffect(() => {
    set(player, { loop: isWhole, timeUpdateEventInterval: isWhole ? 0 : LOOK_SEC })
    return () => set(player, { timeUpdateEventInterval: 0 })
  }, [player, isWhole])
  useEffect(() => {
    if (start === undefined || len === undefined) return
    const rewind = () => set(player, { currentTime: start })
    const subscriptions = [
      player.addListener('timeUpdate', ({ currentTime }) => {
        if (currentTime >= start + len - EARLY_SEC || currentTime < start - SLACK_SEC) rewind()
      }),
      player.addListener('playToEnd', () => {
        rewind()
        player.play()
      }),
    ]
    return () => {
      for (const subscription of subscriptions) subscription.remove()
    }
  }, [player, start, len])
  // Not when the length alone has changed: the preview plays on while its end is dragged.
  useEffect(() => {
    if (start !== undefined) set(player, { currentTime: start })
  }, [player, start])
  return player
}
