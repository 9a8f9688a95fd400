import { setImmediate } from 'node:timers/promises'
import { planOf } from '@/domain/delivery/plan'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import { daysAfter } from '@/domain/time/calendarDay'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import type { UserRow } from '@/server/core/requests/auth'
import { type LetterRow, namedToWriter, putLetter, type StoredLetter, WAITING } from '@/server/letters/letters'
import { UNDATED } from '@/server/letters/writing/letterBody'
import { personById } from '@/server/people/people'
import type { Service } from '@/server/service'
import { triggerOf } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'
import { dueMoment, sameDayAfter } from './dueMoment'
import { canArrive, isForTheDead, send } from './sending'

/** More wait for the next tick, so that all else that is due gets its turn. */
export const LETTERS_A_TICK = 200
const RETRY_MS = 60_000
const soon = ({ clock }: Service) => new Date(clock.now().getTime() + RETRY_MS).toISOString()
/** After so long a time in which the service was off, the next day of a yearly letter is nearer than the one it missed. */
const HALF_A_YEAR = 182

/** When the writer's death was confirmed, once the letters that wait for it are released. */
function diedAt(service: Service, writerId: string) {
  const { state, stateSince, data } = triggerOf(service, writerId)
  if (state !== 'released') return null
  return new Date(data.events.find(({ to }) => to === 'confirmed')?.at ?? stateSince)
}

/** When a letter is due next, by what is known now: after this moment, or after another. */
export function nextDue(service: Service, writer: UserRow, letter: StoredLetter, after = service.clock.now()) {
  const { birthdate } = letter.recipients.find(({ id }) => id === letter.deliveryAgeRecipientId) ?? {}
  const due = dueMoment(letter, {
    now: after,
    zone: writer.zone,
    diedAt: diedAt(service, writer.id),
    birthdate,
    lastSentAt: letter.deliveryRewardAt,
  })
  return due?.toISOString() ?? null
}

/** Dates the letters of those who have died by now. */
function wakeReleased(service: Service) {
  const { db } = service
  // "Cross" fixes the order: few have died, while nearly every letter waits for a death.
  const released = db.all<LetterRow>(
    `select letters.* from triggers cross join letters indexed by lettersUndated on letters.userId = triggers.userId
      where triggers.state = 'released' and dueAt is null and ${WAITING}`,
  )
  if (released.length === 0) return
  db.tx(() => {
    for (const letter of released) {
      const writer = writerOf(service, letter)
      // A day that has passed since the death was confirmed is made up for: the next would be a year away.
      const dueAt = writer && nextDue(service, writer, letter.data, diedAt(service, writer.id) ?? undefined)
      if (dueAt) putLetter(db, { ...letter, dueAt })
    }
  })
}

const writerOf = ({ db }: Service, { userId }: LetterRow) =>
  // Nothing goes out while an account is about to be deleted.
  db.one<UserRow>('select * from users where id = ? and withdrawnAt is null', userId)

/** A letter for a day after its writer's death waits another year when they are still alive. */
function deferByYear({ db, clock, outbox }: Service, letter: LetterRow, { zone }: UserRow) {
  // Counted from the day that the writer chose: 29 February comes again.
  const chosenAt = letter.data.deferredFrom ?? letter.data.scheduledAt ?? clock.iso()
  const dueAt = sameDayAfter(new Date(chosenAt), clock.now(), zone).toISOString()
  const data = { ...letter.data, scheduledAt: dueAt, deferredFrom: chosenAt, deferredAt: letter.dueAt ?? clock.iso() }
  putLetter(db, { ...letter, dueAt, data })
  const text = `${namedToWriter(letter.data)}는 내년 같은 날까지 잘 간직할게요`
  outbox.byDay.push(letter.userId, { type: 'letter_deferred', messageId: letter.id }, '편지를 내년으로 옮겼어요', text)
}

/**
 * What was put off in the silence that turns out to have been a death comes with the release, unless its next day is
 * nearer than the one that it missed.
 */
export function makeUpFor({ db, clock }: Service, writerId: string, silentSince: string) {
  const missed = db.all<LetterRow>(
    `select * from letters where userId = ? and mode = 'date' and ${WAITING}
      and data ->> 'deferredFrom' is not null and data ->> 'deferredAt' > max(?, ?)`,
    writerId,
    silentSince,
    daysAfter(clock.now(), -HALF_A_YEAR).toISOString(),
  )
  for (const letter of missed) {
    const dueAt = letter.data.deferredAt ?? null
    putLetter(db, { ...letter, dueAt, data: { ...letter.data, scheduledAt: dueAt } })
  }
}

/** A letter that is due is left alone until then; without a time, until it is written anew or `tryAgain` is called. */
function setAside({ db, clock }: Service, { id }: LetterRow, until: string | null = null) {
  db.run('update letters set nextTryAt = ? where id = ? and nextTryAt <= ?', until, id, clock.iso())
}

/** Takes up the letters of a writer that were set aside. */
export function tryAgain({ db }: Service, writerId: string) {
  db.run('update letters set nextTryAt = dueAt where userId = ? and nextTryAt is not dueAt', writerId)
}

