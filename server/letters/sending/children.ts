import { givenNameOf } from '@/domain/people/fullNames'
import { joinNamesEge } from '@/domain/people/names'
import { isChild } from '@/domain/time/age'
import type { Db } from '@/server/core/database/db'
import { letterById } from '@/server/letters/letters'
import { type PersonRow, personById } from '@/server/people/people'

const placeOf = ({ accountId, phone, email }: PersonRow) => accountId ?? phone ?? email

/**
 * A small child, and those of the same letter who are reached where they are: one copy comes for all of them, and none may
 * take it for another's alone. Gives 윤슬이와 하준이, to be followed by a particle, and no family name.
 */
export function childrenMeant(db: Db, letterId: string | null, child: PersonRow, since: Date) {
  const place = placeOf(child)
  const others = ((place && letterById(db, letterId)?.data.recipients) || [])
    .flatMap(({ id }) => personById(db, child.userId, id) ?? [])
    .filter(other => other.id !== child.id && placeOf(other) === place && isChild(other.data.birthdate, since))
  const names = [child, ...others].map(({ name }) => givenNameOf(name) ?? name)
  const called = joinNamesEge(names.map(name => ({ name, relation: '자녀' }))).replace(/에게$/, '')
  // Anything can be noted as a name, and strangers would read a link or a number in it as the service's own words.
  return /\S\.\S|\d{3}|\n/.test(called) || called.length > 20 ? '아이' : called
}
