import type { ImageSourcePropType } from 'react-native'
import { isPetRecipient, PET_AVATAR_KEY } from '@/domain/people/pets'
import { genderBesideUser, inferGender } from '@/domain/people/relations'
import type { User } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceSender } from '@/domain/serviceSender'
import { API_BASE_URL } from '@/services/baseUrl'
import { toAbsolute } from '@/services/media/mediaPaths'
import { useAuthStore } from '@/stores/account/auth'

/** The picture that the server draws for a name: a woman, a man, or a neutral figure. */
export const nameAvatar = (name: string | null | undefined, gender?: Recipient['gender']) =>
  `${API_BASE_URL}/avatar/${encodeURIComponent(name || '?')}?gender=${gender ?? 'unknown'}&v=3`

const petAvatar = (key: string) => `${API_BASE_URL}/avatar/pet?pet=${encodeURIComponent(key)}&v=4`

type Pictured = Partial<Pick<Recipient, 'avatarUrl' | 'isPet' | 'relation' | 'gender' | 'name'>>

/** The own photo of a person or pet, else a picture that fits what is known of them. */
export function recipientAvatar(recipient: Pictured) {
  const { avatarUrl, relation = '', gender, name } = recipient
  if (avatarUrl?.trim()) return avatarUrl
  if (isPetRecipient(recipient)) return petAvatar(PET_AVATAR_KEY.get(relation) ?? 'generic')
  const userGender = useAuthStore.getState().user?.gender
  if (relation === '나') return nameAvatar(name, userGender)
  return nameAvatar(name, inferGender(relation, gender) ?? genderBesideUser(relation, userGender))
}

export const meAvatar = (user: Pick<User, 'avatarUrl' | 'name' | 'gender'> | null | undefined) =>
  user?.avatarUrl?.trim() ? user.avatarUrl : nameAvatar(user?.name || '나', user?.gender)

/** The picture of a sender who is known by name only. */
export const avatarSource = (senderName: string | null | undefined): ImageSourcePropType =>
  isServiceSender(senderName)
    ? require('@/assets/images/app/velu_bottle_service_avatar.png')
    : { uri: nameAvatar(senderName) }

/** Of the other person of a gift. */
export const giftAvatar = (avatarUrl: string | null | undefined, name: string | undefined) =>
  toAbsolute(avatarUrl?.trim()) || nameAvatar(name)
