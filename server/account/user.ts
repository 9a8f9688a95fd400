import type { User } from '../../domain/records/user'
import type { UserRow } from '../auth'
import type { Service } from '../service'

/** The user as `/me` and every answer with a `user` shows them. */
export function userAnswer(_service: Service, user: UserRow): User {
  return {
    email: null,
    emailVerified: false,
    ...user.data,
    id: user.id,
    phone: user.phone,
    createdAt: user.createdAt,
    narrationPoints: user.ml,
  }
}
