import { grouped } from '@/domain/korean/koreanNumbers'
import type { StorageFeeStatus } from '@/domain/records/wallet/velu'
import { daysInMonth } from '@/domain/time/calendarDay'
import { dayParts } from '@/domain/time/isoDate'
import { KOREA_OFFSET_MS, kstDateOf } from '@/domain/time/koreaDay'
import { proratedStorageMl, STORAGE_FEE_ML } from '@/domain/wallet/prices'
import type { UserRow } from '@/server/core/requests/auth'
import type { Caller } from '@/server/core/requests/http'
import { Refusal } from '@/server/core/requests/refusal'
import { secondsLeft } from '@/server/core/time/pause'
import { newPeriod } from '@/server/core/time/periods'
import { VISIBLE } from '@/server/people/hidden'
import type { Service } from '@/server/service'
import { isReleased } from '@/server/users/trigger'
import { aboutLetter, isWaiting, type LetterRow, titleOf, WAITING } from './letters'

const LABEL = '편지 보관료'
const PRORATED = 'storage_fee_prorated'
const ARREARS = 'storageArrears'
/** A debt can last for decades: it is told when it begins, and then twice a year. */
const TELL_AGAIN_SECONDS = 180 * 86_400

const monthOf = (day: string) => day.slice(0, 7)
const dayOfMonth = (day: string) => dayParts(day)[2]
function daysIn(yearAndMonth: string) {
  const [year, month] = dayParts(yearAndMonth)
  return daysInMonth(year, month - 1)
}

/** The last day of this month on which a letter still waits that is due then. */
function lastDay(today: string, dueAt: string | null) {
  const dueDay = dueAt && kstDateOf(new Date(dueAt))
  const isThisMonth = dueDay && monthOf(dueDay) === monthOf(today)
  return isThisMonth ? dueDay : `${monthOf(today)}-${daysIn(monthOf(today))}`
}

const daysUntil = (today: string, day: string) => dayOfMonth(day) - dayOfMonth(today) + 1

/** How many days of this month, today included, a letter still waits that is due then. */
const daysLeft = (today: string, dueAt: string | null) => Math.max(daysUntil(today, lastDay(today, dueAt)), 1)

/** What is owed for lack of ml. */
export const arrearsOf = ({ items }: Service, userId: string) => items.get<number>(userId, ARREARS, 'ml') ?? 0

/** How many letters there are to pay for on the first of next month, as far as is known. One that can't go out waits on. */
function waitingNextMonth({ db, clock }: Service, userId: string) {
  const [year, month] = dayParts(clock.serviceDay())
  const begins = new Date(Date.UTC(year, month) - KOREA_OFFSET_MS).toISOString()
  return db.all(
    `select id from letters where userId = ? and ${WAITING}
      and not (mode in ('scheduled_share', 'age') and coalesce(nextTryAt < ?, 0))`,
    userId,
    begins,
  ).length
}

const waitingCount = ({ db }: Service, userId: string, except = '') =>
  db.all(`select id from letters where userId = ? and id <> ? and ${WAITING}`, userId, except).length

/** How many of so many letters that wait are paid for: the first ones are kept free. */
function billable({ settings }: Service, letters: number) {
  const { features, freeStorageLetters } = settings.read()
  return features.storageFees ? Math.max(letters - freeStorageLetters, 0) : 0
}

/** What it costs to keep a letter for so many days of this month, beside `others` that wait already. */
function feeFor(service: Service, days: number, others: number) {
  if (billable(service, others + 1) === 0 || days <= 0) return 0
  return proratedStorageMl(days, daysIn(monthOf(service.clock.serviceDay())))
}

/** The days of this month that are paid for a letter: it waits already, or did before its date was taken away. */
function paidDays(today: string, letter: LetterRow | null) {
  if (!letter) return 0
  const { storedUntil } = letter
  return Math.max(
    isWaiting(letter.data) ? daysLeft(today, letter.dueAt) : 0,
    storedUntil && storedUntil >= today ? daysUntil(today, storedUntil) : 0,
  )
}

/**
 * Takes what it costs to keep a letter until it goes out or the month ends, and gives the ml taken.
 * A letter that has waited already pays only for the days that a later date adds.
 */
export function chargeStorage(service: Service, writer: UserRow, letter: LetterRow, before: LetterRow | null): number {
  const { clock, db, ledger } = service
  if (!isWaiting(letter.data)) return 0
  const today = clock.serviceDay()
  const days = daysLeft(today, letter.dueAt) - paidDays(today, before)
  const ml = feeFor(service, days, waitingCount(service, writer.id, letter.id))
  if (ml === 0) return 0
  if (arrearsOf(service, writer.id) > 0) throw new Refusal(400, 'storage_arrears')
  if (ledger.balance(writer.id) < ml) throw new Refusal(400, 'velu_short')
  // The app reads the title and the number of letters out of this text.
  const detail = `'${titleOf(letter.data)}' · ${days}일 보관 · 보낼 편지 1통`
  ledger.book(writer.id, PRORATED, -ml, { label: LABEL, ...aboutLetter(letter.data), detail })
  db.run('update letters set storedUntil = ? where id = ?', lastDay(today, letter.dueAt), letter.id)
  return ml
}

