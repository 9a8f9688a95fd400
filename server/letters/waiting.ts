import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import type { UserRow } from '@/server/auth'
import { triggerOf } from '@/server/legacy/trigger'
import type { Service } from '@/server/service'
import { dueMoment, yearLater } from './dueMoment'
import { type LetterRow, putLetter, type StoredLetter, titleOf, WAITING } from './letters'
import { canArrive, send } from './sending'

/** When the writer's death was confirmed, once the letters that wait for it are released. */
function diedAt(service: Service, writerId: string) {
  const { state, stateSince, data } = triggerOf(service, writerId)
  if (state !== 'released') return null
  return new Date(data.events.find(({ to }) => to === 'confirmed')?.at ?? stateSince)
}

/** When a letter is due next, by what is known now. */
export function nextDue(service: Service, writer: UserRow, letter: StoredLetter) {
  const { birthdate } = letter.recipients.find(({ id }) => id === letter.deliveryAgeRecipientId) ?? {}
  const due = dueMoment(letter, {
    now: service.clock.now(),
    zone: writer.zone,
    diedAt: diedAt(service, writer.id),
    birthdate,
  })
  return due?.toISOString() ?? null
}

/** Dates the letters of those who have died by now. */
function wakeReleased(service: Service) {
  const { db } = service
  const released = db.all<LetterRow>(
    `select letters.* from letters join triggers on triggers.userId = letters.userId
      where triggers.state = 'released' and dueAt is null and ${WAITING}`,
  )
  for (const letter of released) {
    const writer = writerOf(service, letter)
    const dueAt = writer && nextDue(service, writer, letter.data)
    if (dueAt) putLetter(db, { ...letter, dueAt })
  }
}

const writerOf = ({ db }: Service, { userId }: LetterRow) =>
  // Nothing goes out while an account is about to be deleted.
  db.one<UserRow>('select * from users where id = ? and withdrawnAt is null', userId)

/** A letter for a day after its writer's death waits another year when they are still alive. */
function deferByYear({ db, clock, outbox }: Service, letter: LetterRow, { zone }: UserRow) {
  let scheduledAt = new Date(letter.data.scheduledAt ?? clock.now())
  while (scheduledAt <= clock.now()) scheduledAt = yearLater(scheduledAt, zone)
  const dueAt = scheduledAt.toISOString()
  putLetter(db, { ...letter, dueAt, data: { ...letter.data, scheduledAt: dueAt, deferredAt: clock.iso() } })
  const text = `'${titleOf(letter.data)}' 편지가 1년 뒤로 순연됐어요`
  outbox.push(letter.userId, { type: 'letter_deferred', messageId: letter.id }, '편지 순연', text)
}

function goOut(service: Service, letter: LetterRow) {
  const { ledger, outbox } = service
  const writer = writerOf(service, letter)
  if (!writer) return
  const { deliveryMode } = letter.data
  if (deliveryMode === 'date' && !diedAt(service, writer.id)) return deferByYear(service, letter, writer)
  // It waits until its writer adds a way to reach someone.
  if (!canArrive(service, letter)) return

  // What was promised arrives, also when there is too little left to pay for it.
  const postageMl = Math.min(LETTER_SEND_COST_ML, ledger.balance(writer.id))
  const next = deliveryMode === 'after_death_yearly' ? nextDue(service, writer, letter.data) : undefined
  send(service, writer, letter, { postageMl, next })
  const text = `'${titleOf(letter.data)}' 편지가 전달됐어요`
  outbox.push(writer.id, { type: 'delivery_reward', messageId: letter.id }, '편지가 전달됐어요', text)
}

/** Sends every letter whose moment has come. */
export function sendDueLetters(service: Service) {
  const { db, clock } = service
  wakeReleased(service)
  const due = db.all<LetterRow>(
    "select * from letters where status = 'scheduled' and dueAt <= ? order by dueAt",
    clock.iso(),
  )
  for (const letter of due) {
    try {
      goOut(service, letter)
    } catch (error) {
      // One letter that can't go out must not hold up the others.
      console.error(error)
    }
  }
}
