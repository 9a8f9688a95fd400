/*
 * Answers the calls that list, add, change, delete, restore and pin a user's people, and sets up
 * the related calls of neighbouring modules. A body passes a zod schema first, which trims and
 * normalises it, so handlers see a phone as digits or null. The handlers that write refuse what
 * may not happen before they touch the row, and all but pinning then tell accountEvents. Adding,
 * changing and restoring answer with the person read anew, as the caller may see them. Deletion
 * only marks the row, which restoring relies on.
 */
import { z } from 'zod'
import { phoneDigits } from '@/domain/people/contacts'
import { hasDied } from '@/domain/people/proposing'
import { NOTES_MAX, type PersonFields } from '@/domain/records/people/recipient'
import { given } from '@/server/core/requests/given'
import { gallerySchema, pictureSchema } from '@/server/core/requests/hostedMedia'
import type { Caller } from '@/server/core/requests/http'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { typed } from '@/server/core/requests/typed'
import { began, requirePresent, versioned } from '@/server/core/requests/version'
import { numberlessWriter } from '@/server/letters/reading/blocks'
import type { Service } from '@/server/service'
import { notedEmailSchema } from '@/server/users/addresses'
import { refuseAfterDeath } from '@/server/users/trigger'
import { ENDPOINTS } from '@/services/endpoints'
import { anniversaryReminders } from './anniversaries'
import { nameInReward } from './firstLetterReward'
import { invitationCalls, openJoin } from './invitations'
import { memberCalls } from './members'
import { memoCalls } from './memos'
import {
  addPerson,
  calledPerson,
  changeContact,
  changePersonData,
  isNameTaken,
  personAnswer,
  personAsSeen,
  personById,
  visibleRows,
} from './people'
import { personInviteCalls } from './personInvite'
import { whyUnproposed } from './proposed'
import { selfPersonaCalls } from './selfPersonas'

/**
 * The trim runs before the limit, so outer spaces don't count towards max.
 */
const trimmed = (max: number) => z.string().trim().max(max)
const orNull = <T>(value: T) => value || null

/**
 * The 30 characters limit what was typed; the digit count is tested on what phoneDigits makes of
 * it. Seven digits fail, eleven pass, and an empty result passes too, to become null through
 * orNull in personSchema.
 */
const phone = trimmed(30)
  .transform(phoneDigits)
  .refine(digits => digits === '' || /^\d{8,15}$/.test(digits))

/**
 * The satisfies clause makes the compiler refuse this schema when a key of PersonFields has no
 * entry here.
 */
const personSchema = z.object({
  name: typed('이름은', 200).min(1),
  relation: typed('관계는', 100),
  tone: z.enum(['casual', 'soft', 'formal']).optional(),
  isToneChosen: z.boolean().optional(),
  gender: z.enum(['male', 'female', 'unknown']).nullable(),
  isPet: z.boolean(),
  phone: phone.nullable().transform(orNull),
  email: notedEmailSchema.nullable().transform(orNull),
  birthdate: z.iso.date().nullable(),
  avatarUrl: pictureSchema,
  gallery: gallerySchema,
  anniversaries: z.array(z.object({ id: trimmed(60), label: trimmed(100).min(1), date: z.iso.date() })).max(100),
  notes: z.array(trimmed(200)).max(NOTES_MAX, `메모는 ${NOTES_MAX}개까지 남길 수 있어요.`),
  notTheirDeath: z.array(trimmed(200)).max(100),
} satisfies Record<keyof PersonFields, z.ZodType>)

const newPersonSchema = personSchema
  .partial()
  .required({ name: true })
  .extend({ inviteJoinId: z.string().optional(), letterId: z.string().optional() })

/** What decides whom a letter or a will reaches, and when. */
const REACHED_BY = ['name', 'relation', 'isPet', 'phone', 'email', 'birthdate'] as const

