import { z } from 'zod'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'

export const phoneSchema = z.string().regex(/^\d{10,11}$/)
/** The numbers of a phone's address book, of which the app sends hashes only. */
export const contactHashesSchema = z.object({ hashes: z.array(z.string().regex(/^[0-9a-f]{64}$/)).max(50_000) })
export const emailSchema = z
  .string()
  .trim()
  .toLowerCase()
  .regex(/^(?=.{1,254}$)[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/)

export const userByPhone = ({ db }: Service, phone: string) =>
  db.one<UserRow>('select * from users where phone = ?', phone)

export const userByEmail = ({ db }: Service, email: string) =>
  db.one<UserRow>('select users.* from users join emails on emails.userId = users.id where address = ?', email)

/** The proven addresses of a user: the primary one and the others. */
export const emailsOf = ({ db }: Service, userId: string) => {
  const addresses = db
    .all<{ address: string }>('select address from emails where userId = ? order by isPrimary desc, rowid', userId)
    .map(row => row.address)
  return { email: addresses[0] ?? null, others: addresses.slice(1) }
}

export const makePrimary = ({ db }: Service, userId: string, email: string) =>
  db.run('update emails set isPrimary = (address = ?) where userId = ?', email, userId)

/** Adds an address that was proven just now. It becomes the primary one. */
export function addEmail(service: Service, userId: string, email: string) {
  const owner = userByEmail(service, email)
  if (owner && owner.id !== userId) throw new Refusal(409, 'email_taken', '이미 다른 계정에서 쓰는 이메일이에요')
  service.db.put('emails', { address: email, userId, isPrimary: true })
  makePrimary(service, userId, email)
  service.accountEvents.emit('addresses', userId)
}
