import type { TriggerState } from '@/domain/records/account/user'
import type { TriggerEvent } from '@/domain/records/legacy/trigger'
import { DAY_MS, HOUR_MS } from '@/domain/time/calendarDay'
import { byDay, isNight } from '@/domain/time/night'
import { publicUrl } from '@/server/core/pages/publicUrl'
import type { UserRow } from '@/server/core/requests/auth'
import { newId, newLinkToken } from '@/server/core/tokens/ids'
import { linkToken } from '@/server/core/tokens/links'
import { handOverAlbums } from '@/server/legacy/estate/albums'
import { askCaretakers, handOver } from '@/server/legacy/estate/handOver'
import { unreached } from '@/server/legacy/estate/unreached'
import { isShutOut } from '@/server/letters/reading/blocks'
import { makeUpFor, tryAgain } from '@/server/letters/sending/waiting'
import { dropMedia, mediaOf } from '@/server/media/store'
import { recordsOf } from '@/server/people/people'
import type { Service } from '@/server/service'
import { reach } from '@/server/users/addresses'
import {
  type Address,
  checkTimes,
  releaseMoment,
  saveTrigger,
  type TriggerRow,
  triggerOf,
} from '@/server/users/trigger'
import { userById } from '@/server/users/user'
import { notifyContactsOf, sendDeathNotice, untoldAmong } from './deathNotices'
import { hasLivingGuardian, livingGuardiansOf, type StoredGuardian } from './guardians'
import { firstAddress, type Notice, nameTo, ownAddresses, tell } from './tell'
import { correction, momentText, nameOf, toChildsFamily, toGuardian, toUser } from './texts'
import { waitDays } from './waitDays'

// Every change of a trigger's state is made in this file, in one transaction with the messages that tell of it:
//
//   active ── period, question, grace ──▶ verifying ── a guardian approves ──▶ confirmed ── grace ──▶ released
//      ▲                                      │                                    │
//      └────────── a sign of life, or any guardian's denial ───────────────────────┘
//
// Nobody is asked, told or warned at night whether somebody lives: each of these steps waits for the morning, and so does
// a guardian's approval. Only that an obituary was wrong is said at once, as people mourn somebody who is well.

type Cause = Pick<TriggerEvent, 'reason' | 'actor'>

/** The trigger in its next state, with the change noted. */
function moved({ clock }: Service, trigger: TriggerRow, to: TriggerState, cause: Cause): TriggerRow {
  const event = { id: newId(), from: trigger.state, to, ...cause, at: clock.iso() }
  const events = [event, ...trigger.data.events]
  return { ...trigger, state: to, stateSince: event.at, data: { ...trigger.data, events } }
}

/** The user lives: the round ends with its links, and the count starts anew. Only a release is final. */
export function backToRest(service: Service, userId: string, cause: Cause = { reason: 'user_alive', actor: 'user' }) {
  const { db, clock, accountEvents, outbox } = service
  db.tx(() => {
    const trigger = triggerOf(service, userId)
    if (trigger.state === 'released') return
    const calm = trigger.state === 'active' ? trigger : moved(service, trigger, 'active', cause)
    const { events, lastAliveAt, rewardedOn, asked = [], told = [], deathEvidenceUrl, approvedBy } = calm.data
    const evidence = deathEvidenceUrl && mediaOf(service, userId, deathEvidenceUrl)
    if (evidence) dropMedia(service, evidence)
    // Where guardians contradict each other, the next question must not be long in coming.
    const vouched = cause.reason === 'guardian_denied' && !approvedBy ? (calm.data.vouched ?? 0) + 1 : undefined
    saveTrigger(service, { ...calm, baseAt: clock.iso(), data: { events, lastAliveAt, rewardedOn, vouched } })
    db.run("delete from links where kind = 'guardian' and userId = ?", userId)
    const user = userById(service, userId)
    const correct = ({ to, isChilds }: Address): Notice => {
      const name = nameTo(service, user, to)
      const news = isChilds ? toChildsFamily.correction(name) : correction(name, cause.actor === 'user')
      return { ...news, context: '부고 안내' }
    }
    // Whoever was to hear of the death only in the morning never does.
    const unheard = outbox.takeBack(userId)
    // What was said to a child's family had gone out before.
    const misled = told.filter(({ to, isChilds }) => isChilds || !unheard.includes(to))
    tell(service, user, misled, correct, null)
    if (trigger.state === 'verifying') {
      // Whoever has been worried hears how it ended, but for who has just said so.
      const worried = asked.filter(({ guardianId }) => cause.actor !== `guardian:${guardianId}`)
      tell(service, user, worried, ({ to }) => toGuardian.relief(nameTo(service, user, to)), null, outbox.byDay)
    }
    if (calm !== trigger) tryAgain(service, userId)
    // What others have for somebody who was taken for dead goes on.
    if (trigger.state === 'confirmed')
      for (const person of recordsOf(db, userId)) accountEvents.emit('person', person.userId, person.id)
  })
}

