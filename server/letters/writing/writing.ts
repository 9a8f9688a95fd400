import { isDeepStrictEqual } from 'node:util'
import { isAfterDeath } from '@/domain/delivery/modes'
import { wordsOfVideo } from '@/domain/letters/narration'
import { personaIdOf } from '@/domain/people/selfPersona'
import type { Attachment } from '@/domain/records/letters/media'
import { withNoteApart } from '@/domain/writing/practiceNote'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import { isSealed, type StoredLetter, songWords } from '@/server/letters/letters'
import { recipientsById } from '@/server/letters/recipients'
import { ageMoment } from '@/server/letters/sending/dueMoment'
import { mediaOf } from '@/server/media/store'
import type { Service } from '@/server/service'
import { isReleased } from '@/server/users/trigger'
import { refuseUnderAge } from '@/server/users/underAge'
import { type LetterBody, UNDATED } from './letterBody'

const emptyLetter = (now: string): StoredLetter => ({
  id: newId(),
  title: '',
  body: '',
  recipients: [],
  attachments: [],
  linkPreview: null,
  stationery: 'plain',
  status: 'scheduled',
  ...UNDATED,
  repeat: false,
  signatureLocked: false,
  readCount: 0,
  createdAt: now,
  updatedAt: now,
})

/** The plain text of a sealed letter must not stay behind in another field. */
const SEALED = { linkPreview: null, postcard: null, handwrittenText: undefined, aiOriginalBody: null }

/** The app leaves out the facts of media that the service holds already. */
const withFacts = (service: Service, userId: string, item: Attachment): Attachment => {
  const media = mediaOf(service, userId, item.url)
  if (!media) return item
  const { width, height, bytes, data } = media
  return { ...item, width, height, thumbUrl: data.thumbUrl, sizeBytes: bytes }
}

/** The letter as its writer wants it, put together from what was sent and what was there before. Stores nothing. */
export function writtenLetter(
  service: Service,
  user: UserRow,
  { content: { recipients, attachments, ...texts }, schedule }: LetterBody,
  before = emptyLetter(service.clock.iso()),
): StoredLetter {
  const people = recipients
    ? recipientsById(
        service,
        user,
        recipients.map(person => person.id),
        before.recipients,
      )
    : before.recipients
  const letter: StoredLetter = withNoteApart({
    ...before,
    // Once it is said when the letter arrives, nothing else is planned.
    ...(schedule && { plan: undefined }),
    // Read from the pen strokes of the page before this one.
    ...(texts.body === undefined || texts.body === before.body ? {} : { handwrittenText: undefined }),
    ...(before.narrationStatus && { narrationWords: wordsOfVideo(before) }),
    ...texts,
    ...schedule,
    deferredFrom: !schedule || schedule.scheduledAt === before.scheduledAt ? before.deferredFrom : undefined,
    attachments: attachments?.map(item => withFacts(service, user.id, item)) ?? before.attachments,
    recipients: people,
    readTotal: people.length,
    selfPersona: people.map(person => personaIdOf(person.id)).find(Boolean) ?? null,
    updatedAt: service.clock.iso(),
  })
  if (isSealed(letter)) return { ...letter, ...SEALED }
  // What the writer takes out must not live on in the song.
  return letter.musicStatus === 'done' ? { ...letter, ...songWords(letter) } : letter
}

const CONTENT = ['title', 'body', 'attachments', 'card', 'postcard', 'linkPreview'] as const

export const contentChanged = (letter: StoredLetter, before: StoredLetter) =>
  CONTENT.some(field => !isDeepStrictEqual(letter[field] ?? null, before[field] ?? null))

const AGE = ['deliveryMode', 'deliveryAge', 'deliveryAgeRecipientId', 'deferIfAlive'] as const

/** Refuses a letter that could never arrive as its writer means it. */
export function requireSound(letter: StoredLetter, { zone }: UserRow, now: Date, before: StoredLetter | undefined) {
  const { deliveryMode, postcard } = letter
  const seen = letter.attachments.filter(({ type }) => type !== 'audio')
  if (postcard?.place && !postcard.draft && seen.length !== 1) throw new Refusal(400, 'postcard_one_photo')
  if (deliveryMode === 'age') {
    const person = letter.recipients.find(({ id }) => id === letter.deliveryAgeRecipientId)
    const birthday = ageMoment(letter, person?.birthdate, zone)
    if (!birthday) throw new Refusal(400, 'age_unresolvable')
    // Whoever has reached the age meanwhile gets a letter that waits for its writer's death with the release.
    const isKept = letter.deferIfAlive && AGE.every(field => letter[field] === before?.[field])
    if (birthday <= now && !isKept) throw new Refusal(400, 'age_passed')
  }
  const isYearlyWithoutDay = deliveryMode === 'after_death_yearly' && !(letter.deliveryMonth && letter.deliveryDay)
  const isLaterWithoutTime =
    deliveryMode === 'after_death' && !(letter.deliveryAfterYears || letter.deliveryAfterMonths)
  if (isYearlyWithoutDay || isLaterWithoutTime) throw new Refusal(400, 'promise_bad_fields')
}

/** For a letter that goes out after its writer's death: refuses whoever can't leave one, or none any more. */
export function refuseLastLetter(service: Service, writer: UserRow, before: StoredLetter | undefined) {
  // One that was left already can still be changed.
  if (!before || !isAfterDeath(before)) refuseUnderAge(service, writer)
  // Counted from a death that has passed, it would leave at once, though its writer lives.
  if (!isReleased(service, writer.id)) return
  throw new Refusal(409, 'already_released', '남긴 글이 이미 전해져서, 떠난 뒤에 전할 편지는 더 남길 수 없어요.')
}
