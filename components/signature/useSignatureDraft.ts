/*
 * Holds the strokes of a signature being drawn, checks them on saving and sends them to the
 * archive. The pad's callbacks add to the strokes, and `undo` and `clear` replace them through
 * `keep`. They are turned only in `save`, so turning the page changes nothing already drawn.
 */
import { useState } from 'react'
import { useStrokeCapture } from '@/components/handwriting/useStrokeCapture'
import { successHaptic } from '@/device/system/haptics'
import { drawnOn, type PenStroke, seenSideways, strokeAt, toSignature } from '@/domain/account/signaturePen'
import { SIG_MAX_POINTS, SIG_MAX_STROKES } from '@/formats/signature'
import { useAddSignature } from '@/services/account/accountQueries'
import { showTryLater } from '@/stores/notices/failure'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

const MIN_DIST = 1.5
const SIG_MIN_POINTS = 8

/** A signature while it is drawn. Its strokes lie on the glass, however the page is turned. */
export function useSignatureDraft(isLandscape: boolean, onSaved: () => void) {
  const [strokes, setStrokes] = useState<PenStroke[]>([])
  const { mutateAsync: add, isPending } = useAddSignature()
  const pad = useStrokeCapture({
    minDistance: MIN_DIST,
    onStart: point => setStrokes(drawn => [...drawn, strokeAt(point)]),
    // Only the last stroke is replaced; the others stay the same objects. With no strokes the map
    // does nothing, so a stray move adds none.
    onMove: (to, from) =>
      setStrokes(drawn => drawn.map(stroke => (stroke === drawn.at(-1) ? drawnOn(stroke, to, from) : stroke))),
  })
  const keep = (kept: PenStroke[]) => {
    // Dropped first, as a capture still running would go on adding its points to whichever stroke
    // is now last.
    pad.drop()
    setStrokes(kept)
  }

  const save = () => {
    // Counted over all strokes: 1 and 6 points make 7, which is refused below, while 8 pass.
    const points = strokes.reduce((count, { w }) => count + w.length, 0)
    if (strokes.length > SIG_MAX_STROKES || points > SIG_MAX_POINTS) {
      return showToast('서명이 너무 복잡해요\n조금 단순하게 써 주세요', 'info', LONG_TOAST_MS)
    }
    const signature = toSignature(isLandscape ? strokes.map(seenSideways) : strokes)
    if (!signature || points < SIG_MIN_POINTS) return showToast('서명을 조금 더 써 주세요', 'info')
    // The outcome is told also when the editor has been closed meanwhile; only an open one is closed by it.
    add(signature, { onSuccess: onSaved }).then(
      ({ signatures: [added], activeId }) => {
        // The answer's first signature is taken to be the one just added.
        const next = added?.id === activeId ? '앞으로 편지에 이 서명을 써요' : '사용하려면 썸네일을 눌러 선택해 주세요'
        successHaptic()
        showToast(`서명을 보관함에 저장했어요\n${next}`, 'success', LONG_TOAST_MS)
      },
      () => showTryLater('저장에 실패했어요'),
    )
  }
  return { strokes, pad, undo: () => keep(strokes.slice(0, -1)), clear: () => keep([]), save, isSaving: isPending }
}
