/*
 * Offers to make the tried face the reader's own. Only when `selectLetterFont` accepts the face
 * does the bar confirm and close the try-out; otherwise a toast asks to download it first, and the
 * letter stays open in the try-out.
 */
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { closeTryOut, TryBar } from '@/components/paper/TryBar'
import { letterFontById } from '@/data/letterFonts'
import { selectionHaptic } from '@/device/system/haptics'
import { selectLetterFont } from '@/services/letters/letterFont'
import { useLetterFontStore } from '@/stores/letters/letterFont'
import { showToast } from '@/stores/notices/toast'

/** Lies over a letter in a tried face: keeps the face, or closes. */
export function FontTryBar({ fontId }: { fontId: string }) {
  const { id, name } = letterFontById(fontId)
  // Disables the button, so a face in use can't be chosen again.
  const isCurrent = useLetterFontStore(store => store.selected === id)
  const keep = () => {
    selectionHaptic()
    if (!selectLetterFont(id)) return showToast('이 서체를 아직 쓸 수 없어요\n받은 뒤 다시 눌러 주세요', 'info', 3200)
    showToast(`${name}(으)로 바꿨어요`)
    closeTryOut()
  }
  return (
    <TryBar>
      <PrimaryButton disabled={isCurrent} onPress={keep}>
        {isCurrent ? '지금 쓰는 서체예요' : '이 서체로 사용하기'}
      </PrimaryButton>
    </TryBar>
  )
}
