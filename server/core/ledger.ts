import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import type { Db } from '@/server/core/database/db'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import type { Clock } from '@/server/core/time/clock'
import { newId } from '@/server/core/tokens/ids'

type Entry = PointTransaction & {
  /** Whom a letter was to that has been deleted: its entries are hidden with each of them. */
  peopleIds?: string[]
}
export type Details = Partial<Omit<Entry, 'id' | 'reason' | 'amount' | 'createdAt' | 'label'>> & { label: string }

type LedgerRow = { id: string; reason: string; amount: number; at: string; data: Details }

/** Behind every moment, as text. */
export const END_OF_TIME = '~'

export type Ledger = ReturnType<typeof makeLedger>

/** The only way to change a balance: every change is an entry, and no balance falls below 0. */
export function makeLedger(db: Db, clock: Clock) {
  const balance = (userId: string) => {
    const user = db.one<{ ml: number }>('select ml from users where id = ?', userId)
    if (!user) throw notFound()
    return user.ml
  }

  /** Refuses when there is less than that. */
  const requireMl = (userId: string, cost: number) => {
    if (balance(userId) < cost) throw new Refusal(400, 'insufficient_points', undefined, { cost })
  }

  const rewrite = (userId: string, letterId: string, change: (details: Details) => Details) => {
    const entries = db.all<LedgerRow>('select * from ledger where userId = ? and letterId = ?', userId, letterId)
    for (const { id, data } of entries)
      db.run('update ledger set data = ? where id = ?', JSON.stringify(change(data)), id)
  }

  return {
    balance,
    requireMl,

    /** Books an amount and gives the new balance. Refuses to take more than there is. */
    book: (userId: string, reason: string, amount: number, details: Details): number =>
      db.tx(() => {
        if (amount < 0) requireMl(userId, -amount)
        const ml = balance(userId) + amount
        db.run('update users set ml = ? where id = ?', ml, userId)
        db.put('ledger', {
          id: newId(),
          userId,
          reason,
          amount,
          at: clock.iso(),
          letterId: details.messageId,
          personId: details.recipientId,
          data: details,
        })
        return ml
      }),

    /** Names a letter otherwise in all its entries, whose details begin with its title in quotes. */
    retitle: (userId: string, letterId: string, title: string) =>
      rewrite(userId, letterId, data => ({ ...data, detail: data.detail?.replace(/^'.*'/s, () => `'${title}'`) })),

    /** Notes whom a letter was to, which nothing else tells once it is deleted. */
    keepPeople: (userId: string, letterId: string, peopleIds: string[]) =>
      rewrite(userId, letterId, data => ({ ...data, peopleIds })),

    /** Takes title and person out of a letter's entries. */
    forgetLetter: (userId: string, letterId: string) => rewrite(userId, letterId, ({ label }) => ({ label })),

    has: (userId: string, reason: string) =>
      db.one('select id from ledger where userId = ? and reason = ?', userId, reason) !== null,

    /** From one moment until another, newest first. After decades there are too many to be read at once. */
    between: (userId: string, since = '', before = END_OF_TIME): Entry[] =>
      db
        .all<LedgerRow>(
          'select * from ledger where userId = ? and at >= ? and at < ? order by at desc, rowid desc',
          userId,
          since,
          before,
        )
        .map(({ id, reason, amount, at, data }) => ({
          recipientAvatarUrl: null,
          ...data,
          id,
          reason,
          amount,
          createdAt: at,
        })),
  }
}