/** What was paid this month when letters were saved. */
function prepaid({ db, clock }: Service, userId: string): StorageFeeStatus['prepaid'] {
  const monthBegan = new Date(`${monthOf(clock.serviceDay())}-01T00:00+09:00`).toISOString()
  const items = db
    .all<{ at: string; amount: number }>(
      'select at, amount from ledger where userId = ? and at >= ? and reason = ? order by at',
      userId,
      monthBegan,
      PRORATED,
    )
    .map(({ at, amount }) => ({ day: dayOfMonth(kstDateOf(new Date(at))), ml: -amount, letters: 1 }))
  return { items, totalMl: items.reduce((sum, { ml }) => sum + ml, 0) }
}

/** What a user pays for the letters that wait, and would pay now for one more that is due then, or for moving one there. */
export function storageFeeStatus(
  service: Service,
  { user: { id, ml }, showPrivate }: Caller,
  dueAt: string | null,
  moved: LetterRow | null,
): Omit<StorageFeeStatus, 'packAdvice'> {
  const { features, freeStorageLetters } = service.settings.read()
  const today = service.clock.serviceDay()
  // Hidden letters are in no count, but cost what they cost.
  const stored = service.db.all(
    `select id from letters where userId = ? and ${WAITING} and ${VISIBLE}`,
    id,
    showPrivate,
  ).length
  const days = Math.max(daysLeft(today, dueAt) - paidDays(today, moved), 0)
  return {
    enabled: features.storageFees,
    stored,
    quota: freeStorageLetters,
    billable: billable(service, stored),
    nextMonthMl: billable(service, waitingNextMonth(service, id)) * STORAGE_FEE_ML,
    balance: ml,
    arrearsMl: arrearsOf(service, id),
    feePerLetterMl: STORAGE_FEE_ML,
    prepaid: prepaid(service, id),
    newLetterMl: feeFor(service, days, waitingCount(service, id, moved?.id)),
    newLetterDays: days,
    newLetterToMonthEnd: days === daysLeft(today, null),
  }
}

/** Whether it is time to tell of what is owed. */
function isToBeTold({ items, clock }: Service, userId: string) {
  const toldAt = items.get<string>(userId, 'storageArrearsTold', 'at')
  if (secondsLeft(clock, TELL_AGAIN_SECONDS, toldAt) > 0) return false
  items.put(userId, 'storageArrearsTold', 'at', clock.iso())
  return true
}

/** On the first of a month everybody pays for the letters that wait then. What is lacking is owed, and stops no letter. */
function chargeMonth(service: Service) {
  const { db, items, clock, ledger, outbox, settings } = service
  const month = monthOf(clock.serviceDay())
  const begun = newPeriod(service, 'storageFee', month)
  // Letters of the first month have been paid for one by one.
  if (!begun || begun.isFirst || !settings.read().features.storageFees) return

  const monthName = `${Number(month.slice(5))}월`
  // Whose writer is leaving can't go out, and costs nothing.
  const kept = `${WAITING} and userId in (select id from users where withdrawnAt is null)`
  const keepers = db.all<{ userId: string; letters: number }>(
    `select userId, count(*) as letters from letters where ${kept} group by userId`,
  )
  db.run(`update letters set storedUntil = ? where ${kept}`, lastDay(clock.serviceDay(), null))
  for (const { userId, letters } of keepers) {
    // The dead can neither fill up nor take a letter back.
    if (isReleased(service, userId)) continue
    const fee = billable(service, letters) * STORAGE_FEE_ML
    const ml = Math.min(fee, ledger.balance(userId))
    // The month begins at midnight.
    const tell = (kind: string, text: string) => outbox.byDay.push(userId, { type: 'storage_fee', kind }, LABEL, text)
    if (ml > 0) {
      const detail = `${monthName} · 보낼 편지 ${letters}통`
      ledger.book(userId, 'storage_fee', -ml, { label: LABEL, detail })
    }
    const owed = arrearsOf(service, userId) + fee - ml
    if (fee > ml) items.put(userId, ARREARS, 'ml', owed)
    if (fee > ml && isToBeTold(service, userId)) {
      const text = `${LABEL} ${grouped(owed)}ml가 밀려 있어요. 맡긴 편지는 그대로 전해지고, 벨루를 채우면 새 편지를 보낼 수 있어요`
      tell('owed', text)
    } else if (ml > 0) tell('monthly', `${monthName} ${LABEL}로 벨루 ${ml}ml를 사용했어요`)
  }
}

/** What was owed is paid as soon as there is something to pay with. */
export function settleArrears(service: Service) {
  const { db, items, ledger } = service
  const debtors = db.all<{ userId: string; data: number; ml: number }>(
    `select userId, items.data, ml from items join users on users.id = userId where kind = '${ARREARS}' and ml > 0`,
  )
  for (const { userId, data: owed, ml: balance } of debtors) {
    const ml = Math.min(owed, balance)
    ledger.book(userId, 'storage_fee', -ml, { label: LABEL, detail: '밀린 편지 보관료' })
    if (ml < owed) items.put(userId, ARREARS, 'ml', owed - ml)
    else items.remove(userId, ARREARS, 'ml')
  }
}

export const collectStorageFees = (service: Service) =>
  service.db.tx(() => {
    chargeMonth(service)
    settleArrears(service)
  })
