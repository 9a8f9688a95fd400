import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useToday } from '@/device/system/clock'
import { isTooYoung, lastRoomState } from '@/domain/legacy/lastRoom'
import { useAppFeatures } from '@/services/app/features'
import { useAuthStore } from '@/stores/account/auth'
import { lastRoomService } from './lastRoom'

const lastRoomQuery = queryOptions({ queryKey: ['last-room'], queryFn: lastRoomService.get })

export const useLastRoom = () => useQuery(lastRoomQuery)

/** Until the server has answered, the room counts as closed, and the user's own birth date says whether it is blocked. */
export function useLastRoomState() {
  const { data } = useLastRoom()
  const { lastRoom: enabled } = useAppFeatures()
  const today = useToday()
  const birthdate = useAuthStore(({ user }) => user?.birthdate)
  return lastRoomState(data ?? { enabled, blocked: isTooYoung(birthdate, today), open: false })
}

export function useSetLastRoom() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: lastRoomService.setOpen,
    onSuccess: room => cache.setQueryData(lastRoomQuery.queryKey, room),
  })
}
