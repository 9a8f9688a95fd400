/*
 * Shows the notes about a person as chips and holds the sheet in which a note is written, reworded
 * or removed. Notes are plain strings, so a note is identified by its text throughout: in the
 * sheet's state, when replacing it, and when looking for the one to lead to. Edits go through the
 * form's change. A new note is added only after the sheet has gone, so that its chip can be seen
 * to pop. When the page was opened for a certain note, a separate hook waits for its chip to rest,
 * scrolls there and lets it spring.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated, StyleSheet, type View } from 'react-native'
import { EntryHint, EntryTitle } from '@/components/kit/fields/Entry'
import { NewNoteBox, NoteChip, NoteChips, type PickExamples } from '@/components/kit/fields/NoteChips'
import { NoteEntry } from '@/components/kit/fields/NoteEntry'
import { useHighlightedNote } from '@/components/kit/fields/useHighlightedNote'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { useLater } from '@/components/kit/motion/useLater'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { whenResting } from '@/components/kit/scrolling/restingPlace'
import { SheetAbout } from '@/components/kit/sheets/SheetAbout'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { SPARKLE_COLOR } from '@/components/kit/theme'
import { MemoLines } from '@/components/people/MemoLines'
import type { PageScroll } from '@/components/people/page/pageScroll'
import { pickPetNoteExamples } from '@/data/examples/petNoteExamples'
import { pickRecipientNoteExamples } from '@/data/examples/recipientNoteExamples'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { mediumHaptic } from '@/device/system/haptics'
import { withTexts } from '@/domain/changes'
import { keyedTexts } from '@/domain/keyedTexts'
import { NOTE_MAX_LENGTH, NOTES_MAX } from '@/domain/records/people/recipient'
import { showToast } from '@/stores/notices/toast'
import type { PersonForm } from './usePersonForm'

const WATCH = { firstMs: 300, everyMs: 100, stillLooks: 2, latestMs: 3500 }
/**
 * The wait between the start of the scroll and the spring. Nothing reports the end of the scroll
 * here, so with a shorter time the chip would spring while the page still moves.
 */
const SCROLL_MS = 420

/** Leads once to the note that the page was opened for: its chip is scrolled to, and then springs. */
function useLedToNote(isThere: boolean, scroll: PageScroll) {
  const chip = useRef<View>(null)
  // A ref, since no rendering depends on it. It outlives hiding and showing the notes, which keeps
  // the page from scrolling to the note a second time.
  const isDone = useRef(false)
  const [scale] = useState(() => new Animated.Value(1))
  const later = useLater()

  // As an effect event this reads the latest scroll without making it a dependency, so a new
  // scroll object does not restart the watch. The flag is set here and not when the watch begins:
  // a watch that ends before the chip rests leaves the next one free to try.
  const lead = useEffectEvent((y: number, height: number) => {
    isDone.current = true
    scroll.toPlace(y, height)
    later(SCROLL_MS, () => {
      mediumHaptic()
      scale.setValue(0.82)
      Animated.spring(scale, { toValue: 1, tension: 220, friction: 4.5, useNativeDriver: NATIVE_DRIVER }).start()
    })
  })
  // What whenResting returns becomes the cleanup of the effect, so it runs when the chip goes away
  // or the page unmounts.
  useEffect(() => {
    if (isThere && !isDone.current) return whenResting(chip, WATCH, (y, height) => lead(y, height))
  }, [isThere])
  return { chip, scale }
}

type SheetProps = { form: PersonForm; pickExamples: PickExamples; onAdd: (text: string) => void }

