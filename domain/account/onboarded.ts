import type { User } from '@/domain/records/account/user'

/** What the service calls an account whose user has not given a name yet. */
const PLACEHOLDER_NAME = '새 사용자'

/** The name that the user has given, without blanks around it; empty when there is none. */
export const givenName = (name: string | null | undefined) => {
  const trimmed = name?.trim() ?? ''
  return trimmed === PLACEHOLDER_NAME ? '' : trimmed
}

/** Whether the user has been through the first steps; a service that doesn't say so is judged by the name. */
export const isOnboarded = (user: Pick<User, 'name' | 'onboarded'>) => user.onboarded ?? givenName(user.name) !== ''
