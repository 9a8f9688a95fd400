import { useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'
import { currentUserId, isOfUser } from '@/stores/account/auth'
import { jsonDocument } from '@/stores/jsonDocument'

/** By the places where it is being done. */
type HalfDone<Work> = { userId?: string; works?: Record<string, Work> }

const file = <Work>() => jsonDocument<HalfDone<Work>>('half-done.json', {})

function worksLeft<Work>() {
  const { userId, works = {} } = file<Work>().read()
  return isOfUser(userId) ? works : {}
}

function keep(place: string, work: object | undefined) {
  const { [place]: before, ...others } = worksLeft<object>()
  if (before || work) file().write({ userId: currentUserId(), works: work ? { ...others, [place]: work } : others })
}

/** What was half done at a place when the phone ended the app. */
export const halfDoneAt = <Work>(place: string) => worksLeft<Work>()[place]

/**
 * Keeps what is half done while the app is in the background, where the phone may end it. Once its screen has gone, it
 * was done or thrown away. Letters have files of their own.
 */
export function useKeepHalfDone(place: string, work: object | undefined) {
  const keepNow = useEffectEvent(() => keep(place, work))
  useEffect(() => {
    const appState = AppState.addEventListener('change', () => keepNow())
    return () => {
      appState.remove()
      keep(place, undefined)
    }
  }, [place])
}

export const forgetHalfDone = () => file().remove()