/** By every way there is: whoever has removed the app must not be declared dead unheard. */
function warn(service: Service, user: UserRow, type: 'alive_check' | 'trigger_verifying', notice: Notice) {
  service.outbox.push(user.id, { type }, notice.subject, notice.text)
  tell(service, user, ownAddresses(service, user), notice)
}

/** Also somebody who has blocked the user, since nobody else may be there to ask. */
const tellGuardian = (
  service: Service,
  user: UserRow,
  guardian: StoredGuardian,
  notice: (name: string, url: string, isApart: boolean) => Notice,
) => {
  const url = publicUrl(service, `/g/${linkToken(service.db, 'guardian', user.id, guardian.id, newLinkToken)}`)
  const written = ({ to }: Address) => notice(nameTo(service, user, to), url, isShutOut(service, user.id, to))
  return tell(service, user, firstAddress(service, user.id, guardian), written, null)
}

function ask(service: Service, user: UserRow, trigger: TriggerRow) {
  const asked = { ...trigger, data: { ...trigger.data, askedAt: service.clock.iso() } }
  saveTrigger(service, asked)
  const verifyAt = hasLivingGuardian(service, user.id) && verifyMoment(service, user, asked)
  if (verifyAt) warn(service, user, 'alive_check', toUser.due(momentText(verifyAt, user.zone)))
  else service.outbox.push(user.id, { type: 'alive_check' }, '오늘의 안부', '잘 지내고 계신가요? 안부를 남겨 주세요')
}

function verify(service: Service, user: UserRow, trigger: TriggerRow) {
  const verifying = moved(service, trigger, 'verifying', { reason: 'no_response', actor: 'system' })
  warn(service, user, 'trigger_verifying', toUser.verifying())
  const asked = livingGuardiansOf(service, user.id).flatMap(guardian =>
    tellGuardian(service, user, guardian, toGuardian.question).map(to => ({ ...to, guardianId: guardian.id })),
  )
  saveTrigger(service, { ...verifying, data: { ...verifying.data, asked } })
}

/** Until when the user can undo a confirmed death. */
function warnOfRelease(service: Service, user: UserRow, trigger: TriggerRow) {
  const until = releaseMoment(user, trigger)
  saveTrigger(service, { ...trigger, data: { ...trigger.data, toldUntil: until.toISOString() } })
  warn(service, user, 'trigger_verifying', toUser.confirmed(nameOf(user), momentText(until, user.zone)))
}

/**
 * A guardian says that the user has died, with a picture of a document or without. Gives whether it counted: only the
 * first approval does, so that no later picture cuts a grace whose end the user has been told.
 */
export const approve = (service: Service, user: UserRow, guardianId: string, evidenceUrl?: string) =>
  service.db.tx(() => {
    const trigger = triggerOf(service, user.id)
    if (trigger.state !== 'verifying' || trigger.data.approvedBy) return false
    const approvedAt = service.clock.iso()
    const evidence = evidenceUrl ? { deathEvidenceUrl: evidenceUrl, deathEvidenceUploadedAt: approvedAt } : {}
    const approved = { ...trigger, data: { ...trigger.data, ...evidence, approvedBy: guardianId, approvedAt } }
    saveTrigger(service, approved)
    if (!isNight(service.clock.now())) confirm(service, user, approved)
    return true
  })

function confirm(service: Service, user: UserRow, approved: TriggerRow) {
  const { approvedBy } = approved.data
  const confirmed = moved(service, approved, 'confirmed', {
    reason: 'guardian_approved',
    actor: `guardian:${approvedBy}`,
  })
  warnOfRelease(service, user, confirmed)
  const until = momentText(releaseMoment(user, confirmed))
  const people = sendDeathNotice(service, user)
  const toTell = livingGuardiansOf(service, user.id)
  const hearing = [...people, ...toTell.flatMap(guardian => firstAddress(service, user.id, guardian))]
  const untold = untoldAmong(service, user.id, notifyContactsOf(service, user.id), hearing).length
  const guardians = toTell.flatMap(guardian => {
    const text = guardian.id === approvedBy ? toGuardian.confirmed : toGuardian.approved
    return tellGuardian(service, user, guardian, (name, url, isApart) => text(name, until, isApart ? 0 : untold, url))
  })
  const told = [...people, ...guardians]
  // A dog can't wait for the end of the grace. Whoever hasn't been told of the death here, as a child, is asked only then.
  const caretakers = askCaretakers(
    service,
    user,
    ({ isReached, addresses }) =>
      isReached && addresses.some(({ to }) => told.some(one => one.to === to && !one.isChilds)),
  )
  const { data, ...trigger } = triggerOf(service, user.id)
  saveTrigger(service, { ...trigger, data: { ...data, told, caretakers } })
}

