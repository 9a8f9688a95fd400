import { computeAge } from '@/domain/time/age'

export const LAST_ROOM_MIN_AGE = 19

/** The switch behind which everything lies that concerns the time after the user's death: 마지막 방. */
export type LastRoom = {
  /** Whether there is such a switch at all; without it everything is offered. */
  enabled: boolean
  open: boolean
  /** The user may not open it. */
  blocked: boolean
  hasAfterLetters: boolean
  minAge: number
}

/** Someone whose age isn't known is asked for it when they want to open the room. */
export const isTooYoung = (birthdate: string | null | undefined, today: Date) =>
  (computeAge(birthdate, today) ?? LAST_ROOM_MIN_AGE) < LAST_ROOM_MIN_AGE

type LastRoomState = 'notOffered' | 'blocked' | 'closed' | 'open'

export function lastRoomState({
  enabled,
  blocked,
  open,
}: Pick<LastRoom, 'enabled' | 'blocked' | 'open'>): LastRoomState {
  if (!enabled) return 'notOffered'
  if (blocked) return 'blocked'
  return open ? 'open' : 'closed'
}
