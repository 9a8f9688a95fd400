/*
 * Gathers the user's own figures from stores and queries and turns them into either the snapshot
 * for one art or the availability of the live arts. Both exported hooks go through `useOwnFigures`
 * and differ in which queries they enable. The figures and the time in milliseconds then feed a
 * pure function inside `useMemo`, so a result is worked out again when one of its inputs changes.
 */
import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { useTimeNow } from '@/device/system/clock'
import { liveArtKind, liveAvailability, liveSnapshot, type OwnFigures } from '@/domain/cards/liveArt'
import { letterHabitsQuery, styleTypeQuery } from '@/services/learned/profileInsightQueries'
import { latestNarrationQuery } from '@/services/media/latestNarration'
import { meAvatar } from '@/services/people/avatars'
import { veluStatsQuery } from '@/services/wallet/veluStats'
import { useAuthStore } from '@/stores/account/auth'
import { useVeluColor } from '@/stores/look/veluColor'

/** Asks the service for the wanted figures. Of the others it gives what the cache holds. */
function useOwnFigures(wanted: Record<'stats' | 'habits' | 'style' | 'video', boolean>): OwnFigures {
  const color = useVeluColor()
  const user = useAuthStore(store => store.user)
  // The hooks run on every render whatever is wanted, as hooks must. `enabled` alone decides
  // whether a query may fetch by itself.
  const { data: stats } = useQuery({ ...veluStatsQuery('day'), enabled: wanted.stats })
  const { data: habits } = useQuery({ ...letterHabitsQuery, enabled: wanted.habits })
  const { data: styleType } = useQuery({ ...styleTypeQuery, enabled: wanted.style })
  const { data: videoUrl } = useQuery({ ...latestNarrationQuery, enabled: wanted.video })
  // The result keeps its identity until a source changes. Both callers have it in their
  // dependencies, so a new object on each render would defeat their memos.
  return useMemo(() => {
    const own = { color, balance: user?.narrationPoints, signature: user?.signature, avatar: meAvatar(user) }
    return { ...own, stats, habits, styleType, videoUrl }
  }, [color, user, stats, habits, styleType, videoUrl])
}

/** What a card with this art would carry if it were chosen now. */
export function useVeluLiveSnapshot(art?: string | null) {
  // Kinds that are not named below enable no query, since colour, balance, signature and avatar
  // come from the stores.
  const kind = liveArtKind(art)
  const figures = useOwnFigures({
    stats: kind === 'ledger',
    habits: kind === 'aihelp' || kind === 'dow' || kind === 'hour',
    style: kind === 'style',
    video: kind === 'video',
  })
  // A number compares by value in the dependencies, where two `Date` objects for the same moment
  // would count as different.
  const now = useTimeNow().getTime()
  return useMemo(() => liveSnapshot(art, figures, now), [art, figures, now])
}

export function useVeluLiveAvailability(enabled: boolean) {
  const figures = useOwnFigures({ stats: enabled, habits: enabled, style: enabled, video: enabled })
  const now = useTimeNow().getTime()
  return useMemo(() => liveAvailability(figures, now), [figures, now])
}
