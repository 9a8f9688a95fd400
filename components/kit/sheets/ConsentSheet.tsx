/*
 * Lays out a question with notes that scroll and two answers. Only the handle and the titles drag
 * it, since dragging the whole area would get in the way of the scrolling.
 */
import { NoteRows } from '@/components/kit/fields/NoteRows'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { BottomSheet } from './BottomSheet'
import { BottomSheetButton, BottomSheetButtonRow, BottomSheetSecondaryButton } from './BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from './BottomSheetPrompt'
import { useSheetChoice } from './useSheetChoice'

export type ConsentProps = {
  visible: boolean
  /**
   * Has to clear `visible`: the no button calls it directly.
   */
  onClose: () => void
  /** Once the sheet has gone. */
  onConfirm: () => void
}

type Texts = { title: string; sub: string; notes: string[]; no: string; yes: string }

/** Explains what a yes would mean, and asks for it. */
export function ConsentSheet({ texts, visible, onClose, onConfirm }: ConsentProps & { texts: Texts }) {
  // The two belong together: `choose` wraps the yes, and the sheet calls `onClosed` when it has
  // gone, which is what lets `onConfirm` wait for the exit.
  const { choose, onClosed } = useSheetChoice(onClose)
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed} dragWholeArea={false}>
      <BottomSheetPrompt>{texts.title}</BottomSheetPrompt>
      <BottomSheetSub>{texts.sub}</BottomSheetSub>
      <ShadowScrollView>
        <NoteRows rows={texts.notes} />
      </ShadowScrollView>
      <BottomSheetButtonRow lastShare={2}>
        <BottomSheetSecondaryButton onPress={onClose}>{texts.no}</BottomSheetSecondaryButton>
        <BottomSheetButton onPress={choose(onConfirm)}>{texts.yes}</BottomSheetButton>
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}
