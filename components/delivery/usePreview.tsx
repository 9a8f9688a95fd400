/*
 * Holds which of two sheets is open and which paper is being tried, and returns the sheets with
 * the functions that open them. Picking a paper leads from the picker to the preview, where
 * swiping changes only the candidate and confirming writes it to the draft. Closing without
 * confirming leads back to the picker.
 */
import { useState } from 'react'
import { DraftPreviewSheet } from '@/components/compose/preview/DraftPreviewSheet'
import { PaperPickerSheet } from '@/components/delivery/pickers/PaperPickerSheet'
import type { Delivery } from '@/domain/delivery/delivery'
import {
  isSamePaper,
  type PaperId,
  type PaperStep,
  paperChoiceLabel,
  paperPosition,
  stepPaper,
} from '@/domain/paper/papers'
import { useMessageStore } from '@/stores/letters/message'
import type { StepLetter } from './useStepLetter'

/** The preview of the letter, and the choice of its paper, which is tried there before it is taken. */
export function usePreview({ letter, seal }: StepLetter, delivery: Delivery) {
  const setDraft = useMessageStore(store => store.setDraft)
  const [open, setOpen] = useState<'papers' | 'preview' | null>(null)
  // Null while no paper is being tried: the preview then shows the letter's current paper and
  // offers no choice.
  const [candidate, setCandidate] = useState<PaperId | null>(null)
  const current = letter.stationery
  const close = () => setOpen(null)
  const preview = (paper: PaperId | null) => {
    setCandidate(paper)
    setOpen('preview')
  }

  const paperChoice = candidate && {
    confirmLabel: paperChoiceLabel(current, candidate),
    confirmDisabled: isSamePaper(current, candidate),
    paperPosition: paperPosition(current, candidate),
    onSwipePaper: (by: PaperStep) => setCandidate(shown => stepPaper(current, shown, by)),
    onConfirm: () => {
      setDraft({ stationery: candidate })
      // Cleared before the sheet closes, since `onClosed` opens the picker again as long as there
      // is a candidate.
      setCandidate(null)
      close()
    },
  }
  const sheets = (
    <>
      <PaperPickerSheet visible={open === 'papers'} current={current} onClose={close} onPick={preview} />
      <DraftPreviewSheet
        visible={open === 'preview'}
        draft={{ ...letter, recipients: delivery.to, stationery: candidate ?? current }}
        isSealed={!!seal}
        delivery={delivery}
        paperChoice={paperChoice ?? undefined}
        onClose={close}
        onClosed={() => candidate && setOpen('papers')}
      />
    </>
  )
  // Showing passes null, which drops a candidate left from an earlier try.
  return { show: () => preview(null), pickPaper: () => setOpen('papers'), sheets }
}
