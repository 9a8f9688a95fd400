import { useLocalSearchParams } from 'expo-router'
import { SelfPage } from '@/components/profile/pages'
import type { SelfPageParams } from '@/components/selfPersona/SelfPage'

/** The page of one of the user's own selves: of the present one, unless `id` names another. */
export default function SelfPersonScreen() {
  const params = useLocalSearchParams<SelfPageParams>()
  return <SelfPage key={params.id} params={params} />
}
