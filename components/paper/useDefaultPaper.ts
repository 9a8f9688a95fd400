/*
 * Reads the user's default stationery from the auth store and saves another through a mutation.
 * Ids go through `paperInfo` in both directions, so `current` is a paper's own id even when the
 * store has no user.
 */
import { successHaptic } from '@/device/system/haptics'
import { withRo } from '@/domain/korean/koreanParticles'
import { paperInfo, type Stationery } from '@/domain/paper/papers'
import { useSetStationery } from '@/services/account/accountQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

/** The paper on which the user's new letters begin, and the way to choose another. */
export function useDefaultPaper() {
  const current = useAuthStore(store => paperInfo(store.user?.stationery).id)
  const { mutate, isPending } = useSetStationery()
  // `onSaved` runs last, and only after a success; a failure shows a notice and leaves `onSaved`
  // uncalled.
  const save = (id: Stationery, onSaved?: () => void) => {
    const paper = paperInfo(id)
    mutate(paper.id, {
      onSuccess: () => {
        successHaptic()
        showToast(`기본 편지지를 ${withRo(paper.name)} 정했어요`)
        onSaved?.()
      },
      onError: () => showTryLater('저장에 실패했어요'),
    })
  }
  return { current, save, isSaving: isPending }
}
