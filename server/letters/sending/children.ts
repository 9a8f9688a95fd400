import { withWa } from '@/domain/korean/koreanParticles'
import { givenNameOf } from '@/domain/people/fullNames'
import { casualStem } from '@/domain/people/names'
import { isChild } from '@/domain/time/age'
import type { Db } from '@/server/core/database/db'
import { letterById } from '@/server/letters/letters'
import { type PersonRow, personById } from '@/server/people/people'

/**
 * A small child, and those of the same letter who have no other phone or address either: one copy comes for all of them,
 * and none may take it for another's alone. Gives 윤슬이와 하준, to be followed by a particle.
 */
export function childrenMeant(db: Db, letterId: string | null, child: PersonRow, since: Date) {
  const recipients = (letterId && letterById(db, letterId)?.data.recipients) || []
  const others = recipients
    .flatMap(({ id }) => personById(db, child.userId, id) ?? [])
    .filter(({ id, phone, email, data }) => {
      const isBeside = id !== child.id && phone === child.phone && email === child.email
      return isBeside && isChild(data.birthdate, since)
    })
  const names = [child, ...others].map(({ name }) => givenNameOf(name) ?? name)
  const last = names.pop()
  return [...names.map(name => withWa(casualStem({ name, relation: '자녀' }))), last].join(' ')
}
