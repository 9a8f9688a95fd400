import { type CareChange, useSetCareInstruction } from '@/services/legacy/careInstructionQueries'
import { GENERAL_FAILURE, showFailure } from '@/stores/notices/failure'
import { LONG_TOAST_MS } from '@/stores/notices/toast'

/** Saves from a sheet, which closes only once the ward's page shows the change: after a failure it still holds the entry. */
export function useCareSave(wardRecipientId: string, close: () => void) {
  const { mutateAsync, isPending } = useSetCareInstruction()
  return {
    isSaving: isPending,
    save: (change: CareChange) =>
      mutateAsync({ wardRecipientId, change }).then(close, error =>
        showFailure(error, `저장에 실패했어요\n${GENERAL_FAILURE}`, LONG_TOAST_MS),
      ),
  }
}
