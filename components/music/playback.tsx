/*
 * Derives from the reading audio store what the play controls show. `PlaySign` picks its icon by
 * comparing the very words that `usePlayAction` returns, so a word changed in one must be changed
 * in the other.
 */
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { MuteIcon } from '@/components/kit/pictures/icons'
import { clamp } from '@/domain/math/clamp'
import { type ReadingAudio, useReadingAudioStore } from '@/stores/letters/readingAudio'

/**
 * Before a song has loaded its duration is 0, which gives 0 and not a division by zero.
 */
export const playedShare = ({ position, duration }: Pick<ReadingAudio, 'position' | 'duration'>) =>
  duration > 0 ? clamp(position / duration, 0, 1) : 0

/** What a press on a play button would do now, as its name. */
export const usePlayAction = () =>
  useReadingAudioStore(({ playing, soundOn }) => {
    // Playing without being heard gets its own word, since a press then turns the sound on instead
    // of pausing.
    if (!playing) return '재생'
    return soundOn ? '멈춤' : '소리 켜기'
  })

export function useWaveMode(isLoading: boolean) {
  const playing = useReadingAudioStore(store => store.playing)
  if (isLoading) return 'loading'
  return playing ? 'live' : 'idle'
}

export function PlaySign({ size, color }: { size: number; color: string }) {
  const action = usePlayAction()
  if (action === '소리 켜기') return <MuteIcon size={size} color={color} />
  if (action === '멈춤') return <FontIcon name="pause" size={size} color={color} />
  // A triangle looks centred a little to the right.
  return <FontIcon name="play" size={size} color={color} style={{ marginLeft: size / 10 }} />
}
