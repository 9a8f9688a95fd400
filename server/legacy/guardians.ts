import type { Guardian } from '@/domain/records/account/user'
import { type PersonRow, personById } from '@/server/people/people'
import type { Service } from '@/server/service'
import { type Noted, reach } from '@/server/users/addresses'
import { isReleased, triggerOf } from '@/server/users/trigger'

export const GUARDIAN = 'guardian'
const HIDDEN_NAME = '나만 보기'

/** Name and contact follow the person's. Once the person is deleted they stay as they were, and so does the guardian. */
export type StoredGuardian = Pick<PersonRow, 'name' | 'phone' | 'email' | keyof Noted> & {
  id: string
  recipientId: string
}

/** In the order in which they were named. */
export const guardiansOf = ({ items }: Service, userId: string) =>
  items.list<StoredGuardian>(userId, GUARDIAN).reverse()

/** Whether a guardian could be asked: there is a way to reach them, and they live as far as the service knows. */
export function canAnswer(service: Service, guardian: StoredGuardian) {
  const { account, phone, email } = reach(service, guardian)
  return Boolean(phone || email) && !(account && isReleased(service, account.id))
}

/** Whether anybody could confirm the user's death. Without that, nothing that waits for it ever leaves. */
export const hasLivingGuardian = (service: Service, userId: string) =>
  guardiansOf(service, userId).some(guardian => canAnswer(service, guardian))

/** The account of the guardian for whom a link was made. */
export function guardianBehind(service: Service, { userId, subjectId }: { userId: string; subjectId: string }) {
  const guardian = guardiansOf(service, userId).find(({ id }) => id === subjectId)
  return guardian ? reach(service, guardian).account : null
}

/** A hidden guardian is listed all the same: nobody should be able to confirm a death without the user seeing it. */
export function guardianAnswers(service: Service, userId: string, showPrivate = false): Guardian[] {
  const { approvedBy } = triggerOf(service, userId).data
  return guardiansOf(service, userId).map(({ id, recipientId, name, phone }) => {
    const isHidden = !showPrivate && personById(service.db, userId, recipientId)?.isPrivate
    const shown = isHidden ? { name: HIDDEN_NAME, phone: '' } : { name, phone: phone ?? '' }
    return { id, recipientId, ...shown, approved: id === approvedBy }
  })
}
