import { useEffect, useId } from 'react'
import { create } from 'zustand'

// Videos that play by themselves are silent until the user turns on the sound of one.
const useSounding = create<Record<string, boolean>>()(() => ({}))

export const setSoundOn = (uri: string, isOn: boolean) => useSounding.setState({ [uri]: isOn })

export const useSoundOn = (uri: string): boolean => useSounding(sounding => !!sounding[uri])

/** Other sound then steps back. */
export const useAnySoundOn = (): boolean => useSounding(sounding => Object.values(sounding).includes(true))

/** For a player that sounds by itself. It goes by a key of its own, so that a silent video of the same file stays silent. */
export function useSoundingWhile(isPlaying: boolean) {
  const key = useId()
  useEffect(() => {
    setSoundOn(key, isPlaying)
    return () => setSoundOn(key, false)
  }, [key, isPlaying])
}
