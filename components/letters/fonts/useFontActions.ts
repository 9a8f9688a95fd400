import { useState } from 'react'
import { useOpenLatestLetter } from '@/components/paper/useOpenLatestLetter'
import type { LetterFont } from '@/data/letterFonts'
import { selectionHaptic } from '@/device/system/haptics'
import { withObj } from '@/domain/korean/koreanParticles'
import { downloadLetterFont, removeLetterFont } from '@/services/letters/letterFont'
import { useLetterFontStore } from '@/stores/letters/letterFont'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

const NO_LETTER = '미리 볼 편지가 아직 없어요\n편지를 한 통 쓰면 이 서체로 볼 수 있어요'

const onRemove = ({ id, name }: LetterFont) =>
  sheetAlert('받은 서체를 지울까요?', `${name} 파일을 이 폰에서 지워요. 쓰고 있었다면 기본 서체로 돌아가요.`, [
    { text: '취소', style: 'cancel' },
    { text: '지우기', style: 'destructive', onPress: () => removeLetterFont(id).then(() => showToast('지웠어요')) },
  ])

/** What the cards of the faces do. A download goes on, and tells its end, also when their screen has gone. */
export function useFontActions() {
  const openLatestLetter = useOpenLatestLetter()
  const [failedId, setFailedId] = useState<string | null>(null)

  const onDownload = async ({ id, name }: LetterFont) => {
    // A quick second press would find nothing to wait for, and tell of success.
    if (id in useLetterFontStore.getState().progress) return
    selectionHaptic()
    setFailedId(null)
    try {
      await downloadLetterFont(id)
      showToast(`${withObj(name)} 받았어요\n미리 보기로 내 편지에 써 본 뒤 골라 보세요`, 'info', LONG_TOAST_MS)
    } catch {
      setFailedId(id)
      showToast('서체를 받지 못했어요. 연결을 확인하고 다시 눌러 주세요', 'error')
    }
  }
  const onPreview = ({ id }: LetterFont) => {
    selectionHaptic()
    openLatestLetter(id === useLetterFontStore.getState().selected ? {} : { font: id }, NO_LETTER)
  }
  return { failedId, onDownload, onPreview, onRemove }
}

export type FontActions = ReturnType<typeof useFontActions>
