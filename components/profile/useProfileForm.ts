import { useState } from 'react'
import { useLeaveGuard } from '@/components/kit/screens/useLeaveGuard'
import type { User } from '@/domain/records/account/user'
import { useFreshUser, useIsUpdatingMe, useUpdateMe } from '@/services/account/accountQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'

const FIELDS = ['name', 'avatarUrl', 'birthdate', 'gender'] as const
type Edits = Partial<Pick<User, (typeof FIELDS)[number]>>

/** Those of the edits that the user's record doesn't hold already. */
function changesOf(edits: Edits, user: User | null): Edits {
  const changed = FIELDS.filter(field => field in edits && (edits[field] || '') !== (user?.[field] || ''))
  return Object.fromEntries(changed.map(field => [field, edits[field]]))
}

/**
 * What waits for the save button of the profile. Only edits are held, over the signed-in user: what changes elsewhere
 * meanwhile shows at once, and is never written over.
 */
export function useProfileForm() {
  const user = useAuthStore(store => store.user)
  const userLoad = useFreshUser()

  // Linking a phone can lead into another account, which the edits were not meant for.
  const [held, hold] = useState<{ userId?: string; edits: Edits }>({ edits: {} })
  if (held.userId !== user?.id) hold({ userId: user?.id, edits: {} })
  const changes = changesOf(held.edits, user)
  const hasChanges = Object.keys(changes).length > 0

  const guard = useLeaveGuard(hasChanges, { parent: '/(tabs)/settings' })
  const { mutate: updateMe, isPending: isSaving } = useUpdateMe()
  const isWriting = useIsUpdatingMe()
  return {
    /** The user with the edits; none until the server has named them. */
    values: user && { ...user, ...changes },
    userLoad,
    change: (edits: Edits) => hold(held => ({ ...held, edits: { ...held.edits, ...edits } })),
    hasChanges,
    /** The edits are on their way, and no others are taken. */
    isSaving,
    /** The same, or words or notes are. */
    isWriting,
    save: () => {
      if (hasChanges && !isWriting)
        updateMe(changes, {
          onSuccess: () => guard.leave(),
          onError: error => showTryLater('저장에 실패했어요', error),
        })
    },
    guard,
  }
}

export type ProfileForm = ReturnType<typeof useProfileForm>
