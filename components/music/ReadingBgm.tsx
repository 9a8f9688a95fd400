import { useEffect, useState } from 'react'
import { useAppActive, useScreenFocused } from '@/components/kit/screens/active'
import { useIsLocked } from '@/stores/account/lock'
import { useAnySoundOn } from '@/stores/app/soundOn'
import { readingSound } from './readingSound'

const SONG_VOLUME = 0.9
const LOWERED = 0.3

type Wish = { volume: number; paused?: boolean; ducked?: boolean }

/** Plays for as long as the screen around the caller can be seen, and steps back behind a video's sound. */
export function useReadingSound(url: string, { volume, paused = false, ducked = false }: Wish) {
  const isFocused = useScreenFocused()
  const isLocked = useIsLocked()
  const shouldPlay = useAppActive() && isFocused && !isLocked && !paused
  const level = useAnySoundOn() || ducked ? volume * LOWERED : volume
  const [latest, setLatest] = useState<ReturnType<typeof readingSound>>()
  // That of an earlier address has ended, and must not be woken.
  const sound = latest?.url === url ? latest : undefined
  useEffect(() => {
    const made = readingSound(url)
    setLatest(made)
    return made.end
  }, [url])
  useEffect(() => sound?.setLevel(level), [sound, level])
  useEffect(() => sound?.setInFront(isFocused), [sound, isFocused])
  useEffect(() => sound?.setWanted(shouldPlay), [sound, shouldPlay])
  return sound
}

/** Draws nothing: plays a letter's song. `ducked` lowers it. */
export function ReadingBgm({ songUrl, ducked }: { songUrl: string; ducked?: boolean }) {
  useReadingSound(songUrl, { volume: SONG_VOLUME, ducked })
  return null
}
