import { withObj } from '@/domain/korean/koreanParticles'
import type { Guardian } from '@/domain/records/account/user'
import type { Readers } from '@/domain/records/legacy/legacy'
import type { Recipient } from '@/domain/records/people/recipient'
import { withObjParticle } from './names'

/** What people are entrusted with for the time after the user's death, as far as it is known. */
export type Entrusted = { guardians?: readonly Guardian[]; readers?: Readers }

/**
 * Asks about taking someone from the list, and says what that means for the time after the user's death: they read nothing
 * of what is left behind, also when they are brought back, but are still asked whether the user has died.
 */
export function deletionQuestion(person: Recipient, { guardians = [], readers }: Entrusted = {}) {
  const unread = [
    ...(readers?.willReaders.includes(person.id) ? ['유언장'] : []),
    ...(readers?.vaultReaders.includes(person.id) ? ['정리해 둔 자산'] : []),
  ]
  const isGuardian = guardians.some(({ recipientId }) => recipientId === person.id)
  return [
    `${withObjParticle(person)} 목록에서 지울까요?`,
    ...(unread.length > 0 ? [`내가 떠난 뒤 ${withObj(unread.join('과 '))} 볼 사람에서도 빠져요.`] : []),
    ...(isGuardian ? ['내가 떠난 걸 확인해 줄 사람으로는 남아요. 바꾸려면 믿는 사람에서 빼 주세요.'] : []),
  ].join('\n')
}
