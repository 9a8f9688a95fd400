import { router } from 'expo-router'
import { withObjParticle } from '@/domain/people/names'
import type { Memorial } from '@/domain/records/letters/memorial'
import { nameAvatar } from '@/services/people/avatars'

/** The offer to make a letter's sender one of the user's people, under the name and picture they gave themselves. */
export function offerToAdd({ fromName, senderPhone, senderAvatarUrl, narrationPosterUrl }: Memorial) {
  const photo = senderAvatarUrl || narrationPosterUrl
  const known = { cName: fromName, ...(photo && { cAvatar: photo }), ...(senderPhone && { cPhone: senderPhone }) }
  return {
    picture: { uri: photo || nameAvatar(fromName) },
    label: `${withObjParticle(fromName)} 인연에 추가하기`,
    addToRelations: () => router.push({ pathname: '/people/add', params: known }),
  }
}
