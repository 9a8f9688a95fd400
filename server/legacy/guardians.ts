import type { Guardian } from '@/domain/records/account/user'
import { isChild } from '@/domain/time/age'
import { type PersonRow, personById } from '@/server/people/people'
import type { Service } from '@/server/service'
import { accountOf, type Noted, reach } from '@/server/users/addresses'
import { isReleased, triggerOf } from '@/server/users/trigger'
import { everyAddress } from './tell'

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

/** No child is asked whether somebody has died. */
export const mayBeAsked = ({ clock }: Service, person: PersonRow | null) =>
  !isChild(person?.data.birthdate, clock.now())

/** Whether a guardian could be asked: there is a way to reach them, and they live as far as anybody knows here. */
const canAnswer = (service: Service, userId: string, guardian: StoredGuardian) =>
  everyAddress(service, userId, guardian).length > 0 &&
  mayBeAsked(service, personById(service.db, userId, guardian.recipientId))

/** Whoever could confirm the user's death. */
export const livingGuardiansOf = (service: Service, userId: string) =>
  guardiansOf(service, userId).filter(guardian => canAnswer(service, userId, guardian))

/** Without anybody to confirm the user's death, nothing that waits for it ever leaves. */
export const hasLivingGuardian = (service: Service, userId: string) => livingGuardiansOf(service, userId).length > 0

/** Those who have named the owner of an account as their guardian, each with what they noted of them. */
const guardianshipsOf = ({ db }: Service, accountId: string) =>
  db.all<{ userId: string; data: StoredGuardian }>(
    `select items.userId, items.data from items join users on users.id = items.userId
      where kind = '${GUARDIAN}' and withdrawnAt is null and ${accountOf(name => `(items.data ->> '${name}')`)} = ?`,
    accountId,
  )

/**
 * Belongs before a guardian's account is deleted. Once it is, those who can't ask them any more hear of it. Of one who has
 * died they don't: they may be mourning, and home and the list of notifications say it when they come by themselves.
 */
export function tellIfLost(service: Service, accountId: string) {
  const { db, outbox } = service
  const guardianships = guardianshipsOf(service, accountId)
  db.afterCommit(() => {
    for (const { userId, data } of guardianships) {
      if (canAnswer(service, userId, data) || isReleased(service, userId)) continue
      const text = '정해 두신 분께는 이제 안부 확인을 부탁드릴 수 없어요. 믿는 분을 천천히 다시 정해 주세요.'
      outbox.byDay.push(userId, { type: 'guardian_lost' }, '확인인을 다시 정해 주세요', text)
    }
  })
}

/** Who reads the page behind a guardian's link: their account, or without one the address that it was sent to. */
export function guardianBehind(service: Service, { userId, subjectId }: { userId: string; subjectId: string }) {
  const guardian = guardiansOf(service, userId).find(({ id }) => id === subjectId)
  const { account, phone, email } = guardian ? reach(service, guardian) : {}
  return account?.id ?? phone ?? email ?? ''
}

/** A hidden guardian is listed all the same: nobody should be able to confirm a death without the user seeing it. */
export function guardianAnswers(service: Service, userId: string, showPrivate = false): Guardian[] {
  const { approvedBy } = triggerOf(service, userId).data
  return guardiansOf(service, userId).map(guardian => {
    const { id, recipientId, name, phone } = guardian
    const isHidden = !showPrivate && personById(service.db, userId, recipientId)?.isPrivate
    const shown = isHidden ? { name: HIDDEN_NAME, phone: '' } : { name, phone: phone ?? '' }
    const isLost = !canAnswer(service, userId, guardian)
    return { id, recipientId, ...shown, approved: id === approvedBy, ...(isLost && { isLost }) }
  })
}