/**
 * Whoever withdraws is told that no letter will go out. So one whose day has passed by the time they come back waits for
 * another day, which its writer is asked for; a yearly one for the next year.
 */
export function dropPassedDays(service: Service, writerId: string) {
  const { db, clock, outbox } = service
  const writer = findUser(service, writerId)
  if (!writer) return
  const passed = db.all<LetterRow>('select * from letters where userId = ? and dueAt <= ?', writerId, clock.iso())
  for (const letter of passed) {
    const { data } = letter
    // One for a day after their death is put off while they live.
    if (data.deliveryMode === 'date') continue
    if (data.deliveryMode === 'after_death_yearly') {
      putLetter(db, { ...letter, dueAt: nextDue(service, writer, { ...data, deliveryRewardAt: clock.iso() }) })
      continue
    }
    const { deliveryMode, scheduledAt } = data
    // No phone may be there yet to show the push: the card in the mailbox goes on naming the day that has passed.
    const plan = deliveryMode === 'scheduled_share' ? { deliveryMode, scheduledAt } : undefined
    putLetter(db, { ...letter, dueAt: null, data: { ...data, ...UNDATED, plan } })
    const text = `${namedToWriter(data)}를 전할 날이 그사이 지났어요. 날짜를 다시 정해 주세요`
    outbox.push(writerId, { type: 'schedule_date_changed', messageId: letter.id }, '보낼 편지', text)
  }
}

/**
 * For a letter that can't go out now. It waits until its writer comes back, or adds a way to reach someone: a change of
 * a person rewrites the letters to them. A yearly one waits for its day to end, and then for the next one.
 */
function keepWaiting(service: Service, letter: LetterRow) {
  const { db, clock } = service
  const writer = findUser(service, letter.userId)
  if (!writer || letter.data.deliveryMode !== 'after_death_yearly') return setAside(service, letter)
  const dayEnds = daysAfter(new Date(letter.dueAt ?? clock.now()), 1)
  if (clock.now() < dayEnds) return setAside(service, letter, dayEnds.toISOString())
  putLetter(db, { ...letter, dueAt: nextDue(service, writer, letter.data) })
}

/** Whether one of a letter's people has been reported dead, and can still say that they live. */
const mayStillLive = (service: Service, { userId, data }: LetterRow) =>
  data.recipients.some(({ id }) => {
    const accountId = personById(service.db, userId, id)?.accountId
    return accountId && triggerOf(service, accountId).state === 'confirmed'
  })

function goOut(service: Service, letter: LetterRow) {
  const { db, ledger, outbox, clock } = service
  const writer = writerOf(service, letter)
  if (!writer) return keepWaiting(service, letter)
  const { deliveryMode } = letter.data
  const isAlive = triggerOf(service, writer.id).state === 'active'
  if (isAlive && isForTheDead(service, letter)) {
    if (mayStillLive(service, letter)) return setAside(service, letter, soon(service))
    // It lies among the drafts and costs no storage. Should they live after all, it is the writer who dates it anew, from
    // the day that it had: one that left by itself might go to a stranger who has been given the number.
    return putLetter(db, { ...letter, dueAt: null, data: { ...letter.data, ...UNDATED, plan: planOf(letter.data) } })
  }
  if (deliveryMode === 'date' && !diedAt(service, writer.id)) {
    // Until it is known whether the writer still lives, the letter is left alone: it may be about to be released.
    return isAlive ? deferByYear(service, letter, writer) : setAside(service, letter)
  }
  const isYearly = deliveryMode === 'after_death_yearly'
  const isLongPast = isYearly && daysAfter(new Date(letter.dueAt ?? 0), HALF_A_YEAR) < clock.now()
  if (isLongPast || !canArrive(service, letter)) return keepWaiting(service, letter)

  // What was promised arrives, also when there is too little left to pay for it.
  const postageMl = Math.min(LETTER_SEND_COST_ML, ledger.balance(writer.id))
  const next = isYearly ? nextDue(service, writer, { ...letter.data, deliveryRewardAt: clock.iso() }) : undefined
  send(service, writer, letter, { postageMl, next })
  // Whoever keeps a dead writer's phone isn't told of each letter for decades, and who writes to themselves sees it arrive.
  if (diedAt(service, writer.id) || letter.data.recipients.every(({ id }) => isSelfRecipientId(id))) return
  const text = `${namedToWriter(letter.data)}가 전달됐어요`
  outbox.byDay.push(writer.id, { type: 'delivery_reward', messageId: letter.id }, '편지가 전달됐어요', text)
}

/** Sends the letters whose moment has come, the earliest first. */
export async function sendDueLetters(service: Service) {
  const { db, clock } = service
  wakeReleased(service)
  for (let tried = 0; tried < LETTERS_A_TICK; tried++) {
    const letter = db.one<LetterRow>(
      'select * from letters where nextTryAt <= ? order by nextTryAt limit 1',
      clock.iso(),
    )
    if (!letter) return
    try {
      db.tx(() => goOut(service, letter))
    } catch (error) {
      // One letter that can't go out must not hold up the others.
      console.error(error)
      setAside(service, letter, soon(service))
    }
    // Calls are answered in between. They may change or delete the next letter, so it is read only afterwards.
    await setImmediate()
  }
}
