/*
 * Lets users keep selves of other ages beside the present one, to whom they can give a picture, an
 * album and notes. The present self isn't stored as such but put together from the user's record
 * and an album, while the others are items of their own. Reading goes through `personaById` or
 * `ownSelves`, which judge anew whether a stored self is past or future, and `changePersona` sends
 * each change to where that self is kept.
 */
import { z } from 'zod'
import { DEFAULT_NOW_LABEL, SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import { NOTES_MAX } from '@/domain/records/people/recipient'
import type { SelfPersona } from '@/domain/records/people/selfPersona'
import { birthday, computeAge } from '@/domain/time/age'
import type { UserRow } from '@/server/core/requests/auth'
import { given } from '@/server/core/requests/given'
import { gallerySchema, pictureSchema } from '@/server/core/requests/hostedMedia'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { began, requirePresent, versioned } from '@/server/core/requests/version'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { changeUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { removeLinesAbout } from './memoLines'

/** Besides the present self. */
const PERSONAS_MAX = 5
/**
 * This and the next name are keys of stored items: under another name, what users have saved would
 * no longer be found.
 */
const KIND = 'persona'
const PRESENT_GALLERY = 'presentSelfGallery'

/** The user as they are now. All but the album is the user's own record, and changes with it. */
export const presentSelf = ({ items, clock }: Service, { id, createdAt, data }: UserRow): SelfPersona => ({
  id: `sp_${id}`,
  kind: 'now',
  label: data.name || DEFAULT_NOW_LABEL,
  avatarUrl: data.avatarUrl,
  gallery: items.get<string[]>(id, PRESENT_GALLERY, 'now') ?? [],
  age: computeAge(data.birthdate, birthday(clock.serviceDay()) ?? clock.now()),
  notes: data.selfNotes ?? [],
  createdAt,
})

/** The future self becomes a past one when its age comes. Without a birth date nobody can tell. */
const asOfNow = (persona: SelfPersona, { age }: SelfPersona): SelfPersona =>
  age === null || persona.age === null ? persona : { ...persona, kind: persona.age > age ? 'future' : 'past' }

/** One of the user's selves; the present one is also called "now". */
export function personaById(service: Service, user: UserRow, id: string) {
  // Needed even when another self is asked for, because its age decides whether that one is past
  // or future. Somebody who turns 40 finds the future self of 40 among the past ones, as 40 isn't
  // above 40.
  const now = presentSelf(service, user)
  if (id === 'now' || id === now.id) return now
  const persona = service.items.get<SelfPersona>(user.id, KIND, id)
  return persona && asOfNow(persona, now)
}

/** The present self first, then the others as they were added. */
export function ownSelves(service: Service, user: UserRow): [SelfPersona, ...SelfPersona[]] {
  const now = presentSelf(service, user)
  // Turned round to get the order of adding.
  const others = service.items.list<SelfPersona>(user.id, KIND).reverse()
  return [now, ...others.map(persona => asOfNow(persona, now))]
}

type PersonaChanges = Partial<Pick<SelfPersona, 'label' | 'avatarUrl' | 'gallery'>> & { notes?: string[] }

/** Writes fields of one of the user's selves and gives it as it is now. */
export function changePersona(service: Service, user: UserRow, persona: SelfPersona, changes: PersonaChanges) {
  // Fields that aren't changed keep their value, so the present album can be written below even if
  // the call named none.
  const changed = { ...persona, ...given(changes) }
  if (persona.kind !== 'now') {
    // The kind saved here may be outdated one day. That does no harm, since reading works it out
    // again while both ages are known.
    service.items.put(user.id, KIND, persona.id, changed)
    return changed
  }
  // Must come before `presentSelf`, which reads the album back. Name and picture in the answer are
  // those of the user's record.
  service.items.put(user.id, PRESENT_GALLERY, 'now', changed.gallery)
  return presentSelf(service, changeUser(service, user.id, { selfNotes: changes.notes }))
}

/**
 * All fields are optional, so a call can send just what it changes. Labels are trimmed before they
 * are measured: one of spaces alone is refused.
 */
const changes = z
  .object({
    label: z.string().trim().min(1).max(20),
    avatarUrl: pictureSchema,
    gallery: gallerySchema,
    notes: z.array(z.string().trim().max(200)).max(NOTES_MAX, `메모는 ${NOTES_MAX}개까지 남길 수 있어요.`),
  })
  .partial()

export function selfPersonaCalls(service: Service) {
  const { http, items, clock } = service
  const { selfPersonas: paths } = ENDPOINTS
  http.get(paths.list, {}, ({ user }) => ({
    personas: ownSelves(service, user).map(versioned),
    max: PERSONAS_MAX,
  }))

  http.post(paths.list, { body: z.object({ age: z.int().min(1).max(120) }) }, ({ user, body: { age } }) => {
    // The present self is split off, so the limit counts the others alone: with five of them a
    // sixth is refused.
    const [{ age: presentAge }, ...others] = ownSelves(service, user)
    // Comes before the comparisons of age below, which mean nothing without a birth date. At 35,
    // an age of 20 makes a past self, 50 a future one, and 35 is refused.
    if (presentAge === null) throw new Refusal(400, 'birthdate_required')
    if (others.length >= PERSONAS_MAX) throw new Refusal(409, 'limit_reached')
    if (age === presentAge) throw new Refusal(400, 'present_age')
    const persona: SelfPersona = {
      id: newId(),
      kind: age < presentAge ? 'past' : 'future',
      label: `${age}세의 나`,
      avatarUrl: null,
      gallery: [],
      age,
      notes: [],
      createdAt: clock.iso(),
    }
    items.put(user.id, KIND, persona.id, persona)
    return { persona: versioned(persona) }
  })

  http.patch(paths.one(':id'), { body: changes, query: began }, ({ user, params, body, query }) => {
    const persona = personaById(service, user, params.id)
    if (!persona) throw new Refusal(404, 'not_found', '이미 지운 나예요')
    // Compares with the self as it is stored now, so this has to happen before the change is
    // written.
    requirePresent(query.from, versioned(persona))
    return { persona: versioned(changePersona(service, user, persona, body)) }
  })

  http.delete(paths.one(':id'), {}, ({ user, params }) => {
    // The present self can't be deleted this way: nothing is stored for it under this kind, so its
    // id ends in not found.
    if (!items.remove(user.id, KIND, params.id)) throw notFound()
    // Runs after the self is known to have existed. The key joins the general id for oneself with
    // that of this self.
    removeLinesAbout(service, user.id, `${SELF_RECIPIENT_ID}:${params.id}`)
  })
}
