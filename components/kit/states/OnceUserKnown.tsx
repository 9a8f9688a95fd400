import type { ReactNode } from 'react'
import { useFreshUser } from '@/services/account/accountQueries'
import { useAuthStore } from '@/stores/account/auth'
import { Awaiting } from './Awaiting'

/** Shows choices of the user only once they are known: until then, nothing chosen and not known yet look the same. */
export function OnceUserKnown({ failure, children }: { failure: string; children: ReactNode }) {
  const isKnown = useAuthStore(({ user }) => user !== null)
  const load = useFreshUser()
  return isKnown ? children : <Awaiting queries={[load]} failure={failure} />
}
