import { type Sent, senderOf } from '@/domain/letters/sender'
import { hasSurelyDied } from '@/domain/people/deathGuess'
import type { Who } from '@/domain/people/names'
import { SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { Memorial } from '@/domain/records/letters/memorial'
import { kstDateOf } from '@/domain/time/koreaDay'
import type { Db } from '@/server/core/database/db'
import type { UserRow } from '@/server/core/requests/auth'
import { sha256 } from '@/server/core/tokens/sha256'
import { dayOfDeath } from '@/server/users/accountOwner'
import { isChildOfOwner, NAMELESS, ownersAmong, type PersonRow, peopleOf, personAnswer } from './people'

// Who has sent a letter or a gift? This is found out whenever it is asked, since people are noted, corrected and deleted
// later. Neither the number nor the name in the letter counts: numbers change hands, and anybody can call themselves 엄마.
// 1. Whoever is noted with the letter as its writer. That is so where its account can't tell: it is gone, or its owner had
//    died before (`writerAfterDeath`). They stay so until they are deleted, whatever the next steps would say by now.
// 2. Else whoever of the receiver's people owns the account (`possibleOwners` tells whose it is when several share a phone).
//    Their death takes none of their letters from them.
// 3. Else it is a stranger.
// The app is told the answer as the letter's `senderId`, and goes on in `domain/letters/sender.ts`.

/** From whom something is, and since when: an account, and maybe the one among the receiver's people who is noted with it. */
export type From = { fromUserId: string | null; fromPersonId: string | null; arrivedAt?: string }

/** Those among a user's people who may write from an account. A small child has none, but a parent's number. */
const sharersAmong = (accountId: string | null, people: PersonRow[]) =>
  people.filter(person => accountId && person.accountId === accountId && !isChildOfOwner(person))

/**
 * Of several records of one account the one that is hidden counts: whoever has the phone for a minute may add somebody
 * anew by their number, to find what is hidden. A deleted one counts when it is the last.
 */
function standing(records: PersonRow[]) {
  const rank = ({ deleted, isPrivate }: PersonRow) => (deleted ? isPrivate - 2 : isPrivate)
  const highest = Math.max(...records.map(rank))
  return records.filter(record => rank(record) === highest)
}

/** Whose an account is, and who had it when they were hidden and then deleted. */
function ownerOf(accountId: string, people: PersonRow[]) {
  const sharers = sharersAmong(accountId, people)
  return {
    owner: ownersAmong(standing(sharers), 'ever')[0] ?? null,
    hiddenBefore: sharers.findLast(({ deleted, isPrivate }) => deleted && isPrivate),
  }
}

/** Finds senders among a user's people, the deleted too. Asking about many reads the people once. */
export function sendersAmong(db: Db, userId: string) {
  const people = peopleOf(db, userId)
  const owners = new Map<string, ReturnType<typeof ownerOf>>()
  return ({ fromUserId, fromPersonId, arrivedAt }: From) => {
    const noted = fromPersonId ? people.find(({ id }) => id === fromPersonId) : undefined
    if (!fromUserId || (noted && !noted.deleted)) return noted ?? null
    // Not even a record with the user's own number makes them a sender to themselves.
    if (fromUserId === userId) return null
    const known = owners.get(fromUserId) ?? ownerOf(fromUserId, people)
    owners.set(fromUserId, known)
    const { owner, hiddenBefore } = known
    // Who was hidden, deleted and added anew is somebody shown, but not for what had come before.
    const isOlder = owner && arrivedAt && arrivedAt < owner.createdAt
    return (isOlder && hiddenBefore) || owner
  }
}

/** Who sent something, if they are one of the user's people. */
export function senderAmong(db: Db, userId: string, from: From) {
  const person = sendersAmong(db, userId)(from)
  return person?.deleted ? null : person
}

/** The person among a user's people who has this account by now. */
export function personWithAccount(db: Db, userId: string, accountId: string) {
  const [owner] = accountId === userId ? [] : ownersAmong(standing(sharersAmong(accountId, peopleOf(db, userId))))
  return owner && !owner.deleted ? owner : null
}

/** The owner of an account as texts to a user name them: as one of their people, else by the name of their own. */
export function whoIs(db: Db, userId: string, { id, data }: UserRow): Who {
  const person = personWithAccount(db, userId, id)
  return person ? personAnswer(person) : data.name || NAMELESS
}

const isNotedDead = (person: PersonRow) => hasSurelyDied(personAnswer(person))

/**
 * What to note with a letter that comes today, where the owner of the account has died, as its receiver has noted. Its
 * writer is another of their people who shares the account; without one it is by others unknown.
 */
export function writerAfterDeath(
  db: Db,
  userId: string,
  { data: { writtenAt }, ...from }: From & { data: Pick<Memorial, 'writtenAt'> },
  today: string,
) {
  const owner = senderAmong(db, userId, from)
  if (!owner || !isNotedDead(owner)) return null
  // It may have been held back since their lifetime.
  const died = dayOfDeath(owner)
  if (died && kstDateOf(new Date(writtenAt)) < died && died <= today) return null
  const sharers = standing(sharersAmong(from.fromUserId, peopleOf(db, userId)))
  const [writer] = ownersAmong(sharers.filter(person => !isNotedDead(person)))
  return { fromPersonId: (writer ?? owner).id, isByOthers: !writer }
}

/** What a letter itself shows of its sender. */
type Shown = Pick<Memorial, 'fromName' | 'senderPhone'>

/**
 * The `senderId` of a letter to a user, whose sender among their people is `person`. The sign of a stranger stands for their
 * account. One whom a block keeps unnamed has another, since their earlier letters would name them.
 */
export function senderIdOf(
  userId: string | null,
  person: PersonRow | null,
  { fromUserId, fromName, senderPhone }: Pick<From, 'fromUserId'> & Shown,
) {
  if (fromUserId && fromUserId === userId) return SELF_RECIPIENT_ID
  if (person && !person.deleted) return person.id
  const isNamed = senderPhone || fromName !== NAMELESS
  return sha256(`${userId} ${(isNamed && fromUserId) || senderPhone || fromName}`).slice(0, 16)
}

/** Who sent a letter or a gift, as texts to its receiver name them. */
export function senderToldOf(db: Db, userId: string, sent: From & { data: Omit<Sent, 'senderId'> & Shown }) {
  const { fromUserId, data } = sent
  const person = senderAmong(db, userId, sent)
  return senderOf(
    { ...data, senderId: senderIdOf(userId, person, { ...data, fromUserId }) },
    person && personAnswer(person),
  )
}
