import { TZDate } from '@date-fns/tz'
import { linedCard } from '@/domain/cards/linedCard'
import { isPromise } from '@/domain/delivery/modes'
import { isVideoOutdated } from '@/domain/letters/narration'
import { daysAfter } from '@/domain/time/calendarDay'
import { dayText } from '@/domain/time/dateTexts'
import type { UserRow } from '@/server/core/requests/auth'
import { newId } from '@/server/core/tokens/ids'
import type { SentTo } from '@/server/core/tokens/links'
import { type StoredLetter, writerFacts } from '@/server/letters/letters'
import { passage } from '@/server/letters/reading/blocks'
import {
  HAS_PAGE,
  keepHand,
  mayBeNarrated,
  putReceived,
  type ReceivedRow,
  type StoredMemorial,
} from '@/server/letters/reading/received'
import { startedWith } from '@/server/people/firstLetterReward'
import { isHidden } from '@/server/people/hidden'
import { type PersonRow, personById } from '@/server/people/people'
import { wayTo } from '@/server/people/ways'
import type { Service } from '@/server/service'
import { NO_NARRATION } from '@/server/studio/letterMedia'
import { isTooYoungFor } from '@/server/users/accountOwner'
import { isLeftBehind } from '@/server/users/trigger'
import { handwritingOf } from '@/server/users/user'
import { accountShown, bring, twinOf } from './arrival'
import { SLIP_DAYS, tellAbsentWriter, tellOutside, tellUnreached } from './outside'
import { readersOf } from './readers'
import { scheduleReply } from './replies'

/** A letter that waited while its writer lived could have had its video all the time. What is left behind may yet get one. */
const isWithoutVideo = (letter: StoredLetter) =>
  letter.narrationDeclined ||
  (!letter.narrationStatus && (letter.deliveryMode === 'scheduled_share' || isPromise(letter)))

/** What receivers get: the letter as it is now. */
function copyOf(service: Service, writer: UserRow, written: StoredLetter): Omit<StoredMemorial, 'id'> {
  // A video that reads other words stays with its writer, unless they chose to send it all the same.
  const isVideoLeftOut = isVideoOutdated(written)
  const letter = isVideoLeftOut ? { ...written, ...NO_NARRATION } : written
  const hand = writer.data.handwritingOn ? handwritingOf(service, writer.id) : null
  const voice = letter.attachments.find(({ type }) => type === 'audio')
  const now = service.clock.iso()
  const facts = writerFacts(writer)
  // Whoever asked for nothing need not hear that it failed.
  const narrationStatus = letter.narrationStatus === 'failed' ? null : letter.narrationStatus
  const narrationDeclined = isWithoutVideo(letter) || (isVideoLeftOut && letter.deliveryMode === 'live_share')
  return {
    title: letter.title,
    body: letter.body,
    ...accountShown(writer),
    senderStationery: letter.stationery,
    senderSignature: letter.signature,
    handId: hand ? keepHand(service, hand) : undefined,
    writtenAt: letter.createdAt,
    arrivedAt: now,
    createdAt: now,
    context: '',
    readAt: null,
    likedAt: null,
    reaction: null,
    shareReason: letter.deliveryMode ?? undefined,
    gallery: letter.attachments.filter(({ type }) => type !== 'audio').map(({ url }) => url),
    voiceUrl: voice?.url ?? null,
    voiceDuration: voice?.duration ?? 0,
    card: linedCard(letter, isLeftBehind(service, writer.id, letter.createdAt) && 'fromTheDead'),
    // The writer saw a district's name, and must not give away the very spot with it.
    postcard: letter.postcard && { ...letter.postcard, lat: undefined, lng: undefined, placeId: undefined },
    linkPreview: letter.linkPreview,
    giftPack: letter.giftPackId ? { id: letter.giftPackId, color: letter.giftVeluColor } : undefined,
    ...facts,
    narrationAvailable: facts.narrationAvailable && mayBeNarrated({ ...letter, narrationDeclined, narrationStatus }),
    narrationDeclined,
    narrationStatus,
    narrationVideoUrl: letter.narrationVideoUrl,
    narrationPosterUrl: letter.narrationPosterUrl,
    narrationStartedAt: letter.narrationStartedAt,
    narrationOwnVoice: letter.narrationOwnVoice,
    musicStatus: letter.musicStatus,
    musicUrl: letter.musicUrl,
    musicTitle: letter.musicTitle,
    musicLyrics: letter.musicLyrics,
    musicMood: letter.musicMood,
    musicWave: letter.musicWave,
    musicStartedAt: letter.musicStartedAt,
  }
}

/**
 * What ends with a letter that is deleted: the link that its writer has given out, and the copies of which nobody has heard.
 * Readers keep their own. Gives the paid gift that went along if none of them has it, or will get it.
 */
export function takeAway({ db }: Service, letterId: string) {
  db.run("delete from links where kind = 'letter' and subjectId = ? and data is null", letterId)
  const ended = db.all<{ giftPackId: string | null }>(
    `delete from received where letterId = ? and (state = 'held' or userId is null and address is null)
      and not ${HAS_PAGE} returning data ->> '$.giftPack.id' as giftPackId`,
    letterId,
  )
  const giftPackId = ended[0]?.giftPackId
  if (!giftPackId) return
  const isGiven = db.one(
    `select id from gifts where letterId = ?1
      union all select id from received where letterId = ?1 and data ->> '$.giftPack.id' is not null`,
    letterId,
  )
  return isGiven ? undefined : giftPackId
}

