import { router } from 'expo-router'
import type { ReactNode } from 'react'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { Face, Faces } from './Faces'

/** Above a letter that reached the user: the `Face` of its sender, and the user's own behind it. */
export function ReaderFaces({ children }: { children: ReactNode }) {
  const user = useAuthStore(store => store.user)
  return (
    <Faces>
      {children}
      <Face picture={{ uri: meAvatar(user) }} label="내 프로필" onPress={() => router.push('/settings/profile')} />
    </Faces>
  )
}
