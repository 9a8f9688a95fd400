import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { EntryHint, EntryTitle } from '@/components/kit/fields/Entry'
import { NewNoteBox, NoteChip, NoteChips } from '@/components/kit/fields/NoteChips'
import { NoteEntry } from '@/components/kit/fields/NoteEntry'
import { useHighlightedNote } from '@/components/kit/fields/useHighlightedNote'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { SPARKLE_COLOR } from '@/components/kit/theme'
import { pickSelfNoteExamples } from '@/data/examples/selfNoteExamples'
import { withTexts } from '@/domain/changes'
import { NOTE_MAX_LENGTH, NOTES_MAX } from '@/domain/records/people/recipient'

const WRITE_AFTER_MS = 600
const FOCUS_AFTER_MS = 500

const TITLE = '나에 대한 메모'
const HINT = `나는 어떤 사람인지 짧게 남겨 보세요.
성격, 가치관, 꼭 전하고 싶은 마음 같은 것이요.
AI가 편지 초안을 쓸 때 참고해요.`

type Props = {
  /** The latest first. */
  notes: readonly string[]
  /** Given what makes the new list of the old one. */
  onChange: (change: (notes: readonly string[]) => readonly string[]) => void
  /** Opens the sheet for a new note by itself. */
  autoWrite?: boolean
  /** A note to single out. */
  focusNote?: string
  /** Told where in the window a note that is singled out stands. */
  onFocusChip?: (y: number, height: number) => void
  withTitle?: boolean
}

/** Short notes that users keep about themselves. Whoever shows them saves them. */
export function ProfileSelfNotesTab({ notes, onChange, autoWrite, focusNote, onFocusChip, withTitle }: Props) {
  const { highlighted, highlight, firstChip } = useHighlightedNote(notes, onFocusChip)
  const [isOpen, setOpen] = useState(false)
  /** Which note is corrected; null while a new one is written. */
  const [edited, setEdited] = useState<{ index: number; note: string } | null>(null)
  /** Waits until the sheet has gone, so that its chip is seen springing in. */
  const added = useRef<string>(null)

  const open = (note: typeof edited) => {
    setEdited(note)
    setOpen(true)
  }
  const replaceEdited = (...texts: string[]) => {
    setOpen(false)
    if (!edited) return
    onChange(notes => {
      // The notes may have changed since the sheet was opened, or been corrected by a try whose answer got lost.
      const index = notes[edited.index] === edited.note ? edited.index : notes.indexOf(edited.note)
      return index < 0 ? withTexts(notes, texts) : notes.toSpliced(index, 1, ...texts)
    })
  }
  const addLater = (text: string) => {
    added.current = text
    setOpen(false)
  }
  const add = () => {
    const note = added.current
    if (note === null) return
    added.current = null
    onChange(notes => [note, ...notes.filter(other => other !== note)])
    highlight(note)
  }

  const openUnasked = useEffectEvent(() => {
    if (!isOpen) open(null)
  })
  useEffect(() => {
    if (!autoWrite) return
    const timer = setTimeout(() => openUnasked(), WRITE_AFTER_MS)
    return () => clearTimeout(timer)
  }, [autoWrite])

  const found = focusNote !== undefined && notes.includes(focusNote) ? focusNote : null
  useEffect(() => {
    if (found === null) return
    const timer = setTimeout(highlight, FOCUS_AFTER_MS, found)
    return () => clearTimeout(timer)
  }, [found, highlight])

  return (
    <>
      <RiseStack>
        {withTitle && <EntryTitle title={TITLE} aside={<SparkleIcon size={20} color={SPARKLE_COLOR} />} />}
        <EntryHint>{HINT}</EntryHint>
        <NewNoteBox pickExamples={pickSelfNoteExamples} onPress={() => open(null)} />
        {notes.length > 0 && (
          <NoteChips>
            {notes.map((note, index) => (
              <NoteChip
                // biome-ignore lint/suspicious/noArrayIndexKey: a note that moves to the front springs in as a new one does
                key={`${notes.length - index} ${note}`}
                ref={index === 0 ? firstChip : undefined}
                pop={index === 0 && note === highlighted}
                onPress={() => open({ index, note })}
              >
                {note}
              </NoteChip>
            ))}
          </NoteChips>
        )}
      </RiseStack>
      <BottomSheet visible={isOpen} onClose={() => setOpen(false)} onClosed={add}>
        <BottomSheetPrompt>{edited ? '메모 고치기' : TITLE}</BottomSheetPrompt>
        <NoteEntry
          name="메모"
          note={edited?.note}
          pickExamples={pickSelfNoteExamples}
          maxLength={NOTE_MAX_LENGTH}
          onSave={edited ? replaceEdited : addLater}
          saveLabel={edited ? '고치기' : '추가하기'}
          canSave={edited !== null || notes.length < NOTES_MAX}
          onRemove={edited ? () => replaceEdited() : undefined}
          removeLabel="지우기"
        />
      </BottomSheet>
    </>
  )
}