export function peopleCalls(service: Service) {
  invitationCalls(service)
  personInviteCalls(service)
  selfPersonaCalls(service)
  memoCalls(service)
  memberCalls(service)
  anniversaryReminders(service)

  const { http, db, clock, accountEvents } = service
  const { recipients } = ENDPOINTS

  // Reads the person from the database, so it has to come after the writes.
  const answer = (caller: Caller, id: string) => ({ recipient: personAsSeen(db, caller, id) })

  // The except id leaves out the person's own row, so that somebody renamed or restored doesn't
  // collide with themselves.
  const requireFreeName = (caller: Caller, name: string, except?: string) => {
    if (isNameTaken(db, caller, name, except)) throw new Refusal(409, 'duplicate_name')
  }

  http.get(recipients.list, {}, ({ user, showPrivate }) => ({
    recipients: visibleRows(db, user.id, showPrivate).map(person => ({
      ...versioned(personAnswer(person)),
      // No part of the record that a write begins from.
      unproposed: whyUnproposed(service, person),
    })),
  }))

  http.post(
    recipients.add,
    { body: newPersonSchema },
    ({ user, showPrivate, body: { inviteJoinId, letterId, ...fields } }) =>
      db.tx(() => {
        requireFreeName({ user, showPrivate }, fields.name)
        // A join that is still open decides the linked account; the letter is looked up only when
        // there is none.
        const joinedId = inviteJoinId && openJoin(service, user.id, inviteJoinId)?.joined.id
        const linkedUserId = joinedId || (letterId && numberlessWriter(service, user.id, letterId)) || undefined
        const id = addPerson(service, user.id, { ...given(fields), name: fields.name, linkedUserId })
        // The ledger entry still carries the id of the join; it can point to the person only now
        // that addPerson has returned an id.
        if (joinedId && inviteJoinId) nameInReward(service, user.id, inviteJoinId, id)
        accountEvents.emit('person', user.id, id)
        return answer({ user, showPrivate }, id)
      }),
  )

  const changesSchema = personSchema.partial().extend({ letterId: z.string().optional() })
  http.patch(recipients.update(':id'), { body: changesSchema, query: began }, call => {
    const person = calledPerson(service, call)
    requirePresent(call.query.from, versioned(personAnswer(person)))
    const { letterId, ...fields } = call.body
    const changes = given(fields)
    // Null stands for no account to link, which isReachedAnew below relies on.
    const linkedUserId = letterId ? numberlessWriter(service, person.userId, letterId) : null
    const { name, phone, email, ...data } = changes
    return db.tx(() => {
      const present = personAnswer(person)
      // A field sent with the value it already has is no change: the same phone again leaves this
      // false, another one makes it true. The comparison needs the record as it was, so it comes
      // before both writes.
      const isReachedAnew =
        REACHED_BY.some(field => field in changes && changes[field] !== present[field]) ||
        hasDied({ ...present, ...changes }) !== hasDied(present) ||
        linkedUserId !== null
      if (isReachedAnew) refuseAfterDeath(service, person.userId, person.createdAt)
      // Two who came by one name while one of them was hidden keep it.
      if (name !== undefined && name !== person.name) requireFreeName(call, name, person.id)
      changeContact(db, person, { name, phone, email, linkedUserId })
      changePersonData(db, person, data)
      accountEvents.emit('person', person.userId, person.id)
      return answer(call, person.id)
    })
  })

  http.delete(recipients.delete(':id'), {}, call => {
    const { id, userId, createdAt } = calledPerson(service, call)
    refuseAfterDeath(service, userId, createdAt)
    // Since the pin is cleared here, a restored person comes back unpinned.
    db.run('update people set deleted = 1, pinnedAt = null where id = ?', id)
    accountEvents.emit('person', userId, id)
  })

  http.post(recipients.restore(':id'), {}, ({ user, showPrivate, params }) => {
    const person = personById(db, user.id, params.id)
    if (!person) throw notFound()
    refuseAfterDeath(service, user.id, person.createdAt)
    // Somebody else may have been given the name while this person was deleted.
    requireFreeName({ user, showPrivate }, person.name, person.id)
    db.run('update people set deleted = 0 where id = ?', person.id)
    accountEvents.emit('person', user.id, person.id)
    return answer({ user, showPrivate }, person.id)
  })

  http.patch(recipients.pin(':id'), { body: z.object({ pinned: z.boolean() }) }, call => {
    // Keeps the moment of pinning rather than a flag, so pinning again moves it to now.
    const pinnedAt = call.body.pinned ? clock.iso() : null
    db.run('update people set pinnedAt = ? where id = ?', pinnedAt, calledPerson(service, call).id)
    return { pinnedAt }
  })
}
