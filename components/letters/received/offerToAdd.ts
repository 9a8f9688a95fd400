import { router } from 'expo-router'
import { withObjParticle } from '@/domain/people/names'
import type { Memorial } from '@/domain/records/letters/memorial'
import { nameAvatar } from '@/services/people/avatars'

/**
 * The offer to make a letter's sender one of the user's people, under the name and picture they gave themselves. Whoever
 * came to answer them is led back to that.
 */
export function offerToAdd({ id, fromName, senderPhone, senderAvatarUrl, narrationPosterUrl, petReply }: Memorial) {
  const photo = senderAvatarUrl || narrationPosterUrl
  const known = {
    cName: fromName,
    ...(photo && { cAvatar: photo }),
    ...(senderPhone && { cPhone: senderPhone }),
    ...(petReply && { kind: 'pet' }),
    letterId: id,
  }
  const addFrom = (from: 'letter' | 'reply') => router.push({ pathname: '/people/add', params: { ...known, from } })
  return {
    picture: { uri: photo || nameAvatar(fromName) },
    label: `${withObjParticle(fromName)} 인연에 추가하기`,
    addToRelations: () => addFrom('letter'),
    addToReply: () => addFrom('reply'),
  }
}