/**
 * Whoever was sent letters at a number that was a slip can't read them any more, and nothing waits there for them. Their
 * pages open again if the slip was to change that number.
 */
export function closeSlips({ db, clock }: Service, { id, userId, accountId }: PersonRow, theirs: (string | null)[]) {
  const links = db.all<{ token: string; subjectId: string; data: SentTo }>(
    `select * from links where kind in ('letter', 'closedLetter') and userId = ? and data ->> 'personId' = ?
      and data ->> 'at' > ?`,
    userId,
    id,
    daysAfter(clock.now(), -SLIP_DAYS).toISOString(),
  )
  for (const { token, subjectId, data } of links) {
    // Whoever has taken another number themselves keeps what came to the one before.
    const isTheirs = theirs.includes(data.address) || (accountId !== null && accountId === data.accountId)
    db.run('update links set kind = ? where token = ?', isTheirs ? 'letter' : 'closedLetter', token)
    if (isTheirs) continue
    // Any other letter is sent on.
    db.run(
      `delete from received where letterId = ? and personId = ? and address = ? and userId is null
        and not exists (select 1 from letters where id = letterId)`,
      subjectId,
      id,
      data.address,
    )
  }
}

/** A parent who refuses a writer doesn't do so for the child: its letters wait for a phone of its own. */
function isKeptForChild(service: Service, copy: ReceivedRow, receiver: UserRow) {
  const person = copy.fromUserId && personById(service.db, copy.fromUserId, copy.personId)
  if (!person || !isTooYoungFor(receiver, person)) return false
  return ['closed', 'kept'].includes(passage(service, { ...copy, phone: copy.data.senderPhone }, receiver))
}

/** Brings a copy that has waited to whoever has signed up, perhaps because of it, or has come back. */
export function bringWaiting(service: Service, copy: ReceivedRow, receiver: UserRow, isSilent = false) {
  if (isKeptForChild(service, copy, receiver)) return putReceived(service.db, { ...copy, address: null })
  if (copy.address && copy.fromUserId) startedWith(service, receiver, { inviterId: copy.fromUserId, by: 'letter' })
  bring(service, copy, receiver, isSilent)
}

/**
 * Sends copies to wherever their receiver can be reached now: to their account, else to a phone or an e-mail address,
 * where they wait for them to sign up, or to come back. Without any of these they wait for a way to reach them. Those for
 * somebody who has died stay where they are.
 */
export function sendOn(service: Service, copies: ReceivedRow[], person: PersonRow, writer: UserRow) {
  const { db } = service
  const { isDead, account, phone, email } = wayTo(service, writer.id, person)
  if (isDead) return
  const way = account && passage(service, { fromUserId: writer.id, phone: writer.phone }, account)
  if (account && way !== 'away') {
    // Those of many years may come at once: the phone tells of the latest that isn't there yet.
    const latest = copies.findLast(copy => !twinOf(service, copy, account.id))
    for (const copy of copies) bringWaiting(service, copy, account, copy !== latest)
    if (latest && way === 'open') tellUnreached(service, latest, person, writer, account)
    return
  }
  const address = phone ?? email ?? null
  const waiting = copies.filter(copy => !address || !twinOf(service, copy, address))
  for (const copy of copies) {
    if (waiting.includes(copy)) putReceived(db, { ...copy, address })
    else db.run('delete from received where id = ?', copy.id)
  }
  const moving = waiting.filter(copy => copy.address !== address)
  tellOutside(service, moving, person, writer, { phone, email })
}

/**
 * Delivers a letter to each of its people, once also where two of them are the same human being, and gives how many that
 * are. Belongs into the transaction that marks the letter as sent.
 */
export function deliver(service: Service, writer: UserRow, letter: StoredLetter, isSilent = false) {
  const data = copyOf(service, writer, letter)
  const copyFor = (personId: string): ReceivedRow => {
    const id = newId()
    const from = { fromUserId: writer.id, fromPersonId: null, personId }
    const place = { userId: null, address: null, state: 'waiting' as const, isPrivate: 0 }
    return { id, letterId: letter.id, ...from, ...place, data: { id, ...data } }
  }
  // What comes every year comes on its day: for whoever can't be reached then, that is the next one.
  const canWait = letter.deliveryMode !== 'after_death_yearly'

  const { answering, ownSelf, readers, later, count } = readersOf(service, writer, letter)
  for (const each of answering) scheduleReply(service, writer, letter, each)
  // What its writer has hidden doesn't come back to them in the open.
  const isPrivate = Number(isHidden(service.db, { messageId: letter.id }))
  if (ownSelf) {
    bring(service, { ...copyFor(ownSelf.id), isPrivate }, writer, isSilent)
    const news = `${dayText(new TZDate(letter.createdAt, writer.zone))}에 스스로에게 쓰신 편지가 도착했어요`
    const toDo = '벨루 앱에 전처럼 로그인하시면 열려요.'
    tellAbsentWriter(service, writer.id, { type: 'memorial_arrived', messageId: letter.id }, news, toDo)
  }
  for (const person of readers) if (person.way.by || canWait) sendOn(service, [copyFor(person.id)], person, writer)
  for (const person of later) if (canWait) putReceived(service.db, copyFor(person.id))
  return count
}