function release(service: Service, user: UserRow, trigger: TriggerRow) {
  const released = moved(service, trigger, 'released', { reason: 'grace_passed', actor: 'system' })
  saveTrigger(service, released)
  handOver(service, user)
  handOverAlbums(service, user, released.stateSince)
  if (trigger.baseAt) makeUpFor(service, user.id, trigger.baseAt)
  const { caretakers = [] } = trigger.data
  askCaretakers(service, user, ({ task }) => !caretakers.includes(task))
  tryAgain(service, user.id)
  tellOfUnreached(service, user, trigger.data.approvedBy)
}

/** The guardian who has confirmed the death may know where those are whom something was left for. */
function tellOfUnreached(service: Service, user: UserRow, approvedBy: string | undefined) {
  const names = unreached(service, user.id).map(({ name }) => name)
  const guardian = livingGuardiansOf(service, user.id).find(({ id }) => id === approvedBy)
  if (!guardian || names.length === 0 || isShutOut(service, user.id, reach(service, guardian).account?.id ?? '')) return
  tellGuardian(service, user, guardian, (name, url) => toGuardian.unreached(name, names, url))
}

const STEPS = { ask, verify, confirm, warnOfRelease, release }

export type Step = { name: keyof typeof STEPS; dueAt: Date; user: UserRow }

const after = (since: string | Date, ms: number) => new Date(new Date(since).getTime() + ms)

/** When the guardians of somebody who stays silent are asked, if there are any; null once they have been. */
export function verifyMoment(service: Service, user: UserRow, trigger: TriggerRow): Date | null {
  const { state, baseAt, data } = trigger
  if (state !== 'active' || !baseAt) return null
  return byDay(after(data.askedAt ?? askMoment(service, user, trigger, baseAt), checkTimes(user).graceHours * HOUR_MS))
}

const askMoment = (service: Service, user: UserRow, trigger: TriggerRow, baseAt: string) =>
  byDay(after(baseAt, waitDays(service, user, trigger) * DAY_MS))

/** What the passing of time will do next. Guardians who don't answer confirm nothing, however long it takes. */
function nextStep(service: Service, user: UserRow, trigger: TriggerRow): Step | null {
  const { state, stateSince, baseAt, data } = trigger
  if (state === 'verifying') {
    return data.approvedAt ? { name: 'confirm', dueAt: byDay(new Date(data.approvedAt)), user } : null
  }
  if (state === 'confirmed') {
    const dueAt = releaseMoment(user, trigger)
    // The service was off, or its clock was set. After a short break the moment that the user was told is near enough.
    const isMoved = data.toldUntil && Math.abs(dueAt.getTime() - Date.parse(data.toldUntil)) >= HOUR_MS
    return isMoved ? { name: 'warnOfRelease', dueAt: new Date(stateSince), user } : { name: 'release', dueAt, user }
  }
  if (state !== 'active' || !baseAt) return null
  if (!data.askedAt) return { name: 'ask', dueAt: askMoment(service, user, trigger, baseAt), user }
  const dueAt = verifyMoment(service, user, trigger)
  return dueAt && { name: 'verify', dueAt, user }
}

/** Nobody but guardians can tell silence from death, so without them nothing ever follows from it. */
const isPossible = (service: Service, { name, user }: Step) => name !== 'verify' || hasLivingGuardian(service, user.id)

/** The next step of every trigger that has one until then. Nothing moves while an account is about to be deleted. */
export function nextSteps(service: Service, until?: Date) {
  const { db } = service
  const running = `from users join triggers on userId = users.id
    where state in ('active', 'verifying', 'confirmed') and withdrawnAt is null`
  const triggers = new Map(db.all<TriggerRow>(`select triggers.* ${running}`).map(row => [row.userId, row]))
  return db
    .all<UserRow>(`select users.* ${running}`)
    .flatMap(user => {
      const trigger = triggers.get(user.id)
      return (trigger && nextStep(service, user, trigger)) ?? []
    })
    .filter(step => (!until || step.dueAt <= until) && isPossible(service, step))
}

const take = (service: Service, { name, user }: Step) =>
  service.db.tx(() => STEPS[name](service, user, triggerOf(service, user.id)))

export function moveTriggers(service: Service) {
  const now = service.clock.now()
  // A step may be late, as after a day without the service.
  if (isNight(now)) return
  for (const step of nextSteps(service, now)) {
    try {
      take(service, step)
    } catch (error) {
      // One step that fails is tried again with the next tick, and must not hold up the others.
      console.error(error)
    }
  }
}

/** For the local page: takes a user's next step as if its time had come. */
export function hurryTrigger(service: Service, userId: string) {
  const step = nextSteps(service).find(({ user }) => user.id === userId)
  if (!step) return
  if (step.name === 'ask') {
    // The app counts down from the start of the period, and should show it as over too.
    const trigger = triggerOf(service, userId)
    const baseAt = after(service.clock.now(), -waitDays(service, step.user, trigger) * DAY_MS).toISOString()
    saveTrigger(service, { ...trigger, baseAt })
  }
  take(service, step)
}
