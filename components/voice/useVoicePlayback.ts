import { useEffect, useEffectEvent, useState } from 'react'
import { useScreenFocused } from '@/components/kit/screens/active'
import { setAudioMode, usePlayer } from '@/device/media/audio'
import { showTryLater } from '@/stores/notices/failure'

/** Plays a recording at a press, for as long as it is on show. `duration` counts until the player knows better. */
export function useVoicePlayback(uri: string, duration: number, isShown = true) {
  const { player, status } = usePlayer(uri)
  const { playing: isPlaying, currentTime: position, didJustFinish, error } = status
  const length = Number.isFinite(status.duration) && status.duration >= 1 ? status.duration : duration

  const isHeard = useScreenFocused() && isShown
  useEffect(() => {
    if (isPlaying && !isHeard) player.pause()
  }, [player, isPlaying, isHeard])

  const [wasPressed, setPressed] = useState(false)
  const tellFailure = useEffectEvent(() => wasPressed && showTryLater('재생하지 못했어요'))
  useEffect(() => {
    if (error) tellFailure()
  }, [error])

  const play = async () => {
    setPressed(true)
    await setAudioMode({ playsInSilentMode: true })
    if (error) player.replace(uri)
    else if (didJustFinish || (length > 0 && position >= length - 0.1)) await player.seekTo(0)
    player.play()
  }
  return {
    isPlaying,
    /** From 0 to 1. */
    progress: length > 0 ? Math.min(1, position / length) : 0,
    /** Where it stands while it plays, else how long it is. */
    seconds: isPlaying && position > 0 ? position : length,
    // The player may have gone with its screen before the mode was set.
    toggle: () => (isPlaying ? player.pause() : void play().catch(() => {})),
  }
}
