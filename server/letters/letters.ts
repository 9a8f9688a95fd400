import { shownTitle, typedTitle } from '@/domain/delivery/letterRecord'
import { isUndatedDraft } from '@/domain/letters/arrival'
import { withOthersEge } from '@/domain/people/names'
import { withSelfLast } from '@/domain/people/peopleOrder'
import type { Message } from '@/domain/records/letters/message'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { isSealedBody } from '@/formats/sealedBody'
import type { Db } from '@/server/core/database/db'
import type { UserRow } from '@/server/core/requests/auth'
import type { Caller, RecordCall } from '@/server/core/requests/http'
import { notFound } from '@/server/core/requests/refusal'
import { VISIBLE } from '@/server/people/hidden'
import { hiddenPerson, privatePeopleOf } from '@/server/people/people'
import type { Service } from '@/server/service'
import { refuseAfterDeath } from '@/server/users/trigger'
import { countedOf } from './counted'
import { type StoredRecord, storedList } from './storedList'

/** What is the same for all letters of a writer, and so is not kept with each. */
type WriterFacts = Pick<Message, 'narrationAvailable' | 'narrationGenerationEnabled'>

/** A letter as it is kept: the record that its writer gets. */
export type StoredLetter = Omit<Message, keyof WriterFacts | 'isPrivate'> & {
  /** The moment that the writer chose for a letter that has been put off since, year by year. */
  deferredFrom?: string
}

export type LetterRow = {
  id: string
  userId: string
  /** When it goes out next; null once it has gone, and as long as it has no date. */
  dueAt: string | null
  isPrivate: number
  /** The last day for which its storage is paid. */
  storedUntil?: string | null
  data: StoredLetter
}

export const isSealed = ({ body }: { body: string }) => isSealedBody(body)
/** The words of a letter, as far as they can be read. */
export const textOf = (letter: Pick<StoredLetter, 'body' | 'handwrittenText'>) => {
  if (isSealed(letter)) return ''
  return isHandwrittenBody(letter.body) ? (letter.handwrittenText ?? '') : letter.body
}
export const titleOf = ({ title }: { title: string }) => shownTitle(title)
/** What is left of a title once its letter is deleted. */
export const DELETED_TITLE = '지운 편지'

/** As a push names a letter to its writer, who may have sent twenty on one morning that are all called 새해 인사. */
export function namedToWriter({ title, recipients }: Pick<StoredLetter, 'title' | 'recipients'>) {
  const [first, ...others] = withSelfLast(recipients)
  const named = typedTitle(title).trim() || !first ? `“${titleOf({ title })}” 편지` : '편지'
  return first ? `${withOthersEge(first, others.length)} 쓴 ${named}` : named
}

/** The words of a song are those of its letter. */
export const songWords = (letter: Pick<StoredLetter, 'title' | 'body' | 'handwrittenText'>) => ({
  musicTitle: `${titleOf(letter)} (연습곡)`,
  musicLyrics: textOf(letter).trim(),
})

/** How an entry of the ledger names a letter: by its title and the first of its people. */
export function aboutLetter(letter: StoredLetter) {
  const [first] = withSelfLast(letter.recipients)
  return {
    detail: `'${titleOf(letter)}'`,
    messageId: letter.id,
    recipientId: first?.id,
    recipientName: first?.name,
    recipientAvatarUrl: first?.avatarUrl ?? null,
  }
}

/** Whether a letter has a date, or waits for its writer's death; all others are drafts until they are sent. */
export const isWaiting = (letter: StoredLetter) => letter.status !== 'sent' && !isUndatedDraft(letter)

/** The same for queries: `putLetter` leaves the mode of a draft empty. */
export const WAITING = "status = 'scheduled' and mode is not null"
export const DRAFT = "status = 'scheduled' and mode is null"

/**
 * Writes a letter. The columns beside the record only serve to find and count it.
 * One that was due and could not go out is tried again, since the change may be what it waited for.
 */
export function putLetter(db: Db, { id, userId, dueAt, isPrivate, data }: LetterRow) {
  const { status, sentAt, createdAt, updatedAt } = data
  const mode = status === 'sent' || isWaiting(data) ? data.deliveryMode : null
  db.put('letters', {
    id,
    userId,
    status,
    mode,
    dueAt,
    nextTryAt: dueAt,
    sentAt,
    isPrivate,
    createdAt,
    updatedAt,
    data,
    counted: countedOf(data, mode, dueAt),
  })
}

export const letterById = (db: Db, id: string | null) => db.one<LetterRow>('select * from letters where id = ?', id)

/** Changes fields of a letter, if it is still there. */
export function changeLetter(db: Db, id: string | null, changes: (letter: StoredLetter) => Partial<StoredLetter>) {
  const letter = letterById(db, id)
  if (letter) putLetter(db, { ...letter, data: { ...letter.data, ...changes(letter.data) } })
}

/** The letter that a call names, as long as the caller wrote it and may see it. */
export function calledLetter({ db }: Service, { user, showPrivate, params }: RecordCall) {
  const letter = db.one<LetterRow>(
    `select * from letters where id = ? and userId = ? and ${VISIBLE}`,
    params.id,
    user.id,
    showPrivate,
  )
  if (!letter) throw notFound()
  return letter
}

/** For whatever changes a letter, sends it early or, without one, writes it. One that waits is what its writer leaves. */
export const requireChangeable = (service: Service, writerId: string, letter?: LetterRow | null) =>
  refuseAfterDeath(service, writerId, letter && isWaiting(letter.data) ? letter.data.createdAt : service.clock.iso())

export const writerFacts = ({ data }: UserRow): WriterFacts => ({
  narrationAvailable: Boolean(data.portraitUrl || data.portraitCasualUrl),
  narrationGenerationEnabled: true,
})

/** A letter as its writer gets it. One to a hidden person can be saved while private view is locked, but names them no further. */
export function letterAnswer(service: Service, { user, showPrivate }: Caller, { data, isPrivate }: LetterRow) {
  const hidden = showPrivate ? [] : privatePeopleOf(service.db, user.id).map(({ id }) => id)
  return {
    ...data,
    ...writerFacts(user),
    recipients: data.recipients.map(person => (hidden.includes(person.id) ? hiddenPerson(person) : person)),
    isPrivate: isPrivate === 1,
  }
}

/** The answer with all letters of a user, the last changed first. */
export function letterList(service: Service, user: UserRow, showPrivate: boolean) {
  const { db } = service
  const hidden = showPrivate ? [] : privatePeopleOf(db, user.id).map(person => `"id":"${person.id}"`)
  const letters = db
    .all<StoredRecord>(
      `select cast(data as blob) as record, isPrivate from letters
        where userId = ? and isPrivate <= ? order by updatedAt desc`,
      user.id,
      showPrivate,
    )
    .filter(({ record }) => !hidden.some(person => Buffer.from(record).includes(person)))
  return storedList('messages', letters, writerFacts(user))
}
