import { useState } from 'react'
import type { User } from '@/domain/records/account/user'
import { useUpdateMe } from '@/services/account/accountQueries'

export type ListChange = (list: readonly string[]) => readonly string[]

/**
 * One of the user's lists, of which each change shows and is saved at once. What is sent is made from the list as it is
 * stored by then, so a change that fails takes back nothing but itself.
 */
export function useOwnList(user: User, field: 'frequentWords' | 'selfNotes') {
  const [pending, setPending] = useState<ListChange[]>([])
  const { mutateAsync: updateMe } = useUpdateMe()
  const save = (change: ListChange) => {
    setPending(changes => [...changes, change])
    return updateMe(latest => {
      if (latest.id !== user.id) throw new Error('Someone else has signed in')
      return { [field]: change(latest[field] ?? []) }
    }).finally(() => setPending(changes => changes.filter(other => other !== change)))
  }
  return [pending.reduce<readonly string[]>((list, change) => change(list), user[field] ?? []), save] as const
}
