/*
 * Puts the routes of the daily games on the service, along with a user's charge statistics and a
 * local route that skips to the next day's games.
 */
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { chainCalls } from './chain'
import { chargeStats } from './chargeStats'
import { chosungCalls } from './chosung'
import { crosswordCalls } from './crossword'
import { skipGameDay } from './day'
import { rainCalls } from './rain'
import { readAloudCalls } from './readAloud'
import { spellingCalls } from './spelling'

/** The daily games: everybody gets the same questions, and each right answer is paid once. */
export function gameCalls(service: Service) {
  const { http } = service
  for (const calls of [readAloudCalls, spellingCalls, chosungCalls, chainCalls, rainCalls, crosswordCalls])
    calls(service)
  http.get(ENDPOINTS.me.chargeStats, {}, ({ user }) => chargeStats(service, user.id))
  // Acts for no one user: the skip deletes the kept days of all users.
  http.local.post('/new-day', {}, () => skipGameDay(service))
}
