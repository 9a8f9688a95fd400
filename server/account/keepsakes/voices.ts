/*
 * Takes in new voice recordings and leaves listing, choosing and deleting to vaultCalls, whose
 * answer it shares. A recording is checked first, then stored and rewarded together.
 */
import { z } from 'zod'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import { mediaOf } from '@/server/media/store'
import type { Service } from '@/server/service'
import { rewardFirst } from '@/server/users/firstReward'
import { voices } from '@/server/users/keepsakes'
import { ENDPOINTS } from '@/services/endpoints'
import { vaultCalls } from './vaultCalls'

const newVoice = { body: z.object({ audioUrl: z.string(), duration: z.int().min(0) }) }

/** Recordings of the user's own voice, for narration videos. */
export function voiceCalls(service: Service) {
  const { http, db, clock } = service
  const vault = voices(service)
  const answer = vaultCalls(service, 'voices', vault)

  http.post(ENDPOINTS.me.voices.create, newVoice, ({ user, body: { audioUrl, duration } }) => {
    if (!mediaOf(service, user.id, audioUrl)) throw notFound()
    // The schema lets 0 through, so that a silent recording gets this message and not a failed
    // validation.
    if (duration < 1) {
      throw new Refusal(422, 'voice_silent', '목소리가 담기지 않았어요\n조용한 곳에서 다시 녹음해 주세요')
    }
    // Recording and reward stand or fall together: if the reward throws, the recording isn't kept
    // either.
    return db.tx(() => {
      vault.add(user.id, { id: newId(), audioUrl, duration, createdAt: clock.iso() })
      rewardFirst(service, user.id, 'voice')
      return answer(user.id)
    })
  })
}
