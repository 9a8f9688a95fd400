/*
 * Keeps a user's stars as items of their own, apart from the letters. Setting one first checks
 * that the letter can be starred by the caller, by the rule of its kind.
 */
import { z } from 'zod'
import type { StarredLetter } from '@/domain/records/letters/starredLetter'
import { notFound } from '@/server/core/requests/refusal'
import { calledLetter } from '@/server/letters/letters'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { calledMemorial } from './received'
import { isServiceLetterId } from './serviceLetters'

const PATH = ENDPOINTS.me.stars
const KIND = 'star'

const starBody = z.object({ kind: z.enum(['message', 'memorial', 'system']), id: z.string(), starred: z.boolean() })

/** Stars on letters of every kind. */
export function starCalls(service: Service) {
  const { http, items, clock } = service

  http.get(PATH, {}, ({ user }) => ({ stars: items.list<StarredLetter>(user.id, KIND) }))

  http.put(PATH, { body: starBody }, call => {
    const { kind, id, starred } = call.body
    // The kind is part of the key, so equal ids of two kinds don't collide.
    const key = `${kind}:${id}`
    // Comes before the checks, so a star can be removed even when its letter is gone.
    if (!starred) {
      items.remove(call.user.id, KIND, key)
      return
    }
    // `calledMemorial` reads the id from `params`, but here it came in the body.
    const letter = { ...call, params: { id } }
    if (kind === 'message') calledLetter(service, letter)
    if (kind === 'memorial') calledMemorial(service, letter)
    if (kind === 'system' && !isServiceLetterId(id)) throw notFound()
    const star: StarredLetter = { kind, id, starredAt: clock.iso() }
    items.put(call.user.id, KIND, key, star)
  })
}
