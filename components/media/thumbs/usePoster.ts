import { useEffect, useEffectEvent, useState } from 'react'
import { cachedPoster, getPoster } from '@/services/media/videoPoster'

/** A still frame of a video, once there is one. `onSettled` is also told when none can be made. */
export function usePoster(uri: string | null, atMs: number, quality: number, onSettled?: () => void): string | null {
  const [made, setMade] = useState<{ uri: string; poster: string | null }>()
  const settled = useEffectEvent(() => onSettled?.())
  useEffect(() => {
    if (!uri) return
    let isShown = true
    getPoster(uri, atMs, quality).then(poster => {
      if (!isShown) return
      setMade({ uri, poster })
      settled()
    })
    return () => {
      isShown = false
    }
  }, [uri, atMs, quality])
  if (!uri) return null
  // One that is there already shows with the first drawing.
  return made?.uri === uri ? made.poster : cachedPoster(uri, atMs, quality)
}
