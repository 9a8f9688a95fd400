import { type CareChange, useSetCareInstruction } from '@/services/legacy/careInstructionQueries'
import { showTryLater } from '@/stores/notices/failure'

/** Saves from a sheet, which closes only once the ward's page shows the change: after a failure it still holds the entry. */
export function useCareSave(wardRecipientId: string, close: () => void) {
  const { mutateAsync, isPending } = useSetCareInstruction()
  return {
    isSaving: isPending,
    save: (change: CareChange) =>
      mutateAsync({ wardRecipientId, change }).then(close, error => showTryLater('저장에 실패했어요', error)),
  }
}
