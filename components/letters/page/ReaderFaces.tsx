import { router } from 'expo-router'
import type { ReactNode } from 'react'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { Face, Faces } from './Faces'

export function MyFace() {
  const user = useAuthStore(store => store.user)
  return <Face picture={{ uri: meAvatar(user) }} label="내 프로필" onPress={() => router.push('/settings/profile')} />
}

/** Above a letter that reached the user: the `Face` of its sender, and the user's own behind it. */
export const ReaderFaces = ({ children }: { children: ReactNode }) => (
  <Faces>
    {children}
    <MyFace />
  </Faces>
)
