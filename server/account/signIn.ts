/*
 * Finds an account by its phone number and creates new ones. A new account starts at 0 ml and gets
 * its welcome through the ledger, in the same transaction, so that neither is stored without the
 * other.
 */
import type { UserRow } from '../auth'
import { newId } from '../ids'
import type { Service } from '../service'

const SIGNUP_BONUS_ML = 100

export const userByPhone = ({ db }: Service, phone: string) =>
  db.one<UserRow>('select * from users where phone = ?', phone)

/** A new account with its welcome ml. */
export const createUser = (service: Service, phone: string | null): UserRow => {
  const { db, clock, ledger } = service
  return db.tx(() => {
    const user: UserRow = {
      id: newId(),
      phone,
      ml: 0,
      zone: 'Asia/Seoul',
      withdrawnAt: null,
      createdAt: clock.iso(),
      data: { name: '', birthdate: null, gender: null, avatarUrl: null },
    }
    db.put('users', user)
    // The row built above still says 0 ml, so the result of the booking takes its place in what is
    // returned.
    return { ...user, ml: ledger.book(user.id, 'signup_bonus', SIGNUP_BONUS_ML, { label: '가입 보너스' }) }
  })
}
