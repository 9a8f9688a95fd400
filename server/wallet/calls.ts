import { z } from 'zod'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import type { StorageFeeStatus, VeluPurchase, VeluStats } from '@/domain/records/wallet/velu'
import { LETTER_SEND_COST_ML, packOf, priceLabel } from '@/domain/wallet/prices'
import { END_OF_TIME } from '@/server/core/ledger'
import { packAdvice, packId } from '@/server/core/packs'
import type { UserRow } from '@/server/core/requests/auth'
import type { UserCall } from '@/server/core/requests/http'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { serviceDayStart } from '@/server/core/time/clock'
import { calledLetter, WAITING } from '@/server/letters/letters'
import { storageFeeStatus } from '@/server/letters/storageFee'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { aiUsage } from './aiUsage'
import { credit } from './credit'
import { giftCalls } from './giftCalls'
import { veluStats } from './stats'

const ENTRIES_A_PAGE = 300

/** The people and letters that don't show while private view is locked; letters to hidden people are among them. */
const hiddenIds = ({ db }: Service, userId: string) =>
  db
    .all<{ id: string }>(
      `select id from people where userId = ? and isPrivate = 1
       union select id from letters where userId = ? and isPrivate = 1
       union select letters.id from letters, json_each(letters.data, '$.recipients') as recipient
         join people on people.id = json_extract(recipient.value, '$.id') and people.isPrivate = 1
         where letters.userId = ?`,
      userId,
      userId,
      userId,
    )
    .map(({ id }) => id)

/** The ledger keeps the ml of what is hidden, and says nothing else of it. */
const withoutHidden = (entries: ReturnType<Service['ledger']['between']>, hidden: string[]): PointTransaction[] =>
  entries.map(({ id, reason, amount, label, createdAt, peopleIds = [], ...about }) => {
    const named = [about.messageId, about.recipientId, about.inviteRecipientId, ...peopleIds]
    const isHidden = named.some(of => of && hidden.includes(of))
    return { id, reason, amount, label, createdAt, ...(isHidden ? { recipientAvatarUrl: null } : about) }
  })

/** The app takes an entry without its letter's id for that of a deleted letter. */
function withoutDeleted({ db }: Service, userId: string, transactions: PointTransaction[]): PointTransaction[] {
  const named = transactions.flatMap(({ messageId = [] }) => messageId)
  const found = 'select id from letters where id in (select value from json_each(?)) and userId = ?'
  const kept = new Set(db.all<{ id: string }>(found, JSON.stringify(named), userId).map(({ id }) => id))
  return transactions.map(entry =>
    entry.messageId && !kept.has(entry.messageId) ? { ...entry, messageId: undefined } : entry,
  )
}

/** What letters that still have to arrive will take, and how far the balance goes. */
function upcoming({ db }: Service, { id, ml }: UserRow, hidden: string[]): VeluStats['upcoming'] {
  const waiting = db
    .all<{ id: string }>(`select id from letters where userId = ? and ${WAITING}`, id)
    .filter(letter => !hidden.includes(letter.id))
  return {
    letters: waiting.length,
    ml: waiting.length * LETTER_SEND_COST_ML,
    canSend: Math.floor(ml / LETTER_SEND_COST_ML),
    costPerLetter: LETTER_SEND_COST_ML,
  }
}

/** Where a page of the history begins that ends before a moment: with a whole day, as a day's games are added up. */
function pageStart({ db }: Service, userId: string, before: string) {
  const last = db.one<{ at: string }>(
    'select at from ledger where userId = ? and at < ? order by at desc limit 1 offset ?',
    userId,
    before,
    ENTRIES_A_PAGE - 1,
  )
  return last ? serviceDayStart(new Date(last.at)).toISOString() : ''
}

export function walletCalls(service: Service) {
  const { http, ledger, settings } = service

  const hiddenFrom = ({ user, showPrivate }: Pick<UserCall, 'user' | 'showPrivate'>) =>
    showPrivate ? [] : hiddenIds(service, user.id)

  const moment = z.iso.datetime().optional()
  http.get(ENDPOINTS.me.pointTransactions, { query: z.object({ since: moment, before: moment }) }, call => {
    const { id } = call.user
    const { before = END_OF_TIME, since = pageStart(service, id, before) } = call.query
    const entries = withoutHidden(ledger.between(id, since, before), hiddenFrom(call))
    return { transactions: withoutDeleted(service, id, entries), next: since || null }
  })

  http.get(ENDPOINTS.me.veluStats, { query: z.object({ unit: z.enum(['day', 'week']) }) }, (call): VeluStats => {
    const { user, query } = call
    return {
      ...veluStats(service, user, query.unit),
      upcoming: upcoming(service, user, hiddenFrom(call)),
    }
  })

  http.get(ENDPOINTS.me.aiUsage, {}, ({ user }) => aiUsage(service, user.id))

  // The app names the mode too, on which no fee depends.
  const placement = z.object({ at: z.iso.datetime({ offset: true }).optional(), letterId: z.string().optional() })
  http.get(ENDPOINTS.me.storageFee, { query: placement }, (call): StorageFeeStatus => {
    const { at = null, letterId } = call.query
    const moved = letterId ? calledLetter(service, { ...call, params: { id: letterId } }) : null
    const status = storageFeeStatus(service, call, at, moved)
    return { ...status, packAdvice: packAdvice(status.nextMonthMl, status.arrearsMl) }
  })

  http.post(ENDPOINTS.me.veluPurchase, { body: z.object({ packId }) }, ({ user, body }): VeluPurchase => {
    if (!settings.read().purchasesOpen) throw new Refusal(501, 'purchases_closed', '벨루 구매는 곧 열려요')
    const pack = packOf(body.packId)
    if (!pack) throw notFound()
    // The app knows the mark in brackets, and leaves it out.
    const details = { label: '벨루 채우기', detail: `${priceLabel(pack.priceKrw)} (데모 · 결제 없음)` }
    return { balance: credit(service, user.id, 'velu_purchase', pack.totalMl, details), grantedMl: pack.totalMl }
  })

  giftCalls(service)
}
