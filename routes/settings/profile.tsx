/*
 * Passes the route's params to the profile page, which does all the work.
 */
import { useLocalSearchParams } from 'expo-router'
import { ProfilePage } from '@/components/profile/pages'
import type { ProfileParams } from '@/components/profile/useProfileTab'

export default function ProfileEdit() {
  return <ProfilePage params={useLocalSearchParams<ProfileParams>()} />
}
