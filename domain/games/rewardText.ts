import type { Grant } from '@/domain/records/wallet/games'

/** What a right answer has brought. A practice has no grant. */
export function rewardText(grant?: Grant) {
  if (!grant) return '연습이라 벨루는 그대로예요'
  // Nothing is granted when the answer had arrived before, and only the reply got lost.
  return grant.grantedMl > 0 ? `벨루 ${grant.grantedMl}ml가 늘어났어요` : '벨루는 아까 받으셨어요'
}
