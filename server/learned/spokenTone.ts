import { isMissed } from '@/domain/people/proposing'
import type { Recipient, Tone } from '@/domain/records/people/recipient'
import type { Caller } from '@/server/core/requests/http'
import { visibleRows } from '@/server/people/people'
import { knownPerson } from '@/server/people/proposed'
import type { Service } from '@/server/service'
import { writingStyle } from './writingStyle'
import { textsToLearnFrom, writtenLetters } from './writtenLetters'

/** So many letters tell how the user speaks to somebody. Of more, the latest count. */
const LETTERS_NEEDED = 3
const LETTERS_READ = 9

export type Spoken = Pick<Recipient, 'tone' | 'isToneChosen'>

/** How the user speaks to one of their people: as they have chosen, else as they write to them, else as it is noted. */
export function spokenTone(
  service: Service,
  userId: string,
  { id, tone, isToneChosen }: Spoken & { id: string },
): Spoken {
  if (isToneChosen) return { tone, isToneChosen }
  const letters = textsToLearnFrom(writtenLetters(service.db, userId, true, id))
  if (letters.length < LETTERS_NEEDED) return { tone }
  return { tone: writingStyle(letters.slice(-LETTERS_READ)).tone, isToneChosen: true }
}

export type Asked = { recipientName?: string; tone?: Tone | null }

/** What somebody asks the AI for, in the tone in which they speak to whoever it is for, and whether that person lives. */
export function asSpoken<Request extends Asked>(
  service: Service,
  { user, showPrivate, body }: Caller & { body: Request },
): Request & Spoken & Pick<Recipient, 'notTheirDeath'> & { isMissed?: boolean } {
  const { recipientName, tone } = body
  const asked = { ...body, tone: tone ?? undefined }
  const person = recipientName && visibleRows(service.db, user.id, showPrivate).find(row => row.name === recipientName)
  if (!person) return asked
  const { notTheirDeath } = person.data
  return {
    ...asked,
    notTheirDeath,
    isMissed: isMissed(knownPerson(service, person)),
    ...spokenTone(service, user.id, { ...asked, ...person.data, id: person.id }),
  }
}