function NoteSheet({ form, pickExamples, onAdd }: SheetProps) {
  const { values, change, sheet, closeSheet } = form
  const { notes } = values
  const { choose, onClosed } = useSheetChoice(closeSheet)

  // Without further texts the note is removed; with one, that text takes its place. The function
  // given to change works on the form's current notes and not on those of this render.
  const replaceNote = (note: string, ...texts: string[]) => {
    change(({ notes }) => ({ notes: withTexts(notes, texts, note) }))
    closeSheet()
  }
  const refuse = (reason: string) => {
    showToast(reason, 'info')
    closeSheet()
  }
  // The order of the checks matters. Duplicates are refused first, because two equal notes could
  // not be told apart by text. Rewording comes before the limit, as it does not raise the count: a
  // full list of NOTES_MAX can still be edited. Only a new note meets the limit, and choose, which
  // returns a handler and is called at once, holds onAdd back until the sheet has closed.
  const confirmNoteSheet = (note: string | null, text: string) => {
    if (notes.includes(text)) refuse(note === null ? '이미 등록된 메모예요' : '이미 있는 메모예요')
    else if (note !== null) replaceNote(note, text)
    else if (notes.length >= NOTES_MAX) refuse(`메모는 최대 ${NOTES_MAX}개까지 남길 수 있어요`)
    else choose(() => onAdd(text))()
  }
  return (
    <SheetAbout about={sheet?.kind === 'note' ? sheet : null} onClose={closeSheet} onClosed={onClosed}>
      {({ note }) => (
        <NoteEntry
          key={note}
          name="메모"
          note={note ?? undefined}
          pickExamples={pickExamples}
          // A memo of the day may be longer than what is written here, and must not be cut.
          maxLength={Math.max(NOTE_MAX_LENGTH, note?.length ?? 0)}
          onSave={text => confirmNoteSheet(note, text)}
          saveLabel={note === null ? '추가하기' : '저장하기'}
          onRemove={note === null ? undefined : () => replaceNote(note)}
          removeLabel="삭제"
        />
      )}
    </SheetAbout>
  )
}

type Props = {
  form: PersonForm
  scroll: PageScroll
  /** The sheet for a note opens without it too. */
  isShown: boolean
  /** A note to lead to. */
  focusNote?: string
}

/** Short remarks about someone, which whoever drafts the letters to them reads too. */
export function PersonNotes({ form, scroll, isShown, focusNote }: Props) {
  const { person, values, change, openSheet, openAddNote } = form
  const { notes, isPet, relation } = values
  const { highlighted, highlight, firstChip } = useHighlightedNote(notes, scroll.toPlace)
  // The note may have been reworded or removed since the link to it was made. Then indexOf gives
  // -1, no chip gets the ref, and the page opens as usual.
  const ledTo = person && focusNote !== undefined ? notes.indexOf(focusNote) : -1
  // While the notes are hidden there is no chip to watch, so the hook starts only once they are
  // shown.
  const { chip, scale } = useLedToNote(isShown && ledTo >= 0, scroll)

  const pickExamples = (count: number) =>
    isPet ? pickPetNoteExamples(count, relation) : pickRecipientNoteExamples(count)
  // The pop and the firstChip ref both belong to index 0, so the highlight relies on withTexts
  // putting a new text in front.
  const addNote = (text: string) => {
    change(({ notes }) => ({ notes: withTexts(notes, [text]) }))
    highlight(text)
  }
  return (
    <>
      {isShown && (
        <RiseStack style={styles.tab}>
          <EntryTitle
            title={isPet ? '이 아이에 대한 메모' : '이 사람에 대한 메모'}
            aside={<SparkleIcon size={vs(16)} color={SPARKLE_COLOR} />}
          />
          <EntryHint>{'성격이나 취향, 피해야 할 화제 등을 남겨두면\n편지 초안을 쓸 때 참고해드려요.'}</EntryHint>
          <NewNoteBox pickExamples={pickExamples} onPress={openAddNote} />
          {notes.length > 0 && (
            <NoteChips>
              {keyedTexts(notes).map(({ key, text: note }, i) => (
                <Animated.View
                  key={key}
                  ref={i === ledTo ? chip : undefined}
                  style={[styles.place, i === ledTo && { transform: [{ scale }] }]}
                >
                  <NoteChip
                    ref={i === 0 ? firstChip : undefined}
                    pop={i === 0 && note === highlighted}
                    onPress={() => openSheet({ kind: 'note', note })}
                  >
                    {note}
                  </NoteChip>
                </Animated.View>
              ))}
            </NoteChips>
          )}
          {person && <MemoLines recipientId={person.id} />}
        </RiseStack>
      )}
      <NoteSheet form={form} pickExamples={pickExamples} onAdd={addNote} />
    </>
  )
}

const styles = StyleSheet.create({ tab: { paddingBottom: pv(60) }, place: { maxWidth: '100%' } })
