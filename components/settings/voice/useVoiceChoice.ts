/*
 * Sends the choice of a voice and tells by toast how it went.
 */
import { tapHaptic } from '@/device/system/haptics'
import { useSelectVoice } from '@/services/account/accountQueries'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

/** Makes a saved voice the one that narration videos use. */
export function useVoiceChoice(onChosen?: () => void) {
  const { mutateAsync, isPending } = useSelectVoice()
  const run = (id: string) => {
    tapHaptic()
    // Both outcomes end here and run returns nothing, so a caller learns of success only through
    // onChosen.
    mutateAsync(id).then(
      () => {
        showToast('이 목소리로 바꿨어요')
        onChosen?.()
      },
      () => showTryLater('바꾸지 못했어요'),
    )
  }
  return { isPending, run }
}
