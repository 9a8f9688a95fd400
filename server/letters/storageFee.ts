import { kstDateOf } from '@/domain/time/koreaDay'
import { STORAGE_FEE_ML } from '@/domain/wallet/prices'
import type { UserRow } from '@/server/auth'
import { Refusal } from '@/server/refusal'
import type { Service } from '@/server/service'
import { isWaiting, type LetterRow, titleOf, WAITING } from './letters'

const LABEL = '편지 보관료'
const ARREARS = 'storageArrears'

const monthOf = (day: string) => day.slice(0, 7)
const dayOfMonth = (day: string) => Number(day.slice(8))
const daysIn = (month: string) =>
  new Date(Date.UTC(Number(month.slice(0, 4)), Number(month.slice(5, 7)), 0)).getUTCDate()

/** How many days of this month, today included, a letter still waits that is due then. */
function daysLeft(today: string, dueAt: string | null) {
  const dueDay = dueAt && kstDateOf(new Date(dueAt))
  const isThisMonth = dueDay && monthOf(dueDay) === monthOf(today)
  const lastDay = isThisMonth ? dayOfMonth(dueDay) : daysIn(monthOf(today))
  return Math.max(lastDay - dayOfMonth(today) + 1, 1)
}

const arrearsOf = ({ items }: Service, userId: string) => items.get<number>(userId, ARREARS, 'ml') ?? 0

/**
 * Takes what it costs to keep a letter until it goes out or the month ends, and gives the ml taken.
 * A letter that has waited already pays only for the days that a later date adds.
 */
export function chargeStorage(service: Service, writer: UserRow, letter: LetterRow, before: LetterRow | null): number {
  const { db, clock, ledger, settings } = service
  const { features, freeStorageLetters } = settings.read()
  if (!features.storageFees || !isWaiting(letter.data)) return 0
  const others = db.all(`select id from letters where userId = ? and id <> ? and ${WAITING}`, writer.id, letter.id)
  if (others.length < freeStorageLetters) return 0

  const today = clock.serviceDay()
  const paidDays = before && isWaiting(before.data) ? daysLeft(today, before.dueAt) : 0
  const days = daysLeft(today, letter.dueAt) - paidDays
  if (days <= 0) return 0
  if (arrearsOf(service, writer.id) > 0) throw new Refusal(400, 'storage_arrears')
  const share = Math.floor((STORAGE_FEE_ML * days) / daysIn(monthOf(today)))
  const ml = Math.max(1, Math.min(STORAGE_FEE_ML, share))
  if (ledger.balance(writer.id) < ml) throw new Refusal(400, 'velu_short')
  // The app reads the title and the number of letters out of this text.
  const detail = `'${titleOf(letter.data)}' · ${days}일 보관 · 보낼 편지 1통`
  ledger.book(writer.id, 'storage_fee_prorated', -ml, { label: LABEL, detail, messageId: letter.id })
  return ml
}

/** On the first of a month everybody pays for the letters that wait then. What is lacking is owed, and stops no letter. */
function chargeMonth(service: Service) {
  const { db, items, clock, ledger, outbox, settings } = service
  const month = monthOf(clock.serviceDay())
  const charged = items.get<string>('', 'storageFee', 'month')
  if (charged === month) return
  items.put('', 'storageFee', 'month', month)
  const { features, freeStorageLetters } = settings.read()
  if (!charged || !features.storageFees) return

  const keepers = db.all<{ userId: string; letters: number }>(
    `select userId, count(*) as letters from letters where ${WAITING} group by userId`,
  )
  for (const { userId, letters } of keepers) {
    const fee = STORAGE_FEE_ML * Math.max(letters - freeStorageLetters, 0)
    const ml = Math.min(fee, ledger.balance(userId))
    if (fee > ml) items.put(userId, ARREARS, 'ml', arrearsOf(service, userId) + fee - ml)
    if (ml === 0) continue
    const detail = `${Number(month.slice(5))}월 · 보낼 편지 ${letters}통`
    ledger.book(userId, 'storage_fee', -ml, { label: LABEL, detail })
    outbox.push(userId, { type: 'storage_fee', kind: 'monthly' }, LABEL, `${LABEL}로 벨루 ${ml}ml를 사용했어요`)
  }
}

/** What was owed is paid as soon as there is something to pay with. */
function settleArrears(service: Service) {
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
